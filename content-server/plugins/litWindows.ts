/*
 * Paints a clock whose numerals are lit windows in the wall of a building, each three windows wide
 * and five high. While a change is near, `switchesOf` works out when each window of a changing
 * numeral goes out or on, and `paintWindows` fades those over the ones that stay. At rest the list
 * of switches is empty, and walls and windows are kept as one picture. The buildings supply
 * shapes, colours and timing; the order of the layers is set here.
 */
import { beatOf, between, type Change, changeOf, REST } from './kit/act';
import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { lighter, mix } from './kit/colour';
import { lightHour } from './kit/daylight';
import { downward, fill } from './kit/materials';
import { isBlockLit } from './kit/numerals';
import { at } from './kit/shapes';
import { EDGE } from './kit/stage';
import { type NightLight, type Sunlight, sunlightAt, sunlit } from './kit/sunlight';
import type { Moment } from './kit/time';
import { beehive } from './litWindows/beehive';
import type { Building, Ctx, Scene, Switch } from './litWindows/building';
import { castle } from './litWindows/castle';
import { gingerbread } from './litWindows/gingerbread';
import { liner } from './litWindows/liner';
import { office } from './litWindows/office';
import { rocket } from './litWindows/rocket';
import { train } from './litWindows/train';

const buildings: Readonly<Record<string, Building>> = { liner, gingerbread, castle, office, beehive, train, rocket };

/** Pale enough for snow and sails to stay white. */
const NIGHT: NightLight = ['#d0d3fb', '#8a80c8'];

/**
 * Goes numeral by numeral, row by row, always in the same order. The positions it hands out also
 * serve as keys in `paintWindows`, so both must compute them in the same way.
 */
function eachWindow(
  { numerals, step }: Building,
  visit: (numeral: number, column: number, row: number, x: number, y: number) => void,
): void {
  for (const [numeral, [left, top]] of numerals.entries()) {
    for (let row = 0; row < 5; row += 1) {
      for (let column = 0; column < 3; column += 1) {
        visit(numeral, column, row, left + column * step[0], top + row * step[1]);
      }
    }
  }
}

/** The windows of the numerals that change. */
function switchesOf(building: Building, now: Moment): Switch[] {
  const changes = building.numerals.map((_, index) => changeOf(now, index));
  const next = chance(7);
  const switches: Switch[] = [];
  eachWindow(building, (numeral, column, row, x, y) => {
    // Drawn before the early returns, so that a window gets the same draw whichever numerals
    // change.
    const order = next();
    const change = changes[numeral];
    if (!change) return;
    const [wasOn, isOn] = [isBlockLit(change.old, column, row), isBlockLit(change.fresh, column, row)];
    if (!wasOn && !isOn) return;
    // The old numerals go out before anybody comes by: new hours beside old minutes would tell a wrong time.
    const visit = building.visit(x, y, order);
    // With `order` from 0 to 1 the old lamp goes out 0.08 to 0.24 seconds after the full minute,
    // or at the visit if that is sooner. A window lit in both numerals goes dark too and comes
    // back at its visit; 0 means that it was dark before.
    const out = wasOn ? Math.min(visit, 0.08 + order * 0.16) : 0;
    switches.push({ x, y, at: isOn ? visit : out, isOn, out });
  });
  return switches;
}

function paintLamp(ctx: Ctx, { pane, size, lamp }: Building, x: number, y: number, { dark }: Sunlight): void {
  const [width, height] = size;
  // By day a lit window looks pale, at night the lamp itself colours it.
  const [top, bottom] = [lighter(lamp, 0.7 - dark * 0.3), lighter(lamp, 0.4 - dark * 0.25)];
  fill(ctx, pane(x, y, width, height), downward(ctx, y - height / 2, y + height / 2, top, bottom));
}

/** How brightly a window of a numeral shines, 0 to 1. */
type Power = (numeral: number, column: number, row: number) => number;

/** Light runs from each window to the next lit one, so that a numeral is one closed shape and no heap of dots. */
function paintGleam(ctx: Ctx, building: Building, { dark }: Sunlight, powerOf: Power): void {
  // Strips are narrower than the panes and run from middle to middle, so the lamps painted
  // afterwards cover their ends.
  const [width, height] = [building.size[0] * 0.86, building.size[1] * 0.86];
  const [right, down] = building.step;
  ctx.fillStyle = building.between ?? mix(building.lamp, '#ffa733', 0.3 + dark * 0.1);
  eachWindow(building, (numeral, column, row, x, y) => {
    const own = powerOf(numeral, column, row);
    if (own === 0) return;
    // A strip is as bright as the dimmer of its two windows, so none leads to a dark one. The last
    // column has no neighbour to the right, as the last row has none below.
    ctx.globalAlpha = column < 2 ? Math.min(own, powerOf(numeral, column + 1, row)) : 0;
    if (ctx.globalAlpha > 0) ctx.fillRect(x, y - height / 2, right, height);
    ctx.globalAlpha = row < 4 ? Math.min(own, powerOf(numeral, column, row + 1)) : 0;
    if (ctx.globalAlpha > 0) ctx.fillRect(x - width / 2, y, width, down);
  });
  // The alpha was set window by window, and the callers go on painting with the same context.
  ctx.globalAlpha = 1;
}

/** Windows that are lit all the time. */
function paintLit(ctx: Ctx, building: Building, light: Sunlight, changes: readonly Change[]): void {
  // Leaves out the numerals that are changing: `paintWindows` draws those itself, with their own
  // brightness. When every pair holds the same digit twice, all numerals are painted.
  const powerOf: Power = (numeral, column, row) => {
    const change = changes[numeral];
    return change && change.old === change.fresh && isBlockLit(change.fresh, column, row) ? 1 : 0;
  };
  paintGleam(ctx, building, light, powerOf);
  eachWindow(building, (numeral, column, row, x, y) => {
    if (powerOf(numeral, column, row) > 0) paintLamp(ctx, building, x, y, light);
  });
}

/**
 * Draws everything that doesn't depend on the time shown: the walls and a dark pane for every
 * window, lit or not. Daylight is applied once both are there, and the lamps come after it, so
 * that they lie on top of the shaded wall.
 */
function paintWalls(ctx: Ctx, building: Building, light: Sunlight): void {
  const [width, height] = building.size;
  building.back(ctx);
  eachWindow(building, (_numeral, _column, _row, x, y) => {
    fill(ctx, building.pane(x, y, width, height), building.dark);
  });
  sunlit(ctx, light);
  if (light.dark === 0) return;
  ctx.globalAlpha = light.dark;
  building.lamps?.(ctx, light.dark);
}

/** The windows while some of them change. */
function paintWindows(ctx: Ctx, building: Building, { stage, now, beat, light, hour, switches }: Scene): void {
  // A numeral that doesn't change becomes a pair of equal digits, so that comparing `old` with
  // `fresh` is enough from here on.
  const changes = now.digits.map((digit, index) => changeOf(now, index) ?? { old: digit, fresh: digit });
  const powers = new Map(
    switches.map(({ x, y, at: time, isOn, out }) => {
      // Each switch takes 0.09 seconds around its moment. With `out` at 0.16 the old light fades
      // from 0.12 to 0.21; if the visit is at 0.5, the new one rises from 0.46 to 0.55, and the
      // larger of the two values counts.
      const passed = (moment: number) => between(beat, moment - 0.04, moment + 0.05);
      return [`${x} ${y}`, Math.max(isOn ? passed(time) : 0, out > 0 ? 1 - passed(out) : 0)];
    }),
  );
  const [stepX, stepY] = building.step;
  // What runs towards a changing window lies under those that stay.
  paintGleam(ctx, building, light, (numeral, column, row) => {
    const [left, top] = building.numerals[numeral] ?? [0, 0];
    const { old, fresh } = changes[numeral] ?? { old: 0, fresh: 0 };
    if (old === fresh) return 0;
    // The key must come out exactly as the switch's `x` and `y` did, or the lookup misses and the
    // window doesn't fade. A window that is dark in both numerals has no switch and ends at 0
    // here.
    return powers.get(`${left + column * stepX} ${top + row * stepY}`) ?? (isBlockLit(fresh, column, row) ? 1 : 0);
  });
  // An 8 that becomes a 9 adds `89`. The beat isn't part of the key, so the windows that stay
  // needn't be painted again for each frame of the fade.
  const key = changes.map(({ old, fresh }) => `${old}${fresh}`).join();
  stage.still('windows', `${hour}/${key}`, (pen) => paintLit(pen, building, light, changes));
  // Half of the longer side and a margin of 2: a pane of 41.5 by 30 gives 22.75.
  const reach = Math.max(...building.size) / 2 + 2;
  for (const { x, y } of switches) {
    // One lamp, drawn around the origin, serves every switch; only its place and the alpha set
    // here differ.
    ctx.globalAlpha = powers.get(`${x} ${y}`) ?? 0;
    if (ctx.globalAlpha > 0)
      at(ctx, x, y, () => stage.part('lamp', hour, reach, (pen) => paintLamp(pen, building, 0, 0, light)));
  }
  ctx.globalAlpha = 1;
}

export default createClock({
  id: 'litWindows',
  name: 'Lit windows',
  kind: 'digital',
  fps: 16,
  defaultParams: { building: 'liner' },
  paint(stage, now, values) {
    const building = variantOf(buildings, values.building);
    const { ctx } = stage;
    const beat = beatOf(now);
    const hour = lightHour(now.time);
    const light = sunlightAt(hour, NIGHT);
    // Decides which way the frame is painted: an empty list also tells the building's own hooks
    // that nothing is changing.
    const switches = beat < REST ? switchesOf(building, now) : [];
    const scene: Scene = { stage, now, beat, light, hour: String(hour), switches };

    building.behind?.(ctx, scene);
    ctx.save();
    const walls = (pen: Ctx) => paintWalls(pen, building, light);
    // Comes after `save` and before the transform is read, so that the sway moves walls and
    // windows together and ends at `restore`; what `front` paints doesn't inherit it.
    building.sway?.(ctx, scene);
    if (switches.length > 0) {
      // Pictures on whole pixels are copied; between two they would have to be computed anew.
      const { a, b, c, d, e, f } = ctx.getTransform();
      // Only the shift is rounded, 12.4 to 12 for instance; scale and tilt stay as they are.
      ctx.setTransform(a, b, c, d, Math.round(e), Math.round(f));
      stage.still('building', scene.hour, walls);
      building.shade?.(ctx, scene);
      paintWindows(ctx, building, scene);
    } else {
      // Between two changes walls and windows are one picture.
      stage.still('house', `${scene.hour}/${now.digits.join('')}`, (pen) => {
        pen.drawImage(stage.picture('building', scene.hour, walls), 0, 0, EDGE, EDGE);
        // Equal pairs make `paintLit` light every numeral, not just those that stay.
        const same = now.digits.map((digit) => ({ old: digit, fresh: digit }));
        paintLit(pen, building, light, same);
      });
      building.shade?.(ctx, scene);
    }
    ctx.restore();
    building.front?.(ctx, scene);
  },
});
