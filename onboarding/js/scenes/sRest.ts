import { SC, U } from '../core';

const WIDTH = 768;
const HEIGHT = 480;
const SCALE = 0.8;
/** The page is there before the miner comes. */
const DELAY_MS = 500;

/** The tiny miner closes the screen, in a page of his own. */
SC.rest = {
  dur: 8.2,
  build(art) {
    const box = U.el('div', '', art);
    Object.assign(box.style, {
      position: 'absolute',
      top: '0',
      left: '0',
      width: `${WIDTH * SCALE}px`,
      height: `${HEIGHT * SCALE}px`,
      overflow: 'hidden',
      borderRadius: '18px',
      background: '#241a15',
      boxShadow: '0 2px 6px #3d2c2424, 0 32px 72px -16px #3d2c2470',
    });
    const frame = U.el('iframe', '', box);
    frame.title = 'rest';
    // Keys and clicks are the story's.
    frame.inert = true;
    frame.setAttribute('scrolling', 'no');
    Object.assign(frame.style, {
      display: 'block',
      width: `${WIDTH}px`,
      height: `${HEIGHT}px`,
      border: '0',
      transform: `scale(${SCALE})`,
      transformOrigin: '0 0',
      pointerEvents: 'none',
    });
    frame.src = `rest/b/index.html?embed=1&lang=${U.P.lang}&delay=${DELAY_MS}`;

    return (t) => {
      const k = U.E.outQuint(U.seg(t, 0.1, 0.8));
      U.place(box, 930, 400 + (1 - k) * 16, '', k);
    };
  },
};
