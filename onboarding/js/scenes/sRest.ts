import { SC, U } from '../core';

const WIDTH = 768;
const HEIGHT = 480;
const SCALE = 0.8;
/** The page is there before the miner comes. */
const DELAY_MS = 500;
/** Nobody waits longer for the page: then its box comes without it. */
const LATE_MS = 1500;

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

    let isThere = false;
    const arrive = () => {
      isThere = true;
    };
    frame.addEventListener('load', arrive);
    setTimeout(arrive, LATE_MS);
    let start: number | null = null;

    return (t) => {
      if (isThere) start ??= U.P.reduce ? 0 : Math.max(t, 0.1);
      const k = start === null ? 0 : U.E.outQuint(U.seg(t, start, start + 0.7));
      U.place(box, 930, 400 + (1 - k) * 16, '', k);
    };
  },
};
