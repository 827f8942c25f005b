/*
 * Draws a clock face whose numerals are formed by one continuous line, in the look that the line
 * parameter picks. paint gathers the moment into a Scene, and drawLine stacks the look's layers
 * from back to front with the numerals in the middle. While a numeral is being written, or when
 * the look moves by itself, this happens directly on the stage; otherwise it goes through one
 * still named after digits and tint. The look's live part always comes last, on top of either.
 */
import { beatOf, changeOf } from './kit/act';
import { createClock, variantOf } from './kit/clock';
import { tinted } from './kit/daylight';
import { lightOf, roomLight } from './kit/heavens';
import { line } from './kit/materials';
import { numeralLine } from './kit/numerals';
import { at } from './kit/shapes';
import { EDGE } from './kit/stage';
import { balloon } from './longLine/balloon';
import { candy } from './longLine/candy';
import { hose } from './longLine/hose';
import { icing } from './longLine/icing';
import type { Ctx, Line, Place, Scene } from './longLine/line';
import { railway } from './longLine/railway';
import { sausage } from './longLine/sausage';
import { snake } from './longLine/snake';
import { stretch, writingsOf } from './longLine/writing';
import { yarn } from './longLine/yarn';

const lines: Readonly<Record<string, Line>> = { balloon, yarn, icing, hose, snake, railway, sausage, candy };

/** Pictures of a line that is being laid. */
const STEPS = 30;

export default createClock({
  id: 'longLine',
  name: 'One long line',
  kind: 'digital',
  fps: 16,
  defaultParams: { line: 'balloon' },
  paint(stage, now, values) {
    const look = variantOf(lines, values.line);
    const { ctx } = stage;
    const light = lightOf(now);
    const { writings, pen } = writingsOf(now);
    const scene: Scene = { stage, now, light, beat: beatOf(now), writings, pen };
    // Between two acts most lines lie still: all of it is one picture then.
    if (pen || look.floats || look.isTouched?.(now)) drawLine(ctx, look, scene);
    else stage.still('line', `${now.digits.join('')}/${light.tint}`, (still) => drawLine(still, look, scene));
    look.live?.(scene);
  },
});

function drawLine(ctx: Ctx, look: Line, scene: Scene): void {
  const { stage, light, writings } = scene;
  // A sheet is filed under its key and the tint, so whatever else a layer depends on has to be in
  // the key. A look without that layer passes undefined and nothing is drawn.
  const sheet = (name: string, key: string, paint?: (still: Ctx) => void) => {
    if (paint) ctx.drawImage(stage.picture(name, `${key}/${light.tint}`, paint), 0, 0, EDGE, EDGE);
  };
  // With 1, 2, 3, 4 and the third still unfinished this gives "123-4". The dash tells that a
  // numeral is unfinished but not how far, so under and over may rely on nothing finer than that.
  const laid = writings.map(({ digit, share }) => `${digit}${share < 1 ? '-' : ''}`).join('');
  sheet('back', '', look.back && ((still) => look.back?.(still, light)));
  sheet('under', laid, look.under && ((still) => look.under?.(still, light, writings)));
  look.behind?.(scene);
  for (const [index, place] of look.places.entries()) drawNumeral(ctx, look, scene, index, place);
  sheet('over', laid, look.over && ((still) => look.over?.(still, light, writings)));
  sheet('front', '', look.front && ((still) => look.front?.(still, light)));
}

function drawNumeral(ctx: Ctx, look: Line, scene: Scene, index: number, [x, y]: Place): void {
  const { stage, now, light, writings } = scene;
  // Without a reach of its own, a look of size 1.2 gets 62 * 1.2 + 20 = 94.4.
  const { reach = 62 * look.size + 20 } = look;
  const draw = (name: string, digit: number, share = 1) => {
    const key = `${digit}/${light.tint}`;
    const inBox = (still: Ctx) => {
      // Scaling comes first, so the shift counts in numeral units and the point 30, 50 lands on
      // the origin at any size.
      still.scale(look.size, look.size);
      still.translate(-30, -50);
    };
    const paint = (still: Ctx) => {
      inBox(still);
      look.draw(still, numeralLine(digit), digit);
      tinted(still, roomLight(light));
    };
    // Rounding to steps limits how many pictures there can be: 0.51 becomes 15/30, 0.99 becomes 1
    // and takes the whole numeral, and 0.01 becomes 0 and draws nothing.
    const laid = Math.round(share * STEPS) / STEPS;
    if (laid === 1) stage.part(`${name}${index}`, key, reach, paint, ctx);
    else if (laid)
      stage.part(`laid${index}`, `${key}/${laid}`, reach, (still) => {
        // The whole numeral goes in first, then destination-in keeps what lies under the stroke
        // laid so far. Its pattern therefore stays in place while the line grows.
        stage.part(`${name}${index}`, key, reach, paint, still);
        still.globalCompositeOperation = 'destination-in';
        inBox(still);
        line(still, stretch(digit, laid), '#000000', 27);
      });
  };
  const change = look.exchange && changeOf(now, index);
  const { digit, share } = writings[index] ?? { digit: 0, share: 1 };
  const { y: lift = 0, turn = 0 } = look.stir?.(scene, index) ?? {};
  const paint = () => {
    if (!change) return draw('digit', digit, share);
    const drawOld = () => draw('digit', change.old);
    // Old and new numeral can be seen in the same frame, so the fresh one has a part name of its
    // own.
    look.exchange?.(scene, { ...change, index, drawOld, drawFresh: (laid) => draw('fresh', change.fresh, laid) });
  };
  at(ctx, x, y + lift, paint, turn);
}
