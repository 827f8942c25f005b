/*
 * Opens the story: a DJ clock counts down in the middle of the stage, and at `DROP` he moves aside
 * while eight more clocks appear around him. `build` turns each entry of `PICKS` into a `Move`,
 * made by `enter` if `INTRO` has a start for its id and by `burst` if not. On each call the
 * returned function first works out where the DJ stands, then hands that to the moves, so bursting
 * clocks fly out from him even while he slides.
 */
import { storyTime } from '../../lib/storyTime';
import type { StoryVideo } from '../alpha';
import { SC, U } from '../core';

/**
 * Where a clock comes to rest, in the same coordinates as `START`, `END` and `Y`, and the size it
 * is built at.
 */
interface Pick {
  readonly id: string;
  readonly x: number;
  readonly y: number;
  readonly size: number;
}

/** Worlds that come with the drop. */
const PICKS: readonly Pick[] = [
  { id: 'paperHeartCrownClock', x: 700, y: 166, size: 96 },
  { id: 'pixelAstronautPortholeClock', x: 930, y: 132, size: 124 },
  { id: 'feltTakeTimeClock', x: 1162, y: 170, size: 102 },
  { id: 'pearl-conch-clock', x: 1228, y: 410, size: 86 },
  { id: 'prismaticMistClock', x: 606, y: 420, size: 78 },
  { id: 'clayNoelDigitalClock', x: 700, y: 646, size: 96 },
  { id: 'pixelSnakeDigitalClock', x: 930, y: 676, size: 230 },
  { id: 'skylineDigitsClock', x: 1170, y: 650, size: 104 },
];

/** When those that come in by themselves begin. */
const INTRO: Readonly<Record<string, number>> = { pixelAstronautPortholeClock: 4.2, pixelSnakeDigitalClock: 4.35 };

const DROP = 4;
const START = { x: 640, size: 520 };
const END = { x: 930, size: 400 };
const Y = 404;

/** A clock of `PICKS` on its way, at the scene's time `t`; `from` is where the DJ stands. */
type Move = (t: number, T: number, from: number) => void;

function burst({ id, x, y, size }: Pick, phase: number, place: number, art: HTMLElement): Move {
  const { E, P, bob, lerp, seg } = U;
  const clock = U.clock(id, size, art, 'floats');
  const film = clock.querySelector<StoryVideo>('video');
  const poster = clock.querySelector('img');
  // It reads the minute before: it stands in only for a film that is late.
  if (poster && !P.reduce) poster.style.opacity = '0';
  // Clocks leave 0.035 seconds apart: the first at 4.05, the sixth at 4.225.
  const start = DROP + 0.05 + 0.035 * place;
  let hasBegun = false;
  return (t, T, from) => {
    const k = E.outBack(seg(t, start, start + 0.7));
    const float = bob(T, phase, 5) * seg(t, 4.8, 5.4);
    const shown = seg(t, 4.05, 4.3);
    // `outBack` overshoots 1, which carries the clock a little past its place and back; the scale
    // is capped so that it never grows beyond its size.
    U.place(clock, lerp(from, x, k), lerp(Y, y, k) + float, `scale(${0.2 + 0.8 * Math.min(1, k)})`, shown);
    // The film waits until its clock begins to show, and is started only once, as it then runs by
    // itself.
    if (!film || shown === 0 || hasBegun) return;
    hasBegun = true;
    // Films begin at the same time of day as the scene.
    U.playFrom(film, t);
  };
}

function enter({ id, x, y, size }: Pick, phase: number, start: number, art: HTMLElement): Move {
  const { E, bob, seg } = U;
  const clock = U.introClock(id, size, art, 'floats');
  return (t, T) => {
    // Its own animation counts from its entrance, so scene time 5.2 is second 1 for a start of
    // 4.2.
    if (t >= start) clock.play(t - start);
    const k = E.outCubic(seg(t, start - 0.1, start + 0.3));
    const float = bob(T, phase, 4) * seg(t, start + 3.2, start + 3.8);
    U.place(clock, x, y + float, `scale(${0.94 + 0.06 * k})`, k);
  };
}

function build(art: HTMLElement): (t: number, T: number) => void {
  const { E, bob, el, lerp, place, seg } = U;
  const flash = el('div', 'open-flash', art);
  const rings = [0, 1, 2].map(() => el('div', 'ring open-ring', art));
  // Counts only the clocks that burst, so those in `INTRO` leave no gaps in the stagger.
  let burstPlace = 0;
  const picks = PICKS.map((pick, index) => {
    const start = INTRO[pick.id];
    if (start !== undefined) return enter(pick, 0.17 * index, start, art);
    return burst(pick, 0.17 * index, burstPlace++, art);
  });
  const dj = U.introClock('pixelDjDropClock', START.size, art, 'floats-high');
  const chip = el('div', 'open-chip', art, '<i></i><span></span><b>DROP!</b>');
  const time = chip.querySelector('span');

  return (t, T) => {
    dj.play(t);
    const kin = E.outQuint(seg(t, 0.1, 0.9));
    const moved = E.outQuint(seg(t, DROP, 4.8));
    const kick = t < 4.5 ? 0.06 * Math.sin(Math.PI * seg(t, DROP, 4.5)) : 0;
    const x = lerp(START.x, END.x, moved);
    // Relative to the size he was built at: from 1 down to 400 / 520, about 0.77. The chip below
    // him uses it to stay close as he shrinks.
    const scale = lerp(START.size, END.size, moved) / START.size;
    const djY = Y + (t > 4.8 ? bob(T, 0.2, 3) : 0);
    // Never quite gone: his film loads before he shows.
    place(dj, x, djY, `scale(${scale * (0.96 + 0.04 * kin) * (1 + kick)})`, Math.max(0.001, kin));

    // Reads 10:08:56 at the start and 10:09:00 exactly at the drop.
    const text = storyTime(56 + t);
    if (time && time.textContent !== text) time.textContent = text;
    chip.classList.toggle('hot', t >= DROP);
    place(chip, x, Y + 210 * scale, '', seg(t, 2.6, 3) * (1 - seg(t, 4.15, 4.45)));

    for (const [r, ring] of rings.entries()) {
      const k = E.outCubic(seg(t, DROP + 0.12 * r, 5.1 + 0.12 * r));
      const opacity = k > 0 && k < 1 ? (1 - k) * (0.9 - 0.2 * r) : 0;
      place(ring, (START.x + END.x) / 2, Y, `scale(${0.6 + 1.6 * k})`, opacity);
    }
    // Before the drop the fade would stand at its beginning, which is half bright, so the flash is
    // held at 0 until then.
    flash.style.opacity = String(t < DROP ? 0 : 0.5 * (1 - seg(t, DROP, 4.7)));
    for (const move of picks) move(t, T, x);
  };
}

SC.open = { dur: 8, textAt: DROP, build };
