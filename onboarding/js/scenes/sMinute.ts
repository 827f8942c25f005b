/*
 * Shows four clocks one after another, each as its minute fills, on a timeline of scene seconds.
 * `build` creates the elements once and returns a function that sets the whole picture from the
 * time `t`. The films run by themselves between calls, so `started` remembers whose turn was begun
 * and each turn starts its film once. Glow, rings and caption all follow `u`, the time within the
 * turn, so they agree on the strike at `HIT`.
 */
import { storyTime } from '../../lib/storyTime';
import type { StoryVideo } from '../alpha';
import { COPY } from '../copy';
import { SC, U } from '../core';

const LIST = [
  'pixelRobotChargeClock',
  'penguinIceSlideDigitalClock',
  'pixelParcelLoaderClock',
  'pixelCupNudgeCatClock',
] as const;

/** Before the first clock's turn. */
const T0 = 0.6;
/** A clock's turn. */
const SEG = 2.5;
/** When in its turn the minute is full. */
const HIT = 1.4;
/** Films strike at their fourth second. */
const FILM_START = 4 - HIT;
const HIT_END = 2.3;

const X = 930;
const Y = 400;
const SIZE = 470;

function build(art: HTMLElement, layer: HTMLElement): (t: number, T: number) => void {
  const { E, bob, clamp, el, place, seg } = U;
  const glow = el('div', 'minute-glow', art);
  const rings = [0, 1].map(() => el('div', 'ring minute-ring', art));
  const clocks = LIST.map((id) => {
    const box = U.clock(id, SIZE, art, 'floats');
    return { box, film: box.querySelector<StoryVideo>('video') };
  });
  const caption = el('div', 'minute-caption', layer.querySelector('.text'), `<span></span><b>${COPY.minute}</b>`);
  // A clock that is read out is wrong by then.
  caption.ariaHidden = 'true';
  const time = caption.querySelector('span');
  let started = -1;

  return (t, T) => {
    // The clamp keeps the lead-in with the first clock and any overrun with the last. At t = 3.2,
    // 2.6 / 2.5 gives turn 1 and u = 0.1; at t = 0, u is -0.6.
    const turn = clamp(Math.floor((t - T0) / SEG), 0, LIST.length - 1);
    const u = t - T0 - SEG * turn;
    if (turn !== started) {
      started = turn;
      const film = clocks[turn]?.film;
      // The first one begins before its turn.
      if (film) U.playFrom(film, FILM_START + u);
    }

    for (const [index, { box, film }] of clocks.entries()) {
      const isOn = index === turn;
      const come = isOn ? E.outQuint(seg(u, 0, 0.35)) : 0;
      const left = index === turn - 1 ? seg(u, 0, 0.25) : 1;
      // The first one is there before its turn: it only has to slide.
      const shown = index === 0 && isOn ? Math.min(1, E.outBack(seg(t, 0.2, 0.7))) : come;
      // A clock slides in from 28 to the right, and leaves to 28 on the left.
      const dx = isOn ? 28 * (1 - come) : -28 * left;
      const float = bob(T, 0.3 * index, 3);
      place(box, X + dx, Y + float, `scale(${0.96 + 0.04 * come})`, Math.max(shown, 1 - left));
      // Its turn is over.
      if (index < turn && left === 1) film?.pause();
    }

    const isHit = u >= HIT && u < HIT_END;
    const hit = isHit ? Math.sin(Math.PI * seg(u, HIT, HIT_END)) : 0;
    glow.style.setProperty('--hit', hit.toFixed(3));
    place(glow, X, Y, `scale(${0.9 + 0.12 * hit})`, E.outQuint(seg(t, 0.1, 0.8)));
    for (const [n, ring] of rings.entries()) {
      // The second ring ends at 2.3 + 0.14 = 2.44, just before the turn does at 2.5; a longer
      // delay would cut it off.
      const k = E.outCubic(seg(u, HIT + 0.14 * n, HIT_END + 0.14 * n));
      place(ring, X, Y, `scale(${0.85 + 0.55 * k})`, k > 0 && k < 1 ? (1 - k) * (0.85 - 0.3 * n) : 0);
    }

    // Starts at 58.6 seconds, read as 10:08:58, and reaches 10:09:00 at u = 1.4. Before the first
    // turn it holds still.
    const text = storyTime(60 - HIT + Math.max(0, u));
    if (time && time.textContent !== text) time.textContent = text;
    caption.classList.toggle('hot', isHit);
    const risen = E.outQuint(seg(t, 0.4, 0.9));
    caption.style.transform = `translateY(${(1 - risen) * 12}px)`;
    caption.style.opacity = String(risen);
  };
}

SC.minute = { dur: T0 + SEG * LIST.length, build };
