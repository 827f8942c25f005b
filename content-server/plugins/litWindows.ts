import { beatOf, between, changeOf, REST } from './kit/act';
import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { clear, lighter } from './kit/colour';
import { lightHour } from './kit/daylight';
import { downward, fill, unit } from './kit/materials';
import { isCellLit } from './kit/numerals';
import { at } from './kit/shapes';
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

/** The windows that differ between the old minute and the new one. */
function switchesOf(building: Building, now: Moment): Switch[] {
  const changes = building.numerals.map((_, index) => changeOf(now, index));
  const next = chance(7);
  const switches: Switch[] = [];
  eachWindow(building, (numeral, column, row, x, y) => {
    const order = next();
    const change = changes[numeral];
    if (!change) return;
    const isOn = isCellLit(change.fresh, column, row);
    if (isOn !== isCellLit(change.old, column, row)) switches.push({ x, y, at: building.visit(x, y, order), isOn });
  });
  return switches;
}

function paintLamp(ctx: Ctx, { pane, size, lamp }: Building, x: number, y: number, { dark }: Sunlight): void {
  const [width, height] = size;
  const window = pane(x, y, width, height);
  ctx.save();
  ctx.shadowColor = clear(lamp, 0.55);
  ctx.shadowBlur = (7 + dark * 3) * unit(ctx);
  fill(ctx, window, lamp);
  ctx.restore();
  // By day a lit window looks pale, at night the lamp itself colours it.
  const [top, bottom] = [lighter(lamp, 0.6 - dark * 0.35), lighter(lamp, 0.25 - dark * 0.25)];
  fill(ctx, window, downward(ctx, y - height / 2, y + height / 2, top, bottom));
}

function paintWalls(ctx: Ctx, building: Building, light: Sunlight): void {
  const [width, height] = building.size;
  building.back(ctx);
  eachWindow(building, (_numeral, _column, _row, x, y) => {
    if (building.frame) fill(ctx, building.pane(x, y, width + 4, height + 4), building.frame);
    fill(ctx, building.pane(x, y, width, height), building.dark);
  });
  sunlit(ctx, light);
  if (light.dark === 0) return;
  ctx.globalAlpha = light.dark;
  building.lamps?.(ctx);
}

function paintWindows(ctx: Ctx, building: Building, { stage, now, beat, light, hour, switches }: Scene): void {
  const digits = now.digits.map((digit, index) => changeOf(now, index) ?? { old: digit, fresh: digit });
  const key = digits.map(({ old, fresh }) => `${old}${fresh}`).join();
  stage.still('windows', `${hour}/${key}`, (pen) => {
    eachWindow(building, (numeral, column, row, x, y) => {
      const { old, fresh } = digits[numeral] ?? { old: 0, fresh: 0 };
      if (isCellLit(old, column, row) && isCellLit(fresh, column, row)) paintLamp(pen, building, x, y, light);
    });
  });
  const reach = Math.max(...building.size) / 2 + 22;
  for (const { x, y, at: time, isOn } of switches) {
    const power = between(beat, time - 0.04, time + 0.05);
    const alpha = isOn ? power : 1 - power;
    if (alpha === 0) continue;
    ctx.globalAlpha = alpha;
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
    const switches = beat < REST ? switchesOf(building, now) : [];
    const scene: Scene = { stage, now, beat, light, hour: String(hour), switches };

    building.behind?.(ctx, scene);
    ctx.save();
    building.sway?.(ctx, scene);
    stage.still('building', scene.hour, (pen) => paintWalls(pen, building, light));
    building.shade?.(ctx, scene);
    paintWindows(ctx, building, scene);
    ctx.restore();
    building.front?.(ctx, scene);
  },
});
