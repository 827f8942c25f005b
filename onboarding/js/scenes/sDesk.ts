/*
 * Compares a desktop without clocks and the same desktop with them. Two copies lie on top of each
 * other, and the upper one is clipped at a line that moves from right to left, so the clocks' side
 * grows. build works out beforehand when the line meets each clock; the function it returns places
 * everything from the times it is given and keeps nothing between frames.
 */
import { COPY } from '../copy';
import { SC, U } from '../core';
import { BCK } from './bc/bckit';
import { MACOS } from './macos';

/** The clocks on the desktop. */
const PUT = [
  { id: 'skylineDigitsClock', x: 940, y: 150, size: 220, phase: 0.1 },
  { id: 'prismaticMistClock', x: 1010, y: 420, size: 150, phase: 0.6 },
  { id: 'paperHeartCrownClock', x: 820, y: 560, size: 150, phase: 0.35 },
  { id: 'pixelAstronautPortholeClock', x: 760, y: 330, size: 110, phase: 0.8 },
  { id: 'feltTakeTimeClock', x: 610, y: 600, size: 110, phase: 0.2 },
] as const;

/**
 * The line moves left, so `from` is larger than `to`; the search in `when` relies on x falling
 * with time.
 */
const SWEEP = { from: 1136, to: 470, start: 0.9, end: 2.6 };

/** Where the line between before and after stands. */
const xAt = (t: number): number => U.lerp(SWEEP.from, SWEEP.to, U.E.inOut(U.seg(t, SWEEP.start, SWEEP.end)));

/** When the line comes to `x`. */
function when(x: number): number {
  let { start, end } = SWEEP;
  for (let round = 0; round < 18; round += 1) {
    // Halves the span of 1.7 s eighteen times, to less than 0.00001 s. An x right of the sweep
    // ends at its start, and one left of it at its end.
    const middle = (start + end) / 2;
    if (xAt(middle) > x) start = middle;
    else end = middle;
  }
  return start;
}

const HANDLE = '<i><svg viewBox="0 0 24 24" aria-hidden="true"><path d="M9 7l-5 5 5 5M15 7l5 5-5 5"/></svg></i>';

function build(art: HTMLElement): (t: number, T: number) => void {
  const { E, bob, el, place, seg } = U;
  const { stage } = BCK.macScreen(art);
  const box = el('div', 'desk', stage);
  MACOS.desktop(el('div', 'desk-before', box), COPY);
  const after = el('div', 'desk-after', box);
  MACOS.desktop(after, COPY);
  // A clock appears when the line is 35% into its width: the first, at 940 and 220 wide, waits for
  // x = 1017.
  const clocks = PUT.map((put) => ({
    ...put,
    clock: U.clock(put.id, put.size, after, 'stands'),
    pop: when(put.x + 0.35 * put.size),
  }));
  el('span', 'desk-tag', box, COPY.before);
  const afterTag = el('span', 'desk-tag hot', box, COPY.after);
  const divider = el('div', 'desk-divider', box, HANDLE);

  return (t, T) => {
    const come = E.outQuint(seg(t, 0.2, 0.8));
    box.style.opacity = String(come);
    box.style.transform = `translateY(${(1 - come) * 16}px)`;

    // After the sweep the line swings once, 10 px further left and back: halfway through, at 3.05,
    // it stands at 460.
    const x = xAt(t) - 10 * Math.sin(Math.PI * seg(t, SWEEP.end, 3.5));
    after.style.clipPath = `inset(0 0 0 ${x}px)`;
    divider.style.transform = `translateX(${x}px)`;
    divider.style.opacity = String(seg(t, 0.7, 0.9));
    afterTag.style.opacity = String(seg(t, 1.4, 1.8));

    for (const { clock, pop, phase, x: left, y: top } of clocks) {
      const k = E.outBack(seg(t, pop, pop + 0.55));
      // Floating grows from nothing once the clock has nearly finished popping up, so it doesn't
      // jump.
      const float = bob(T, phase, 4) * seg(t, pop + 0.5, pop + 1.2);
      // Opacity is full after 0.18 s, while the growth from half size takes 0.55 s, so the growing
      // can be seen.
      place(clock, left, top + float, `scale(${0.5 + 0.5 * k})`, seg(t, pop, pop + 0.18));
    }
  };
}

SC.desk = { dur: 3.3, build };
