/*
 * Paints a digital clock as a paper city in an open book, in which four towers are the digits.
 * Each frame is stacked from back to front: sky and moon, wheel, houses and book, the far part of
 * the railway, towers with cat and lanterns, traveller, the near part of the railway, and the
 * hand. What seldom changes is kept as a picture of the whole face under a key and copied by
 * `band`; what moves is drawn afresh. A key therefore has to name every value that its painting
 * depends on, or an old picture stays. The poses come from the timetable functions, which are
 * given the second.
 */
import { showSecond } from './kit/act';
import { createClock } from './kit/clock';
import { fill, line, outward, paper } from './kit/materials';
import { at, box, disc, shape } from './kit/shapes';
import { EDGE } from './kit/stage';
import { cycle, type Digits } from './kit/time';
import { book } from './paperCity/book';
import { hand } from './paperCity/hand';
import { cat, catTail, plane, traveller } from './paperCity/life';
import { fan, moon, moonAge, moonGlow, moonPlace, skyAt } from './paperCity/sky';
import { cabins, houses, hub, WHEEL, wheel, wheelStand } from './paperCity/streets';
import { handAt, leapAt, planeAt, towerAt, travellerAt } from './paperCity/timetable';
import { roofOf, TOWER_HEIGHT, tower } from './paperCity/towers';
import { isAtStop, train, trainAt } from './paperCity/train';

type Ctx = CanvasRenderingContext2D;

const TOWERS = [82, 170, 310, 398] as const;
const GROUND = 422;
/** The second in whose pose a preview stands still: all towers are up. */
const CALM = 36;

/** Room around the book for its shadow. */
const RIM = 12;
const WHOLE = EDGE + RIM * 2;

/** From here on the context draws the scene with its rim into the face. */
function leaveRim(ctx: Ctx): void {
  // The shift comes after the scale and so counts in units of the scene: -`RIM` lands on the edge
  // of the face, and so does `EDGE + RIM` on the other side.
  ctx.scale(EDGE / WHOLE, EDGE / WHOLE);
  ctx.translate(RIM, RIM);
}

/** Copies the rows of a picture of the whole face that show something. */
function band(ctx: Ctx, picture: HTMLCanvasElement, from = -RIM, to = EDGE + RIM): void {
  // Pixels of the picture per unit of the scene. The rows are rounded outwards to whole pixels,
  // and the target is worked out from the rounded rows, so that nothing shifts. With k = 2 and
  // `from` = 80 the copy starts at row 184, which goes back to 80.
  const k = picture.height / WHOLE;
  const top = Math.floor((from + RIM) * k);
  const high = Math.min(picture.height, Math.ceil((to + RIM) * k)) - top;
  ctx.drawImage(picture, 0, top, picture.width, high, -RIM, top / k - RIM, WHOLE, high / k);
}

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
  fps: 12,
  defaultParams: {},
  paint(stage, now, values) {
    const { ctx } = stage;
    leaveRim(ctx);
    // A picture holds the whole face, so its pen needs the rim as well; `band` reckons with that
    // when it copies. Without it the scene would shift between painting and copying.
    const pictureOf = (name: string, key: string, paint: (pen: Ctx) => void) =>
      stage.picture(name, key, (pen) => {
        leaveRim(pen);
        paint(pen);
      });
    const { hour, minute, digits, before } = now;
    // Train, traveller and plane go by the plain second of the minute; towers, cat and hand go by
    // `turning`, which `showSecond` gives. A preview holds both at `CALM`.
    const second = values.mode === 'preview' ? CALM : now.time % 60;
    const turning = values.mode === 'preview' ? CALM : showSecond(now);
    const [glow] = skyAt(hour);

    const letter = planeAt(hour * 60 + minute, second);
    const age = moonAge(Date.now());
    // The moon creeps: a new picture every other second shows no step.
    const seen = minute + Math.floor(second / 2) / 30;
    // `letter` belongs in the key because the wheel's stand is in this picture just while no plane
    // flies. The sky has a picture of its own by the hour, so that the moon's steps don't fold the
    // fan anew.
    const back = pictureOf('back', `${hour} ${seen} ${letter ? 'letter' : ''}`, (pen) => {
      const sky = pictureOf('sky', String(hour), (sheet) => fan(sheet, hour));
      band(pen, sky);
      at(pen, ...moonPlace(seen), () => {
        // Its glow falls on the sky and not on the desktop behind.
        pen.globalCompositeOperation = 'source-atop';
        moonGlow(pen, age);
        pen.globalCompositeOperation = 'source-over';
        // The age is rounded to sixtieths of a month, so the moon is seldom redrawn. The sheet is
        // 80 wide with its zero moved to the middle, hence the -40 when it is laid down.
        const picture = stage.drawn('moon', String(Math.round(age * 60)), 80, (sheet) => {
          sheet.translate(40, 40);
          moon(sheet, age);
        });
        pen.drawImage(picture, -40, -40, 80, 80);
      });
      if (!letter) wheelStand(pen);
    });
    band(ctx, back, -RIM, 290);
    // The plane passes behind the stand of the wheel: it has to be drawn over the sky and before
    // the stand, which is why the stand was left out of the picture.
    if (letter) {
      at(ctx, ...letter.place, () => plane(ctx), letter.turn);
      wheelStand(ctx);
    }
    // A full turn of this value moves the wheel by an eighth of a circle. The wheel must look the
    // same every 45 degrees, or the restart shows.
    const turn = cycle(now, 4);
    at(ctx, ...WHEEL, () => wheel(ctx), (turn / 8) * Math.PI * 2);
    at(ctx, ...WHEEL, () => stage.part('hub', '', 12, hub));
    cabins(ctx, turn);
    const city = pictureOf('city', `${hour} ${minute}`, (pen) => {
      // The moon throws the shadows.
      const light = moonPlace(minute);
      houses(pen, 'far', glow, 60 - minute, light);
      book(pen);
      houses(pen, 'near', glow, 60 - minute, light);
    });

    const way = trainAt(second);
    const towers = TOWERS.map((x, index) => ({
      x,
      index,
      ...towerAt(index, x, { minute, second: turning, digits, before }),
    }));
    // The cat lives on the first tower in even hours and on the second in odd ones. At 13 it is at
    // home on place 1 and came from place 0.
    const [oldHome, home] = [(hour + 1) % 2, hour % 2];
    const leap = leapAt(minute, turning);
    const seatOn = (place: number, shown: Digits) => (TOWERS[place] ?? 0) + roofOf(shown[place] ?? 0);
    // During the leap the place is mixed from the old roof under the old digits and the new roof
    // under the new ones. Once it has landed, the cat rides on its tower, should that still be
    // unfolding.
    const seat = {
      x: seatOn(oldHome, before) * (1 - leap.share) + seatOn(home, digits) * leap.share,
      y: GROUND - TOWER_HEIGHT * (leap.share < 1 ? 1 : (towers[home]?.upright ?? 1)) - leap.up,
    };
    const paintTower = (pen: Ctx, { x, index, digit }: (typeof towers)[number]) =>
      tower(pen, digit, (240 - x) * 0.07, index + 1);
    const paintLanterns = (pen: Ctx) => {
      for (const y of [288, 346]) at(pen, 240, y, () => lantern(pen));
    };
    const onRoof = (pen: Ctx, paint: (pen: Ctx) => void) => at(pen, seat.x, seat.y, () => paint(pen));
    // The joint picture knows nothing but digits and home. Taken while a tower unfolds, shows
    // another digit or the cat is in the air, it would keep that pose.
    if (leap.share === 1 && towers.every(({ upright, digit, index }) => upright === 1 && digit === digits[index])) {
      const standing = pictureOf('towers', `${digits} ${home}`, (pen) => {
        for (const each of towers) at(pen, each.x, GROUND, () => paintTower(pen, each));
        onRoof(pen, cat);
        paintLanterns(pen);
      });
      if (isAtStop(second)) {
        // While the train waits, it is a part of the city.
        const calm = pictureOf('calm', `${hour} ${minute} ${digits} ${way}`, (pen) => {
          band(pen, city);
          train(pen, way, 'behind');
          band(pen, standing);
        });
        band(ctx, calm, 80);
      } else {
        band(ctx, city, 80);
        train(ctx, way, 'behind');
        band(ctx, standing, 160, 450);
      }
    } else {
      // The same stack as in the pictures above, piece by piece. If the order differed, the scene
      // would jump when the towers come to rest.
      band(ctx, city, 80);
      train(ctx, way, 'behind');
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
      onRoof(ctx, () => stage.part('cat', '', 32, cat));
      stage.still('lanterns', '', paintLanterns);
    }
    onRoof(ctx, (pen) => catTail(pen, now));
    const guest = travellerAt(second);
    if (guest) at(ctx, ...guest.place, () => traveller(ctx, guest.walks ? Math.floor(second * 3) % 2 : 0));
    // The near part of the train comes after towers and traveller, so that it passes in front of
    // them. While it waits, a kept picture will do.
    if (isAtStop(second)) {
      const waiting = pictureOf('waiting', String(way), (pen) => train(pen, way, 'front'));
      band(ctx, waiting, 380, 470);
    } else train(ctx, way, 'front');

    // Seconds counted from the full hour: 57 in minute 59 becomes -3, and minute 0 goes on from 0.
    // Any other minute passes 60.
    const fold = handAt(minute === 59 ? turning - 60 : minute === 0 ? turning : 60);
    if (fold)
      at(ctx, fold.x, GROUND - TOWER_HEIGHT - 6, () => stage.part('hand', '', 200, hand), 0, fold.open, fold.open);
  },
});
