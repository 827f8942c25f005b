/*
 * Paints a digital clock as a clay bakery, where an octopus shapes numerals that end up as loaves
 * in a shelf. Each frame takes the light of the hour, fetches the kiln of its canvas, has planOf
 * work out every pose from the time, and then paints from back to front. The kiln keeps finished
 * pictures between frames, so the poses are stepped rather than smooth.
 */
import { counter, crab, dough, fire, loaf, mug, oven, rawNumeral, smoke } from './clayBaker/bakery';
import { lightAt } from './clayBaker/daylight';
import { ball } from './clayBaker/forms';
import { Kiln } from './clayBaker/kiln';
import { type Light, mould } from './clayBaker/mould';
import { drawArm, head } from './clayBaker/octopus';
import { type Arm, type Crab, isInShelf, type Loaf, type Plan, planOf, TABLE_TOP } from './clayBaker/shift';
import { showSecond } from './kit/act';
import { createClock } from './kit/clock';
import { at } from './kit/shapes';
import { EDGE } from './kit/stage';

type Ctx = CanvasRenderingContext2D;

/**
 * One kiln for each context, because a kiln drops its pieces when the scale changes, and two
 * canvases of different size would keep emptying a shared one.
 */
const kilns = new WeakMap<Ctx, Kiln>();

function kilnOf(ctx: Ctx, light: Light): Kiln {
  let kiln = kilns.get(ctx);
  if (!kiln) {
    kiln = new Kiln(light);
    kilns.set(ctx, kiln);
  }
  // The scale is read from the transform, so this has to run after paint has set up its scale and
  // before anything is placed with at.
  kiln.begin(ctx.getTransform().a, light);
  return kiln;
}

const drawArms = (ctx: Ctx, kiln: Kiln, arms: readonly Arm[], place: Arm['place']): void => {
  for (const arm of arms) if (arm.place === place) drawArm(ctx, kiln, arm.points, arm.side);
};

function drawWork(ctx: Ctx, kiln: Kiln, { work, balls }: Plan, digit: number): void {
  for (const [index, [x, y]] of balls.entries())
    at(ctx, x, y, () =>
      kiln.put(ctx, `ball${index}`, '', [-14, -14, 30, 32], (pen, light) =>
        mould(
          pen,
          light,
          { colour: ['#ee4b40', '#ffc738', '#58b86a'][index] ?? '#ffffff', gloss: 0.4, lift: 3 },
          ball(0, 0, 9),
        ),
      ),
    );
  if (work.kind === 'dough') at(ctx, 268, 250, () => dough(ctx, kiln, work.press));
  if (work.kind === 'raw') at(ctx, work.x, work.y, () => rawNumeral(ctx, kiln, digit, work.share), 0, work.size);
  if (work.kind !== 'baking') return;
  // The loaf fades in over the raw numeral: at done 0.25 it is drawn with a quarter of its
  // strength. The factor 0.6 brings the shelf-sized loaf down to about the raw one's size. Alpha
  // must return to 1, or all that follows would be see-through too.
  if (work.done < 1) at(ctx, work.x, work.y, () => rawNumeral(ctx, kiln, digit, 1), 0, work.size);
  ctx.globalAlpha = work.done;
  at(ctx, work.x, work.y, () => loaf(ctx, kiln, digit), 0, work.size * 0.6);
  ctx.globalAlpha = 1;
}

/** Room around the bakery for its shadows. */
const RIM = 12;

/** Where the counter is with all that lies in it. */
const TABLE = [-RIM, 232, EDGE + RIM * 2, 248 + RIM] as const;

/** The second in whose pose a preview stands still: nothing is on its way into the shelf. */
const CALM = 36;

export default createClock({
  id: 'clayBaker',
  name: 'Clay baker',
  kind: 'digital',
  fps: 12,
  defaultParams: {},
  paint({ ctx }, now, values) {
    ctx.scale(EDGE / (EDGE + RIM * 2), EDGE / (EDGE + RIM * 2));
    ctx.translate(RIM, RIM);
    const kiln = kilnOf(ctx, lightAt(now.hour));
    const { hour, minute, before, digits, after } = now;
    // Stop motion: somebody moved everything by hand, twelve times a second.
    const second = values.mode === 'preview' ? CALM : Math.floor(showSecond(now) * 12 + 0.001) / 12;
    // The 0.001 added before rounding down keeps a time such as 7/12, which may come out as 6.9999
    // steps, from falling back to step 6.
    const plan = planOf({ hour, minute, second, before, digits, after });

    smoke(ctx, kiln, second, 0.35 + plan.heat * 0.65);
    oven(ctx, kiln);
    fire(ctx, kiln, Math.floor(second * 6), plan.heat);
    drawWork(ctx, kiln, plan, after[3]);
    drawArms(ctx, kiln, plan.arms, 'behind');
    at(
      ctx,
      146,
      256 + plan.bob,
      () => head(ctx, kiln, plan.face, plan.hat),
      0,
      1 + plan.round * 0.07,
      1 - plan.bob * 0.006,
    );
    const guest = plan.crab;
    const drawGuest = ({ x, y, step, turned }: Crab) =>
      at(ctx, x, y, () => crab(ctx, kiln, step), 0, turned ? -1.35 : 1.35, 1.35);
    // Below the table top the crab is painted before the counter, which then covers it. Once its y
    // equals TABLE_TOP exactly, it is painted after the counter instead.
    if (guest && guest.y > TABLE_TOP) drawGuest(guest);
    // What lies still in the shelf is one picture with the counter.
    const [still, moving] = [plan.loaves.filter(isInShelf), plan.loaves.filter((each) => !isInShelf(each))];
    // A squashed loaf gets wider and sinks so that its foot stays put: at size 1 and tall 0.9 it
    // is 1.1 wide and 7.2 lower.
    const putLoaf = (pen: Ctx, { digit, x, y, size, tall, turn, bites }: Loaf) =>
      at(pen, x, y + (1 - tall) * 72, () => loaf(pen, kiln, digit, bites), turn, size * (2 - tall), size * tall);
    // The painter must use the pen it is given, which is the face at first and the group's own
    // picture later. Digit and x are all that tells one set of still loaves from another.
    kiln.putGroup(ctx, 'table', still.map(({ digit, x }) => `${digit} ${x}`).join(), TABLE, (pen) => {
      counter(pen, kiln);
      for (const each of still) putLoaf(pen, each);
    });
    at(ctx, ...plan.mug, () => mug(ctx, kiln));
    if (guest?.y === TABLE_TOP) drawGuest(guest);
    drawArms(ctx, kiln, plan.arms, 'front');
    for (const each of moving) putLoaf(ctx, each);
  },
});
