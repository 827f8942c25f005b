/*
 * Draws the numerals as pink wool, with a ball that takes the old thread back and gives out the
 * new one, and a kitten that watches, leaps and sometimes tugs at the third numeral. The beat and
 * the pen time the work around the full minute, and ideaOf times the tug. Loop, kitten and numeral
 * all read the same time, so they agree without any stored state. The live layer goes from back to
 * front: thread, loop, ball, kitten.
 */
import { between, during, swell } from '../kit/act';
import { under } from '../kit/colour';
import { tinted } from '../kit/daylight';
import { roomLight } from '../kit/heavens';
import { fill, inside, lifted, line, puffy, rod } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import { type Moment, swing } from '../kit/time';
import { type Ctx, dashes, type Line, type Scene, square } from './line';
import { cornerOf, onRail } from './writing';

const WOOL = '#ea5f86';
const SIZE = 1.52;
const BALL = [418, 410] as const;
/**
 * Drawn around 0, 0; live moves it to BALL, and lifts it from there while it hops.
 */
const BALL_EDGE = disc(0, 0, 47);
const KITTEN = [74, 376] as const;
/** Where her paw is when she has got hold of something. */
const PAW = [126, 420] as const;
const places = square(118, 322, 67).map(([x, y]) => [x + 14, y] as const);

/**
 * Each winding is a turn in radians, then the heights of its first and last strand before turning.
 */
const WINDINGS = [
  [0.5, -40, 64],
  [-0.9, -2, 54],
  [2.5, 18, 58],
] as const;

function drawBall(ctx: Ctx): void {
  fill(ctx, BALL_EDGE, WOOL);
  ctx.save();
  // The strands run from -52 to 52, further than the ball's radius of 47, so the clip gives them
  // their round end.
  ctx.clip(BALL_EDGE);
  // Wound this way, then that way, then across both.
  for (const [turn, top, bottom] of WINDINGS)
    at(
      ctx,
      0,
      0,
      () => {
        const strand = (y: number) => shape(`M-52 ${y}Q0 ${y - 22} 52 ${y}`);
        // One broad dark stroke lies under the whole winding: from -40 to 64 it is 113 wide. The
        // strands above it are 6.4 wide and 8 apart, so thin dark grooves stay visible between
        // them.
        line(ctx, strand((top + bottom) / 2), '#8f1f47', bottom - top + 9, 'butt');
        for (let y = top; y <= bottom; y += 8) {
          line(ctx, strand(y), WOOL, 6.4);
          line(ctx, strand(y - 1.4), '#ffa3bd', 1.8);
        }
      },
      turn,
    );
  ctx.restore();
}

/** The thread that the ball gives out, or takes back, while a numeral changes. */
function drawThread({ stage: { ctx }, pen, beat }: Scene): void {
  const place = pen && places[pen.index];
  // The pen's near stays at 1 until 0.2 seconds after the last numeral is laid. With one changed
  // numeral the work ends at 1, so the thread is gone after 1.2.
  if (!pen || !place || beat < 0 || pen.near < 1) return;
  const [x, y] = onRail(pen.digit, pen.share);
  // onRail counts from the middle of the numeral in its own units, so its result is scaled before
  // the place is added.
  const [fromX, fromY] = [place[0] + x * SIZE, place[1] + y * SIZE];
  const slack = 26 + Math.sin(beat * 24) * 14;
  const thread = new Path2D();
  thread.moveTo(fromX, fromY);
  // The thread ends about 39 units from the ball's middle, inside its radius of 47. The ball is
  // painted later and hides that end.
  thread.quadraticCurveTo((fromX + BALL[0]) / 2, (fromY + BALL[1]) / 2 + slack, BALL[0] - 20, BALL[1] - 34);
  line(ctx, thread, '#a82a55', 8);
  line(ctx, thread, WOOL, 5.5);
}

/**
 * Seconds until the whole episode is over. Her waking and her innocent look are timed against it,
 * so SLIPS and the half second after it have to fit in.
 */
const TUG = 5.6;
/** When the wool slips off her claw. */
const SLIPS = 2.7;
/** The numeral that she can reach. */
const NEAREST = 2;

/** Seconds since she has had an idea; 0 while she has none. */
const ideaOf = (now: Moment): number => sinceOf(now, 1126, TUG);

/** How far she has pulled the wool out, 0 to 1. */
const pullAt = (time: number): number => between(time, 1.2, 2.4) * (1 - between(time, SLIPS, SLIPS + 0.06));

/** It springs back when she loses it. */
const wobbleAt = (time: number): number =>
  time < SLIPS ? 0 : Math.sin((time - SLIPS) * 26) * Math.exp((SLIPS - time) * 3);

/** A loop of the nearest numeral, from where it lies to her paw. */
function drawLoop({ stage: { ctx }, now, light }: Scene, pull: number): void {
  const place = places[NEAREST];
  if (!place || !pull) return;
  const [x, y] = cornerOf(now.digits[NEAREST]);
  const [fromX, fromY] = [place[0] + x * SIZE, place[1] + y * SIZE];
  // At pull 0 the tip lies on the numeral, at 1 on her paw. Both curves below meet in this tip, so
  // the loop stays closed there at any pull.
  const [toX, toY] = [fromX + (PAW[0] - fromX) * pull, fromY + (PAW[1] - fromY) * pull];
  const loop = new Path2D();
  loop.moveTo(fromX + 6, fromY - 12);
  loop.quadraticCurveTo(toX + 4, toY - 10, toX, toY);
  loop.quadraticCurveTo(toX + 8, toY + 8, fromX + 12, fromY + 4);
  const room = roomLight(light);
  line(ctx, loop, under(room, '#a82a55'), 9);
  line(ctx, loop, under(room, WOOL), 6.5);
}

/** At night she only wakes for the full minute, or for an idea: 1 while she sleeps. */
function sleepOf({ now, light, beat, pen }: Scene): number {
  // In brighter light she is simply awake, and neither idea nor pen matters.
  if (light.dark < 0.8) return 0;
  const idea = ideaOf(now);
  // An idea goes before the full minute: she wakes within 0.3 seconds and drops off again as it
  // ends.
  if (idea > 0) return 1 - during(idea, 0, TUG, 0.3);
  // With a pen she wakes between 1.9 and 1.4 seconds before the full minute, in time for the
  // crouch at -1.6, and is asleep again by 2.9.
  return pen ? 1 - between(beat, -1.9, -1.4) * (1 - between(beat, 2.4, 2.9)) : 1;
}

function drawFace(ctx: Ctx, scene: Scene): void {
  const { now, light, pen } = scene;
  // The same closed lids serve for sleep and for a short blink near the top of the swing.
  // Returning here leaves out the eyes altogether.
  if (sleepOf(scene) > 0.5 || swing(now, 4) > 0.995) {
    line(ctx, shape('M-20 -30C-17 -25 -9 -25 -6 -30M6 -30C9 -25 17 -25 20 -30'), '#2b1a20', 3);
    return;
  }
  const idea = ideaOf(now);
  const look = pen ? pen.near : during(idea, 0.1, SLIPS + 0.2, 0.3);
  // She has done nothing. She looks at the ceiling.
  const innocent = during(idea, SLIPS + 0.5, TUG - 0.2, 0.2);
  fill(ctx, together(disc(-13, -31, 8, 8.6), disc(13, -31, 8, 8.6)), '#d9ec8a');
  // Pupils are wide in the dark and when something is about to move.
  const wide = 3.4 + Math.max(light.dark, look) * 3;
  // Watching moves the pupils right and a little up, towards the numerals; innocence moves them
  // left and further up.
  const [x, y] = [look * 2 - innocent * 3.4, look * -1.6 - innocent * 3];
  fill(ctx, together(disc(x - 13, y - 31, wide, 7), disc(x + 13, y - 31, wide, 7)), '#2b1a20');
  fill(ctx, together(disc(x - 11, y - 34, 2), disc(x + 15, y - 34, 2)), '#ffffff');
}

function drawKitten(scene: Scene): void {
  const { stage, now, light, beat, pen } = scene;
  const { ctx } = stage;
  const coat = roomLight(light);
  // She goes down from -1.6 to -0.3 and lets go from -0.1 on, just when the leap begins, so one
  // runs into the other.
  const crouch = pen ? between(beat, -1.6, -0.3) * (1 - between(beat, -0.1, 0.15)) : 0;
  const leap = pen ? swell(beat, -0.1, 0.9) : 0;
  const idea = ideaOf(now);
  const reach = during(idea, 0.7, SLIPS + 0.3, 0.3);
  // Reaching leans her 9 units to the right, and pulling takes 7 of them back, so at full pull she
  // is still 2 units forward.
  const lean = reach * 9 - pullAt(idea) * 7;
  // When the wool slips off she starts up for 0.4 seconds.
  const start = swell(idea, SLIPS, SLIPS + 0.4) * 9;
  const left = KITTEN[0] + leap * 12 + Math.sin(beat * 18) * crouch * 1.6 + lean;
  at(ctx, left, KITTEN[1] - leap * 20 + crouch * 5 - start, () => {
    const tail = () =>
      stage.part('tail', coat, 84, (still) => {
        rod(still, shape('M0 0C-26 -4 -32 -34 -16 -56'), '#f0a552', 13);
        line(still, shape('M-17 -50L-15 -57'), '#fff3dc', 9);
        tinted(still, coat);
      });
    // The tail comes before the body, which covers its root.
    at(ctx, -30, 64, tail, swing(now, 2) * 0.16);
    // Nothing in this picture depends on beat or idea; only its light changes. Whatever moves has
    // to stay outside, in the position and turn given to at.
    stage.part('body', coat, 95, (still) => {
      // She sits: haunches, a white bib, and both hind paws before her.
      puffy(still, shape('M-42 62C-52 36 -30 -4 0 -4C30 -4 52 36 42 62C36 78 -36 78 -42 62Z'), '#f0a552', 12);
      fill(still, shape('M-14 6C-20 30 -20 52 -12 68H12C20 52 20 30 14 6Z'), '#fff0d6');
      line(still, shape('M-39 34L-28 37M-42 47L-30 49M39 34L28 37M42 47L30 49'), '#d17d2c', 4);
      for (const side of [-1, 1]) {
        puffy(still, disc(side * 25, 69, 18, 11), '#fbd9a4', 6, 0.25);
        line(still, shape(`M${side * 25 - 5} 73V78M${side * 25 + 5} 73V78`), '#c98a48', 2);
      }
      puffy(still, box(-21, 24, 17, 50, 8.5), '#f5b467', 6, 0.25);
      line(still, shape('M-15.500 68V73M-9.500 68V73'), '#c98a48', 2);
      tinted(still, coat);
    });
    at(
      ctx,
      0,
      crouch * 7,
      () => {
        stage.part('head', coat, 95, (still) => {
          puffy(
            still,
            shape('M-34 -32L-36 -72L-10 -56H10L36 -72L34 -32C34 -8 18 4 0 4C-18 4 -34 -8 -34 -32Z'),
            '#f5b467',
            10,
          );
          fill(still, shape('M-30 -46L-31 -63L-18 -54ZM30 -46L31 -63L18 -54Z'), '#f7a7a0');
          fill(still, shape('M-4 -20H4L0 -15Z'), '#e2577f');
          line(
            still,
            shape(
              'M0 -15V-11M-6 -8C-3 -6 -1 -7 0 -11C1 -7 3 -6 6 -8M-22 -18L-44 -22M-22 -13L-43 -10M22 -18L44 -22M22 -13L43 -10',
            ),
            '#8a4a22',
            2,
          );
          line(still, shape('M-8 -56V-46M0 -57V-45M8 -56V-46'), '#d17d2c', 4);
          tinted(still, coat);
        });
        // The face goes on top of the head's picture, since lids and pupils change while the
        // head's own drawing does not.
        drawFace(ctx, scene);
      },
      swing(now, 4) * 0.04 + leap * 0.18,
    );
    const sleep = sleepOf(scene);
    const wave = swing(now, 2) * 0.14 - 0.3 - leap * 0.7 + Math.sin(beat * 20) * leap * 0.4;
    // Sleep blends the waving paw into a resting angle of 0.5, then reach overrides both. With
    // reach at 1 the first half drops out and the angle is 0.1, whatever the wave does.
    const paw = (wave + (0.5 - wave) * sleep) * (1 - reach) + reach * 0.1;
    at(
      ctx,
      24,
      36,
      () =>
        stage.part('paw', coat, 60, (still) => {
          puffy(still, box(-4, -11, 42, 22, 11), '#f5b467', 7);
          tinted(still, coat);
        }),
      paw,
      1 + reach * 0.25,
      1,
    );
  });
}

export const yarn: Line = {
  places,
  size: SIZE,
  draw(ctx, path) {
    rod(ctx, path, WOOL, 17, { shine: 0.35 });
    dashes(ctx, path, 'rgba(255,255,255,.4)', 12, [2, 5]);
    // Light and dark flecks both repeat every 7 units (2 + 5 and 1.6 + 5.4), so they keep their
    // distance along the whole line. Change one pattern alone and they drift into each other.
    dashes(ctx, path, 'rgba(120,10,50,.25)', 14, [1.6, 5.4], 'butt', 3);
  },
  back(ctx, light) {
    // Its last point lies about 44 units from the ball's middle, just within the rim, so the
    // thread seems to come out of the resting ball.
    const thread = shape('M60 70C20 120 40 190 90 214C150 240 330 200 392 228C450 250 452 318 424 366');
    rod(ctx, thread, WOOL, 7, { shine: 0.3 });
    tinted(ctx, roomLight(light));
  },
  isTouched: (now) => ideaOf(now) > 0,
  // Only the numeral with the loop moves: down by up to 3 units and slightly askew while she
  // pulls, then it trembles until the wobble has died away.
  stir({ now }, index) {
    const idea = index === NEAREST ? ideaOf(now) : 0;
    return { y: pullAt(idea) * 3, turn: pullAt(idea) * -0.05 + wobbleAt(idea) * 0.06 };
  },
  live(scene) {
    const { stage, now, beat, pen, light } = scene;
    drawThread(scene);
    drawLoop(scene, pullAt(ideaOf(now)));
    // It winds up the old thread and gives out the new one: a whole turn more, so that it ends as it began.
    const spin = pen ? between(beat, 0.3, 1.6) * (5 + Math.PI * 2) - between(beat, 0, 0.35) * 5 : 0;
    const hop = pen ? swell(beat, 0, 0.5) * 9 + swell(beat, 0.5, 1) * 6 : 0;
    at(stage.ctx, BALL[0], BALL[1] - hop, () => {
      // It gets its target as a parameter, because the same three layers go either straight to the
      // stage or into one joint picture.
      const draw = (into: Ctx) => {
        stage.part('shadow', '', 70, (still) => lifted(still, BALL_EDGE, WOOL, 10), into);
        const wool = (still: Ctx) => {
          drawBall(still);
          tinted(still, roomLight(light));
        };
        // Only the wool turns. It goes back by 5 radians, then forward by 5 and a full turn, and
        // rests at 2π, which looks the same as the 0 it falls to when the pen is gone.
        at(into, 0, 0, () => stage.part('wool', light.tint, 56, wool, into), spin);
        // Light and shade stay where they are while it rolls.
        const shade = (still: Ctx) => {
          inside(still, BALL_EDGE, 'rgba(90,10,50,.6)', 26, -5, -9);
          inside(still, BALL_EDGE, 'rgba(255,220,230,.7)', 16, 3, 6);
        };
        stage.part('shade', '', 56, shade, into);
      };
      // At rest shadow, wool and shade are one picture. While it spins the layers stay apart, as a
      // joint picture would freeze the wool or turn the shade with it.
      if (spin) draw(stage.ctx);
      else stage.part('ball', light.tint, 70, draw);
    });
    drawKitten(scene);
  },
};
