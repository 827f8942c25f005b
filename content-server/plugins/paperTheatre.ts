/*
 * Paints a digital clock as a paper stage, with the chosen play supplying scenery, frame, colours
 * and the way numerals change. Each picture is built from back to front: sky, sun or moon, scene,
 * then the frame with whatever stands before it. The light is worked out once per picture and
 * handed on in `Show`, so that scene and numerals agree on it. Numerals either hang inside the
 * opening or stand in front of the frame.
 */
import { beatOf, changeOf } from './kit/act';
import { createClock, variantOf } from './kit/clock';
import { clear, darker, lighter, mix } from './kit/colour';
import { lightShare, tinted } from './kit/daylight';
import { loadPosterFace, POSTER_FACE } from './kit/fonts';
import { heavens, lightOf, roomLight, type SceneLight, stars } from './kit/heavens';
import { downward, fill, lifted, line, paper, speckle, unit } from './kit/materials';
import { at, disc, shape } from './kit/shapes';
import { swing } from './kit/time';
import { balloons } from './paperTheatre/balloons';
import { camel } from './paperTheatre/camel';
import { fox } from './paperTheatre/fox';
import { lighthouse } from './paperTheatre/lighthouse';
import { mountains } from './paperTheatre/mountains';
import type { Ctx, Play, Show } from './paperTheatre/play';
import { village } from './paperTheatre/village';
import { whale } from './paperTheatre/whale';

const plays: Readonly<Record<string, Play>> = { whale, fox, mountains, balloons, lighthouse, camel, village };

const SIZE = 112;
/**
 * Reckoned height of a numeral, about 96. Half of it, 48, is how far the baseline lies below the
 * middle, which centres the numeral on y 0.
 */
const TALL = SIZE * 0.86;
/**
 * In steps of 0.6 of SIZE, or 67.2: the numerals stand at about 124, 196, 284 and 356, with the
 * wider gap in the middle for the colon.
 */
const PLACES = [-1.72, -0.66, 0.66, 1.72] as const;

export default createClock({
  id: 'paperTheatre',
  name: 'Paper theatre',
  kind: 'digital',
  fps: 12,
  defaultParams: { play: 'whale' },
  fonts: loadPosterFace,
  paint(stage, now, values) {
    const play = variantOf(plays, values.play);
    const { ctx } = stage;
    const light = lightOf(now);
    const show: Show = { stage, now, light, beat: beatOf(now) };
    ctx.save();
    // Holds until the restore below, so sky, orb, scene and hanging numerals are cut off at the
    // opening.
    ctx.clip(play.opening);
    stage.still('sky', light.tint, (still) => {
      fill(still, play.opening, heavens(still, light, [30, 400], play.day, play.night));
      stars(still, light.dark, 12, [60, 40, 360, 220]);
      speckle(still, 700, 0.05);
    });
    drawOrb(show, play);
    play.scene(show);
    if (!play.digits.stand) drawDigits(show, play);
    ctx.restore();
    stage.still('frame', light.tint, (still) => drawFrame(still, play, light));
    play.front?.(show);
    // Standing numerals wait until the clip is gone and the frame is painted. In the balloon play
    // they are at y 398, below an opening that ends at 346.
    if (play.digits.stand) drawDigits(show, play);
  },
});

/**
 * The lamps come after the tint, so it does not dull them.
 */
function drawFrame(ctx: Ctx, play: Play, light: SceneLight): void {
  play.frame(ctx);
  tinted(ctx, play.isOutside ? mix('#ffffff', light.tint, light.dark * 0.5) : roomLight(light));
  play.lamps?.(ctx, light.dark);
}

/** The sun by day, the moon by night, each on a wire across the stage. */
function drawOrb({ stage, now }: Show, { orbit }: Play): void {
  const hour = now.time / 3600;
  const isDay = hour >= 6.5 && hour < 19;
  // Night is counted from 19:00: midnight is (0 + 5) / 11.5 = 0.43 of the way, and 6:30 is 1.
  const share = isDay ? (hour - 6.5) / 12.5 : ((hour + 5) % 24) / 11.5;
  const y = orbit.low - Math.sin(share * Math.PI) * (orbit.low - orbit.high);
  // Each comes out from behind the frame and goes back there: the other one follows at once, on the other side.
  const hidden = Math.max(0, 1 - 14 * Math.min(share, 1 - share));
  // At share 0 the orb is at 9, at 1/14 it has come in to about 106, and from there it moves
  // evenly.
  const x = 240 + (share - 0.5) * (312 + hidden * 150);
  at(stage.ctx, x, y, () =>
    stage.part('orb', isDay ? 'sun' : 'moon', 60, (still) => {
      if (isDay) paper(still, disc(0, 0, 33), orbit.colour, 5);
      else paper(still, shape('M7 -29A31 31 0 1 0 29 12A26 26 0 0 1 7 -29Z'), '#e9e0f0', 5);
    }),
  );
}

/** Numerals cut from card, on a darker card that keeps them readable before every sky. */
function drawDigits(show: Show, { digits, change }: Play): void {
  const { stage, now, light } = show;
  const { ctx } = stage;
  const { y, stand } = digits;
  // Dark on light by day; when the lamps are lit, the cards hang the other way round. They turn on their threads for it:
  // a fade would leave them grey on grey halfway.
  const share = now.isStill ? 1 : lightShare(now.time);
  // Standing cards keep one colouring day and night.
  const isLitIn = ({ dark }: SceneLight) => stand || dark > 0.4;
  const wasLit = share < 1 ? isLitIn(lightOf({ ...now, time: now.time - 1 })) : isLitIn(light);
  // The width shrinks to a sliver at share 0.5 and grows back, but only if the colours really
  // swap. The floor of 0.02 keeps the scale off zero.
  const wide = wasLit === isLitIn(light) ? 1 : Math.max(0.02, Math.abs(Math.cos(share * Math.PI)));
  // The colours change over at the narrowest moment, where the swap does not show.
  const isLit = share < 0.5 ? wasLit : isLitIn(light);
  const [colour, back] = isLit ? [digits.colour, digits.back] : [digits.back, digits.colour];
  const card = (digit: number, thread = 300) => {
    if (!stand) line(ctx, shape(`M0 ${-44 - thread}V-44`), clear(digits.colour, 0.7), 1.6);
    // The name carries the digit and the colouring, since both alter what is drawn.
    stage.part(`digit${digit}${isLit}`, '', 66, (still) => {
      const k = unit(still);
      still.font = `${SIZE}px ${POSTER_FACE}`;
      still.textAlign = 'center';
      still.lineJoin = 'round';
      still.shadowColor = 'rgba(28,16,48,.4)';
      still.shadowBlur = 6 * k;
      still.shadowOffsetY = 3 * k;
      still.strokeStyle = back;
      // Half of the stroke, 6.5, stays visible around the numeral as its card; the fill covers the
      // rest.
      still.lineWidth = 13;
      still.strokeText(String(digit), 0, TALL / 2);
      still.shadowBlur = 2 * k;
      still.shadowOffsetY = 1.5 * k;
      still.fillStyle = colour;
      still.fillText(String(digit), 0, TALL / 2);
      // The sheen goes over the same numeral and must not cast a further shadow.
      still.shadowColor = 'transparent';
      still.fillStyle = downward(
        still,
        -TALL / 2,
        TALL / 2,
        clear(lighter(colour, 0.8), 0.25),
        clear(darker(colour, 0.5), 0.12),
      );
      still.fillText(String(digit), 0, TALL / 2);
    });
  };
  for (const [index, place] of PLACES.entries()) {
    const x = place * SIZE * 0.6;
    const turning = changeOf(now, index);
    at(
      ctx,
      240 + x,
      y,
      () => {
        // The play moves both numerals itself but draws them with this `card`, so they look the
        // same before, during and after the change.
        if (turning) change(show, { ...turning, isLast: index === 3, show: card });
        else card(now.digits[index] ?? 0);
      },
      stand ? 0 : swing(now, 4, index * 0.21) * 0.025,
      wide,
      1,
    );
  }
  const colon = () =>
    stage.part(`colon${isLit}`, '', 44, (still) => {
      for (const dot of [-17, 21]) {
        lifted(still, disc(0, dot, 11.5), back, 3, 0.3);
        fill(still, disc(0, dot, 7), colour);
      }
    });
  // Gets the same width as the numerals and turns along with them.
  at(ctx, 240, y, colon, 0, wide, 1);
}
