/*
 * Paints a meadow seen from above as a clock face: the tree's shadow turns with the hour hand, and
 * a goat on a rope eats its way round the ring. Season, light, walk and shadow direction are
 * worked out first; then come ground, rope, goat, crown, and what flies or falls. Costly pieces
 * are kept as pictures under keys that change at different rates: `key` for the day, `lit` for ten
 * minutes, `grazed` for ten seconds or a knock. What a kept piece depends on has to be in its key.
 * `paintGround` leaves zero at the middle of the meadow, and all that follows relies on it.
 */
import { bird, butterflies, cloudShadow, falling, fireflies, isCloudy, passer } from './goatMeadow/air';
import { paintFence, paintFenceShadow } from './goatMeadow/fence';
import { paintBody, paintGoatShadow, paintHead, paintHooves } from './goatMeadow/goat';
import { nightLights, paintBulbs, paintLamps, paintStar } from './goatMeadow/lamps';
import { bandDepth, grazedBand, ground, paintEaten, paintMeadow, RIM, TRACK } from './goatMeadow/meadow';
import { paintRelief } from './goatMeadow/relief';
import { paintRope } from './goatMeadow/rope';
import { seasonOf } from './goatMeadow/season';
import { paintFloor, paintTreeShadow } from './goatMeadow/tree';
import { walkAt } from './goatMeadow/walk';
import { createClock } from './kit/clock';
import { mix } from './kit/colour';
import { daylightAt, tinted } from './kit/daylight';
import { glow } from './kit/fairyLights';
import { line } from './kit/materials';
import { at, disc, polygon } from './kit/shapes';
import { EDGE } from './kit/stage';
import { swing } from './kit/time';
import { readYearDay } from './kit/yearDay';

type Ctx = CanvasRenderingContext2D;

const SHADE = '#101a44';
const MIDDLE = EDGE / 2;
const GOAT = 1.22;
/** How far the meadow reaches before the posts begin. */
const INSIDE = 196;
/** Where its collar is when its horns touch the tree. */
const TREE = 75;

export default createClock({
  id: 'goatMeadow',
  name: 'Goat on a rope',
  kind: 'analog',
  fps: 12,
  defaultParams: {},
  paint(stage, now, values) {
    const { ctx } = stage;
    const { key, month, sunrise, sunset, hasLights } = readYearDay(values);
    const season = seasonOf(month);
    const light = daylightAt(now.time / 3600, sunrise, sunset);
    // Full daylight without snow goes 0.14 of the way to white, full night 0.28 and a day in full
    // snow 0.49.
    const tint = mix(light.tint, '#ffffff', 0.14 + light.dark * 0.14 + season.snow * (1 - light.dark) * 0.35);
    const walk = walkAt(now.time);
    // The way shadows fall, one unit long, so times a height it gives where a shadow ends. Canvas
    // y runs down, hence the minus: an hour hand at twelve gives 0 and -1, at three 1 and 0.
    const cast = [Math.sin(now.hourHand), -Math.cos(now.hourHand)] as const;
    const sun = [-cast[0], -cast[1]] as const;
    // The light moves on every ten minutes, the shadows and the grass with the goat.
    const lit = `${key}/${Math.floor(now.time / 600)}`;
    const grazed = `${lit}/${Math.floor(now.time / 10)}/${walk.knocks}`;
    const underLight = (paint: (ctx: Ctx) => void) => (ctx: Ctx) => {
      paint(ctx);
      tinted(ctx, tint);
    };
    const underLantern = (paint: (ctx: Ctx) => void) => (ctx: Ctx) => {
      paint(ctx);
      tinted(ctx, mix(tint, '#fff0da', light.dark * 0.8));
    };
    const centred = (paint: (ctx: Ctx) => void) => (ctx: Ctx) => {
      ctx.translate(MIDDLE, MIDDLE);
      paint(ctx);
    };

    // Turned fully, it stands 20 further in. With the charge full as well, `TRACK` cancels out and
    // 75 is left, which is `TREE`.
    const away = TRACK - walk.turned * 20 - walk.charge * (TRACK - 20 - TREE);
    const place = [Math.sin(walk.angle) * away, -Math.cos(walk.angle) * away] as const;
    // Unturned it looks outwards: at angle 0 it stands at the top and faces up. `turned` at 1 adds
    // half a circle and points it at the tree.
    const facing = walk.angle - Math.PI / 2 + walk.turned * Math.PI;
    const forward = [Math.cos(facing) * GOAT, Math.sin(facing) * GOAT] as const;
    const atGoat = (paint: () => void, turn = 0) => at(ctx, place[0], place[1], paint, facing + turn, GOAT);
    const paintGround = () => {
      stage.still(
        'floor',
        grazed,
        centred((ctx) => {
          const whole = stage.drawn(
            'meadow',
            key,
            EDGE,
            centred((ctx) => paintMeadow(ctx, season)),
          );
          const eaten = stage.drawn(
            'eaten',
            key,
            EDGE,
            centred((ctx) => paintEaten(ctx, season)),
          );
          ctx.drawImage(whole, -MIDDLE, -MIDDLE, EDGE, EDGE);
          const bare = (to: number, share: number) => {
            const band = grazedBand(to);
            ctx.save();
            ctx.globalAlpha = share;
            ctx.clip(band);
            ctx.drawImage(eaten, -MIDDLE, -MIDDLE, EDGE, EDGE);
            ctx.restore();
            if (share === 1) bandDepth(ctx, band, cast, season);
          };
          // Past angle 0 the band is bare up to just beyond the goat. At 0 the whole ring is bare
          // and fades with the knocks: 1 of 4 leaves it at 0.75.
          if (walk.angle > 0) bare(walk.angle + 0.06, 1);
          else if (walk.knocks < walk.strikes) bare(Math.PI * 2, 1 - walk.knocks / walk.strikes);
          ctx.save();
          ctx.clip(ground);
          paintRelief(ctx, sun, 0.5, RIM, season.snow > 0.5 ? [96, 130, 214] : [22, 34, 92]);
          ctx.restore();
          // All the ground painted so far takes the tint here. The fence comes later and brings
          // its own, and the lamplight stays undimmed.
          tinted(ctx, tint);
          nightLights(ctx, light.dark, season.snow);
          const shadow = stage.drawn(
            'treeShadow',
            key,
            EDGE,
            centred((ctx) => paintTreeShadow(ctx, season, SHADE)),
          );
          ctx.save();
          ctx.clip(ground);
          ctx.globalAlpha = 0.86 + light.dark * 0.1;
          at(ctx, 0, 0, () => ctx.drawImage(shadow, -MIDDLE, -MIDDLE, EDGE, EDGE), now.hourHand);
          ctx.globalAlpha = 1;
          paintFenceShadow(ctx, cast, SHADE);
          ctx.restore();
          const fence = stage.drawn(
            'fence',
            lit,
            EDGE,
            centred(underLight((ctx) => paintFence(ctx, cast, season.snow))),
          );
          ctx.drawImage(fence, -MIDDLE, -MIDDLE, EDGE, EDGE);
          paintLamps(ctx, light.dark, hasLights);
        }),
      );

      ctx.translate(MIDDLE, MIDDLE);
      cloudShadow(stage, now, SHADE);

      at(ctx, place[0], place[1], () => {
        // Rope and goat go solid into one picture and are thinned together, so the shadow gets no
        // darker where they overlap.
        ctx.globalAlpha = 0.36;
        stage.part(
          'goatShadow',
          `${lit}/${facing.toFixed(2)}/${walk.angle.toFixed(2)}/${away.toFixed()}`,
          124,
          (ctx) => {
            // Zero is the goat here, so the middle of the meadow lies at minus its place.
            ctx.clip(disc(-place[0], -place[1], INSIDE));
            line(ctx, polygon([cast[0] * 5, cast[1] * 5], [cast[0] * 5 - place[0], cast[1] * 5 - place[1]]), SHADE, 14);
            paintGoatShadow(ctx, forward, [cast[0] * GOAT * 0.65, cast[1] * GOAT * 0.65], SHADE);
          },
        );
      });

      paintRope(stage, walk.angle, away);
      atGoat(() => {
        if (light.dark > 0.05)
          stage.part('lantern', lit, 52, (ctx) => glow(ctx, 6, 0, 46, '#ffb04a', light.dark * 0.7));
        if (walk.isWalking) paintHooves(ctx, now.time, walk.turned === 0, tint);
        stage.part(
          'body',
          lit,
          60,
          underLantern((ctx) => paintBody(ctx, season)),
        );
      });
    };
    if (walk.isWalking || isCloudy(now.time)) paintGround();
    else {
      // While the goat stands, all below its head rests with it. Whole pixels keep the copy as sharp as the original.
      const { width, height } = ctx.canvas;
      const edge = Math.min(width, height);
      const [left, top] = [(width - edge) / 2, (height - edge) / 2];
      let isNew = false;
      const resting = stage.picture('resting', grazed, (copy) => {
        isNew = true;
        paintGround();
        copy.drawImage(ctx.canvas, Math.floor(left), Math.floor(top), edge, edge, 0, 0, EDGE, EDGE);
      });
      // A new copy was taken from a canvas that already shows it, with zero moved by
      // `paintGround`. An old one still has to be put down, and zero moved here.
      if (!isNew) {
        const unit = EDGE / edge;
        // The copy was taken from a whole pixel: with 100.5 to the left it began at 100, so it
        // goes back half a pixel further left.
        ctx.drawImage(resting, (Math.floor(left) - left) * unit, (Math.floor(top) - top) * unit, EDGE, EDGE);
        ctx.translate(MIDDLE, MIDDLE);
      }
    }

    const chew = walk.isWalking ? 0 : swing(now, 4) * 0.16 + swing(now, 0.5) * 0.02;
    atGoat(
      () =>
        stage.part(
          'head',
          lit,
          36,
          underLantern((ctx) => paintHead(ctx, season, hasLights)),
        ),
      chew,
    );

    // A shake that dies down: 7 at the knock, and no more than about 0.95 half a second later.
    const knock = walk.sinceKnock === null ? 0 : Math.exp(-walk.sinceKnock * 4) * Math.cos(walk.sinceKnock * 26) * 7;
    // Painted after the goat, so the crown covers it where they meet. Higher floors sway further:
    // a knock moves them by 3.5, 7 and 10.5 at first.
    for (const floor of [0, 1, 2] as const) {
      const x = swing(now, 4, floor * 0.1) * (floor + 0.4);
      const y = swing(now, 2, floor * 0.13) * floor * 0.6 + knock * (floor + 1) * 0.5;
      at(ctx, x, y, () =>
        stage.part(
          `crown${floor}`,
          lit,
          66,
          underLight((ctx) => paintFloor(ctx, floor, season, sun)),
        ),
      );
    }
    if (hasLights) {
      paintBulbs(stage, now, light.dark);
      stage.part('star', '', 34, paintStar);
    }
    falling(ctx, now, season, cast, tint, walk.sinceKnock);
    if (light.dark < 0.6) butterflies(ctx, now, season, cast);
    else fireflies(ctx, now, season);
    bird(ctx, now, season, cast);
    passer(stage, now, season, hasLights, cast, SHADE);
  },
});
