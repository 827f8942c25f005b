import { createClock } from './kit/clock';
import { fill, line, outward, paper } from './kit/materials';
import { at, box, disc, shape } from './kit/shapes';
import { cycle } from './kit/time';
import { book } from './paperCity/book';
import { hand } from './paperCity/hand';
import { cat, catTail, plane, traveller } from './paperCity/life';
import { fan, moon, moonAge, moonGlow, moonPlace, skyAt } from './paperCity/sky';
import { cabins, houses, WHEEL, wheel, wheelStand } from './paperCity/streets';
import { handAt, planeAt, towerAt, travellerAt } from './paperCity/timetable';
import { roofOf, TOWER_HEIGHT, tower } from './paperCity/towers';
import { train, trainAt } from './paperCity/train';

type Ctx = CanvasRenderingContext2D;

const TOWERS = [82, 170, 310, 398] as const;
const GROUND = 422;
/** The second in whose pose a preview stands still: all towers are up. */
const CALM = 36;

function lantern(ctx: Ctx): void {
  fill(ctx, disc(0, 0, 32), outward(ctx, 0, 0, 32, 'rgba(255,190,90,.75)', 'rgba(255,160,90,0)'));
  paper(ctx, disc(0, 0, 12, 13), '#ffe3a4', 3);
  line(ctx, shape('M0 -12V12M-6 -10C-10 -4 -10 4 -6 10M6 -10C10 -4 10 4 6 10'), 'rgba(214,96,40,.5)', 1.1);
  paper(ctx, box(-5, -15.5, 10, 4, 1), '#e2483a', 1);
  paper(ctx, box(-5, 11.5, 10, 4, 1), '#e2483a', 1);
}

export default createClock({
  id: 'paperCity',
  name: 'Paper city',
  kind: 'digital',
  fps: 15,
  defaultParams: {},
  paint(stage, now, values) {
    const { ctx } = stage;
    const { hour, minute, digits, before, after } = now;
    const second = values.mode === 'preview' ? CALM : now.time % 60;
    const [glow] = skyAt(hour);

    stage.still('sky', String(hour), (pen) => fan(pen, hour));
    const age = moonAge(Date.now());
    at(ctx, ...moonPlace(minute + second / 60), () => {
      // Its glow falls on the sky and not on the desktop behind.
      ctx.globalCompositeOperation = 'source-atop';
      stage.part('glow', '', 80, (pen) => moonGlow(pen, age));
      ctx.globalCompositeOperation = 'source-over';
      stage.part('moon', String(Math.round(age * 60)), 40, (pen) => moon(pen, age));
    });
    const letter = planeAt(hour * 60 + minute, second);
    if (letter) at(ctx, ...letter.place, () => plane(ctx), letter.turn);
    wheelStand(ctx);
    const turn = cycle(now, 4);
    at(ctx, ...WHEEL, () => stage.part('wheel', '', 46, wheel), (turn / 8) * Math.PI * 2);
    cabins(ctx, turn);
    stage.still('city', `${hour} ${minute}`, (pen) => {
      // The moon throws the shadows.
      const light = moonPlace(minute);
      houses(pen, 'far', glow, 60 - minute, light);
      book(pen);
      houses(pen, 'near', glow, 60 - minute, light);
    });

    const way = trainAt(second);
    train(ctx, way, 'behind');
    const towers = TOWERS.map((x, index) => ({
      x,
      index,
      ...towerAt(index, x, { minute, second, digits, before, after }),
    }));
    const home = towers[hour % 2];
    const paintTower = (pen: Ctx, { x, index, digit }: (typeof towers)[number]) =>
      tower(pen, digit, (240 - x) * 0.07, index + 1);
    if (towers.every(({ upright }) => upright === 1)) {
      stage.still('towers', digits.join(), (pen) => {
        for (const each of towers) at(pen, each.x, GROUND, () => paintTower(pen, each));
      });
    } else {
      for (const each of towers)
        at(
          ctx,
          each.x,
          GROUND,
          () => stage.part(`tower${each.index}`, String(each.digit), 230, (pen) => paintTower(pen, each)),
          0,
          1,
          // Folded down it still shows the little that lies on the ground.
          Math.max(0.05, each.upright),
        );
    }
    if (home?.upright === 1)
      at(ctx, home.x + roofOf(home.digit), GROUND - TOWER_HEIGHT, () => {
        stage.part('cat', '', 32, cat);
        catTail(ctx, now);
      });
    for (const y of [288, 346]) at(ctx, 240, y, () => stage.part('lantern', '', 34, lantern));
    const guest = travellerAt(second);
    if (guest) at(ctx, ...guest.place, () => traveller(ctx, guest.walks ? Math.floor(second * 3) % 2 : 0));
    train(ctx, way, 'front');

    const fold = handAt(minute === 59 ? second - 60 : minute === 0 ? second : 60);
    if (fold)
      at(ctx, fold.x, GROUND - TOWER_HEIGHT - 6, () => stage.part('hand', '', 200, hand), 0, fold.open, fold.open);
  },
});
