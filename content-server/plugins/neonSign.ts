import { beatOf, between, changeOf, REST, swell } from './kit/act';
import { createClock, variantOf } from './kit/clock';
import { clear, darker, lighter, mix } from './kit/colour';
import { lightHour } from './kit/daylight';
import { fill, line, neon, paper, puffy, unit } from './kit/materials';
import { numeralLine } from './kit/numerals';
import { at, box, disc, moved, polygon, shape } from './kit/shapes';
import type { Stage } from './kit/stage';
import { moonLight, sunlightAt, sunlit } from './kit/sunlight';
import { cycle, type Moment } from './kit/time';

type Ctx = CanvasRenderingContext2D;

interface Tube {
  readonly path: string;
  readonly colour: string;
  readonly width?: number;
  /** Seconds of the round in which the tube takes part, and its turn in it: signs move by switching. */
  readonly beat?: readonly [turn: number, turns: number];
  /** How the tube moves while the minute changes. Its coordinates are those of the sign. */
  readonly act?: (ctx: Ctx, beat: number) => void;
}

/** A numeral during its change. The context stands in its middle; the numeral is 100 high. */
interface Numeral {
  readonly old: (power?: number) => void;
  readonly fresh: (power?: number) => void;
}

interface Bulbs {
  readonly path: string;
  readonly count: number;
  readonly colour: string;
}

interface Sign {
  readonly board: Path2D;
  readonly boardColour: string;
  readonly rim: string;
  readonly digits: { readonly x: number; readonly y: number; readonly size: number; readonly colour: string };
  readonly tubes: readonly Tube[];
  readonly bulbs?: Bulbs;
  readonly behind?: (ctx: Ctx) => void;
  readonly change: (ctx: Ctx, beat: number, numeral: Numeral) => void;
}

/** Turns what is drawn next about a point. */
function turnAbout(ctx: Ctx, x: number, y: number, angle: number): void {
  ctx.translate(x, y);
  ctx.rotate(angle);
  ctx.translate(-x, -y);
}

/** Gas catches with a stutter. */
const stutter = (beat: number, from: number): number =>
  beat < from ? 0 : ([0.9, 0.15, 1, 0.3, 0.8][Math.floor((beat - from) * 14)] ?? 1);

/** Chopsticks and whiskers: down to the numeral, and back with it. */
const pinch = (beat: number): number => between(beat, -1.2, 0) * (1 - between(beat, 0.15, 1));

const signs: Readonly<Record<string, Sign>> = {
  noodles: {
    board: shape(
      'M60 92H420C440 92 452 104 452 122V348C452 420 360 462 240 462C120 462 28 420 28 348V122C28 104 40 92 60 92Z',
    ),
    boardColour: '#2a0f14',
    rim: '#7a2626',
    behind(ctx) {
      line(ctx, shape('M130 96V14M350 96V14'), '#3c3440', 8);
      paper(ctx, box(104, 6, 272, 14, 6), '#3c3440', 4);
    },
    digits: { x: 240, y: 124, size: 0.86, colour: '#ffe45c' },
    // The old numeral is dropped into the soup; the new one comes up with the steam.
    change(ctx, beat, { old, fresh }) {
      const fall = Math.min(1, Math.max(0, beat / 0.6)) ** 2;
      const rise = between(beat, 0.6, 1.3);
      if (fall < 1) at(ctx, -fall * 12, fall * 190, () => old(1 - fall * 0.4), fall * 1.4, 1 - fall * 0.4);
      else at(ctx, Math.sin(rise * 9) * 8 * (1 - rise), 150 * (1 - rise), () => fresh(rise), 0, 0.5 + rise * 0.5);
    },
    tubes: [
      { path: 'M92 296H388C388 372 330 418 240 418C150 418 92 372 92 296Z', colour: '#ff4a2f', width: 9 },
      { path: 'M180 418L172 438H308L300 418', colour: '#ff4a2f', width: 6 },
      {
        path: 'M116 326C140 342 160 318 184 334C208 350 228 324 252 338C278 352 300 326 324 338C340 346 352 336 364 328',
        colour: '#ffc04a',
        width: 6,
      },
      {
        path: 'M134 352C160 368 182 346 206 360C232 374 254 350 280 362C302 372 322 358 342 356',
        colour: '#ffc04a',
        width: 6,
      },
      {
        path: 'M250 290L404 226M278 294L424 250',
        colour: '#ff9d6b',
        width: 6,
        act: (ctx, beat) => turnAbout(ctx, 414, 238, pinch(beat) * 0.5 - swell(beat, 0.6, 1.6) * 0.12),
      },
      { path: 'M148 276C138 262 158 252 148 238', colour: '#9fe8ff', width: 5, beat: [0, 3] },
      { path: 'M186 276C176 262 196 252 186 238', colour: '#9fe8ff', width: 5, beat: [1, 3] },
      { path: 'M224 276C214 262 234 252 224 238', colour: '#9fe8ff', width: 5, beat: [2, 3] },
    ],
  },
  cat: {
    board: polygon([30, 130], [240, 8], [450, 130], [450, 430], [430, 452], [50, 452], [30, 430]),
    boardColour: '#180f2e',
    rim: '#4a2f7d',
    digits: { x: 240, y: 318, size: 0.86, colour: '#ff6ad5' },
    // What stands on a bar gets pushed off it.
    change(ctx, beat, { old, fresh }) {
      const nudge = swell(beat, -1.5, -1) + swell(beat, -0.8, -0.3) * 1.6;
      const fall = Math.min(1, Math.max(0, beat / 0.65)) ** 2;
      if (fall < 1) at(ctx, fall * 26, fall * 120, () => old(1 - fall), nudge * 0.13 + fall * 1.5);
      fresh(stutter(beat, 0.6));
    },
    tubes: [
      { path: 'M60 296H420', colour: '#ffb84d', width: 7 },
      {
        path: 'M172 292C146 250 160 206 196 192L190 146L220 168C232 164 248 164 260 168L290 146L284 192C322 208 334 252 308 292',
        colour: '#b77bff',
        width: 8,
      },
      {
        path: 'M212 196C216 190 226 190 230 196M250 196C254 190 264 190 268 196',
        colour: '#8dffb0',
        width: 5,
        act: (ctx, beat) =>
          ctx.translate(9 * pinch(beat), 9 * between(beat, -1.9, -1.5) * (1 - between(beat, 1.5, 2.3))),
      },
      {
        path: 'M236 212H244L240 218ZM240 218V224M198 212L172 206M198 220L174 224M282 212L308 206M282 220L306 224',
        colour: '#ff9cc8',
        width: 3.5,
      },
      { path: 'M308 288C360 288 376 258 362 230C350 206 376 190 388 206', colour: '#b77bff', width: 8, beat: [0, 2] },
      { path: 'M308 288C366 290 400 268 396 236C394 210 418 212 420 230', colour: '#b77bff', width: 8, beat: [1, 2] },
      { path: 'M92 292V250M74 214H110L92 250ZM78 292H106', colour: '#5ff2ff', width: 5 },
    ],
  },
  moon: {
    board: shape(
      'M34 150C34 60 110 10 196 14C270 18 312 66 318 128H420C438 128 448 138 448 154V300C448 316 438 326 420 326H330L330 372L378 372L264 470L150 372L198 372L198 326H90C58 326 34 260 34 150Z',
    ),
    boardColour: '#0e1a3d',
    rim: '#2a4a9a',
    digits: { x: 240, y: 188, size: 0.96, colour: '#ff5d8f' },
    // A star falls on the old numeral, which goes out in sparks.
    change(ctx, beat, { old, fresh }) {
      const hit = Math.max(0, beat - 0.25) / 0.7;
      const way = Math.min(1, (beat + 0.7) / 0.95);
      if (beat < 0.25) old();
      if (way > 0 && way < 1) {
        const [x, y] = [-150 * (1 - way), -170 * (1 - way)];
        neon(ctx, new Path2D(`M${x - 34} ${y - 38}L${x} ${y}`), '#fff2b0', 5, way);
      }
      if (hit > 0 && hit < 1) {
        const rays = new Path2D();
        for (let ray = 0; ray < 9; ray += 1) {
          const [dx, dy] = [Math.cos(ray * 0.7), Math.sin(ray * 0.7)];
          rays.moveTo(dx * 60 * hit, dy * 60 * hit);
          rays.lineTo(dx * (14 + 62 * hit), dy * (14 + 62 * hit));
        }
        neon(ctx, rays, '#fff2b0', 4, 1 - hit);
      }
      fresh(stutter(beat, 0.5));
    },
    tubes: [
      {
        path: 'M182 36C118 40 76 88 82 142C84 154 88 162 92 168H214C160 150 140 82 182 36Z',
        colour: '#ffd23d',
        width: 8,
      },
      { path: 'M236 60L242 76L258 82L242 88L236 104L230 88L214 82L230 76Z', colour: '#fff2b0', width: 4, beat: [0, 2] },
      {
        path: 'M284 122L288 132L298 136L288 140L284 150L280 140L270 136L280 132Z',
        colour: '#fff2b0',
        width: 4,
        beat: [1, 2],
      },
    ],
    bulbs: { path: 'M216 334V388H188L264 452L340 388H312V334', count: 17, colour: '#ffe08a' },
  },
  cactus: {
    board: shape(
      'M178 454H302V386H430C446 386 456 376 456 360V232C456 216 446 206 430 206H302V80C302 44 274 14 240 14C206 14 178 44 178 80V206H50C34 206 24 216 24 232V360C24 376 34 386 50 386H178Z',
    ),
    boardColour: '#0d2420',
    rim: '#1f6a50',
    digits: { x: 240, y: 236, size: 1.16, colour: '#ffb03d' },
    // Bad reception: the numeral tears into stripes, and the next one is tuned in.
    change(ctx, beat, { old, fresh }) {
      const noise = swell(beat, 0, 1.2);
      for (let stripe = 0; stripe < 6; stripe += 1) {
        const shift = Math.sin(Math.floor(beat * 12) * 2.3 + stripe * 4.1) * 26 * noise;
        ctx.save();
        ctx.beginPath();
        ctx.rect(-90, -66 + stripe * 22, 180, 22);
        ctx.clip();
        ctx.translate(shift, 0);
        if (beat * 7 > stripe + 0.7) fresh();
        else old();
        ctx.restore();
      }
    },
    tubes: [
      { path: 'M212 198V84C212 46 268 46 268 84V198', colour: '#43f08c', width: 9 },
      { path: 'M212 168C176 170 196 122 190 112M268 150C304 150 286 108 290 100', colour: '#43f08c', width: 9 },
      { path: 'M240 84V100M240 120V136M240 156V172', colour: '#b7ffd2', width: 4 },
      {
        path: 'M228 42C232 30 248 30 252 42C246 50 234 50 228 42Z',
        colour: '#ff5d8f',
        width: 5,
        // The flower turns like an aerial that looks for a station.
        act: (ctx, beat) => turnAbout(ctx, 240, 66, Math.sin(beat * 7) * 0.5 * swell(beat, -2, 1.4)),
      },
      { path: 'M226 410C232 402 248 402 254 410', colour: '#5ff2ff', width: 5, beat: [0, 3] },
      { path: 'M216 424C228 410 252 410 264 424', colour: '#5ff2ff', width: 5, beat: [1, 3] },
      { path: 'M206 438C222 418 258 418 274 438', colour: '#5ff2ff', width: 5, beat: [2, 3] },
    ],
  },
  cocktail: {
    board: shape(
      'M28 50C28 28 44 14 66 14H414C436 14 452 28 452 50C452 92 312 190 300 232V306H422C440 306 450 316 450 332V438C450 454 440 464 422 464H58C40 464 30 454 30 438V332C30 316 40 306 58 306H180V232C168 190 28 92 28 50Z',
    ),
    boardColour: '#0f2030',
    rim: '#2a6a86',
    digits: { x: 240, y: 338, size: 0.98, colour: '#ff8a3d' },
    // The old numeral is drunk up, the new one poured.
    change(ctx, beat, { old, fresh }) {
      const [drunk, poured] = [between(beat, 0, 0.45), between(beat, 0.5, 1.2)];
      const level = beat < 0.47 ? -64 + 128 * drunk : 64 - 128 * poured;
      if (beat > 0 && beat < 1.2)
        neon(ctx, new Path2D(`M-22 ${level}Q-11 ${level - 7} 0 ${level}T22 ${level}`), '#ff5d8f', 4);
      ctx.beginPath();
      ctx.rect(-60, level, 120, 140);
      ctx.clip();
      if (beat < 0.47) old();
      else fresh();
    },
    tubes: [
      { path: 'M58 42H422L262 184V296M258 184H222L58 42M218 184V296', colour: '#4feaff', width: 8 },
      {
        path: 'M118 92C118 66 362 66 362 92C362 118 118 118 118 92Z',
        colour: '#ff5d8f',
        width: 6,
        act: (ctx, beat) => turnAbout(ctx, 240, 92, Math.sin(beat * 8) * 0.07 * swell(beat, -2, 1.6)),
      },
    ],
  },
  whale: {
    board: shape(
      'M40 238C40 130 130 92 232 92C330 92 392 140 404 206L418 150C396 140 380 122 378 96C400 96 418 102 430 116C440 100 456 92 474 94C474 124 458 146 440 154C452 214 448 284 420 326V440C420 452 412 460 400 460H80C68 460 60 452 60 440V330C46 306 40 276 40 238Z',
    ),
    boardColour: '#0b1b40',
    rim: '#2a58b8',
    behind(ctx) {
      line(ctx, shape('M170 100C170 60 130 52 126 76M170 100C170 60 210 52 214 76M170 96V40'), '#132a5e', 20);
    },
    digits: { x: 240, y: 332, size: 0.94, colour: '#fff0a0' },
    // Water runs down over the numeral and takes it along.
    change(ctx, beat, { old, fresh }) {
      const edge = -70 + 150 * between(beat, 0, 1);
      for (const [top, height, draw] of [
        [-80, edge + 80, fresh],
        [edge, 90 - edge, old],
      ] as const) {
        ctx.save();
        ctx.beginPath();
        ctx.rect(-60, top, 120, height);
        ctx.clip();
        draw();
        ctx.restore();
      }
      if (beat <= 0 || beat >= 1.1) return;
      const drops = new Path2D();
      for (let drop = 0; drop < 5; drop += 1) {
        const y = edge - 14 + ((drop * 17) % 23);
        drops.moveTo(-32 + drop * 16, y);
        drops.lineTo(-32 + drop * 16, y + 14);
      }
      neon(ctx, drops, '#6ff5ff', 5);
    },
    tubes: [
      {
        path: 'M66 238C66 154 140 116 232 116C326 116 384 166 394 238C398 284 364 308 320 308H130C90 308 66 280 66 238Z',
        colour: '#5b9dff',
        width: 9,
      },
      { path: 'M72 262C130 246 170 270 214 262C262 252 286 272 330 262', colour: '#bfe0ff', width: 5 },
      {
        path: 'M128 206C132 198 142 198 146 206',
        colour: '#ffffff',
        width: 6,
        act: (ctx, beat) => ctx.translate(0, -10 * swell(beat, -1.8, 0.4)),
      },
      { path: 'M210 246C230 214 262 222 268 246', colour: '#5b9dff', width: 6 },
      { path: 'M170 98C170 60 130 52 126 76M170 98C170 60 210 52 214 76', colour: '#6ff5ff', width: 6, beat: [0, 2] },
      { path: 'M170 98V40M154 52L146 34M186 52L194 34', colour: '#6ff5ff', width: 6, beat: [1, 2] },
    ],
  },
  cherries: {
    board: shape(
      'M240 10L276 48L328 34L344 84L396 92L394 144L442 166L420 214L456 252L418 288L432 338L382 352L374 402L322 398L296 444L250 418L206 448L180 402L128 410L116 358L64 350L76 300L32 270L66 228L40 182L88 156L82 104L134 92L148 40L200 50Z',
    ),
    boardColour: '#3a0f1c',
    rim: '#d8354a',
    digits: { x: 240, y: 270, size: 0.8, colour: '#fff2c0' },
    // Somebody was here first: three bites, and a fresh one is served.
    change(ctx, beat, { old, fresh }) {
      const bites = Math.floor(beat / 0.17 + 0.5);
      if (bites < 4) {
        ctx.save();
        const left = new Path2D();
        left.rect(-80, -90, 160, 180);
        for (const [x, y] of [
          [22, -40],
          [-22, -4],
          [20, 36],
        ].slice(0, Math.max(0, bites)) as [number, number][])
          left.addPath(disc(x, y, 29));
        ctx.clip(left, 'evenodd');
        old();
        ctx.restore();
      }
      const served = between(beat, 0.6, 1.1);
      if (served > 0) at(ctx, 0, 0, () => fresh(served), 0, 0.4 + served * 0.6 + swell(beat, 0.9, 1.4) * 0.14);
    },
    tubes: [
      {
        path: 'M196 250C160 250 148 222 156 200C164 180 190 176 202 190C216 176 240 182 244 204C248 228 228 250 196 250Z',
        colour: '#ff3b4e',
        width: 8,
        act: (ctx, beat) => turnAbout(ctx, 272, 88, Math.sin(beat * 8) * 0.1 * swell(beat, -1.9, 2.2)),
      },
      {
        path: 'M292 240C260 240 250 214 256 194C264 174 286 172 298 184C312 172 334 178 338 198C342 222 322 240 292 240Z',
        colour: '#ff3b4e',
        width: 8,
      },
      { path: 'M202 188C206 140 232 106 272 88C290 120 298 150 298 184', colour: '#4ff08a', width: 6 },
      { path: 'M272 88C300 64 336 76 346 100C318 116 286 110 272 88Z', colour: '#4ff08a', width: 6 },
      { path: 'M168 214C170 204 176 200 182 200M268 206C270 196 276 192 282 192', colour: '#ffb3bb', width: 4 },
    ],
    bulbs: {
      path: 'M240 10L276 48L328 34L344 84L396 92L394 144L442 166L420 214L456 252L418 288L432 338L382 352L374 402L322 398L296 444L250 418L206 448L180 402L128 410L116 358L64 350L76 300L32 270L66 228L40 182L88 156L82 104L134 92L148 40L200 50Z',
      count: 28,
      colour: '#ffe9a0',
    },
  },
};

/** Old tubes dip for a moment; the same moment in every round of four seconds. */
function flicker(now: Moment): number {
  const moment = cycle(now, 4) * 4;
  return moment > 2.9 && moment < 3.2 && Math.floor(moment * 20) % 2 === 0 ? 0.45 : 1;
}

function powerOf(tube: Tube, now: Moment, index: number): number {
  if (!tube.beat) return index === 0 ? flicker(now) : 1;
  const [turn, turns] = tube.beat;
  return Math.floor(cycle(now, turns === 3 ? 2 : 1) * turns) === turn ? 1 : 0.08;
}

/** Where the four numerals of a sign stand. */
const PLACES = [-1.62, -0.62, 0.62, 1.62] as const;

function drawDigit(ctx: Ctx, { digits }: Sign, digit: number, power = 1): void {
  const { size, colour } = digits;
  neon(ctx, moved(numeralLine(digit), -30, -50), colour, 10.5 * Math.max(1, 0.62 / size), power);
}

/** Runs `paint` around the middle of a numeral, in its own measure. */
function atDigit(ctx: Ctx, { digits }: Sign, index: number, paint: () => void): void {
  const { x, y, size } = digits;
  at(ctx, x + (PLACES[index] ?? 0) * 76 * size, y + 50 * size, paint, 0, size);
}

function drawDigits(ctx: Ctx, sign: Sign, now: Moment): void {
  for (const [index, digit] of now.digits.entries()) {
    if (!changeOf(now, index)) atDigit(ctx, sign, index, () => drawDigit(ctx, sign, digit));
  }
  const { x, y, size, colour } = sign.digits;
  const power = now.second % 2 ? 0.4 : 1;
  for (const dot of [0.33, 0.68]) neon(ctx, disc(x, y + 100 * size * dot, 1.6), colour, 6 * size + 2, power);
}

/** How far a numeral and its glow go from their middle. */
const GLOW = 112;

function playChange(stage: Stage, sign: Sign, now: Moment): void {
  const { ctx } = stage;
  const { size } = sign.digits;
  for (const index of now.digits.keys()) {
    const change = changeOf(now, index);
    if (!change) continue;
    // The glow costs the most: a lit picture fades in over the dark tube.
    const draw = (name: 'old' | 'fresh', power = 1) => {
      if (power <= 0) return;
      if (power < 1) drawDigit(ctx, sign, change[name], 0);
      ctx.save();
      ctx.globalAlpha *= power;
      ctx.scale(1 / size, 1 / size);
      stage.part(`${name}${index}`, String(change[name]), GLOW * size, (still) => {
        still.scale(size, size);
        drawDigit(still, sign, change[name]);
      });
      ctx.restore();
    };
    atDigit(ctx, sign, index, () =>
      sign.change(ctx, beatOf(now), { old: (power) => draw('old', power), fresh: (power) => draw('fresh', power) }),
    );
  }
}

function drawBulbs(ctx: Ctx, { path, count, colour }: Bulbs, lit: number): void {
  const rail = document.createElementNS('http://www.w3.org/2000/svg', 'path');
  rail.setAttribute('d', path);
  const long = rail.getTotalLength();
  for (let index = 0; index < count; index += 1) {
    const { x, y } = rail.getPointAtLength(((index + 0.5) / count) * long);
    const on = index % 3 !== lit;
    if (on) fill(ctx, disc(x, y, 12), clear(colour, 0.28));
    fill(ctx, disc(x, y, 6.4), on ? lighter(colour, 0.4) : darker(colour, 0.45));
  }
}

export default createClock({
  id: 'neonSign',
  name: 'Neon sign',
  kind: 'digital',
  fps: 12,
  defaultParams: { sign: 'noodles' },
  paint(stage, now, values) {
    const sign = variantOf(signs, values.sign);
    const beat = beatOf(now);
    const isActing = beat < REST;
    const pattern = sign.tubes.map((tube, index) => powerOf(tube, now, index));
    const hour = lightHour(now.time);
    stage.still('board', String(hour), (ctx) => {
      const light = sunlightAt(hour, moonLight);
      // By day the sun shows the paint of the board, at night the tubes colour it.
      const paint = mix(sign.boardColour, sign.rim, 0.24 * (1 - light.dark));
      sign.behind?.(ctx);
      puffy(ctx, sign.board, paint, 14, 0.4);
      line(ctx, sign.board, lighter(sign.rim, 0.2 * (1 - light.dark)), 5);
      sunlit(ctx, light);
      ctx.save();
      ctx.clip(sign.board);
      ctx.globalAlpha = 0.1 + light.dark * 0.16;
      for (const tube of sign.tubes) {
        ctx.shadowColor = tube.colour;
        ctx.shadowBlur = 60 * unit(ctx);
        line(ctx, shape(tube.path), tube.colour, 16);
      }
      ctx.restore();
    });
    const drawTube = (ctx: Ctx, tube: Tube, power = 1) =>
      neon(ctx, shape(tube.path), tube.colour, tube.width ?? 7, power);
    const drawTubes = (name: string, key: string, takes: (tube: Tube, index: number) => boolean) =>
      stage.still(name, `${key}/${isActing}`, (ctx) => {
        for (const [index, tube] of sign.tubes.entries())
          if (takes(tube, index) && !(isActing && tube.act)) drawTube(ctx, tube, pattern[index]);
      });
    // The first tube flickers, and some take turns: the others are drawn once.
    const isRestless = (tube: Tube, index: number) => index === 0 || tube.beat !== undefined;
    drawTubes('tubes', '', (tube, index) => !isRestless(tube, index));
    drawTubes('restless', pattern.join(), isRestless);
    const digitsKey = `${now.digits.join('')}/${now.second % 2}/${isActing}`;
    stage.still('digits', digitsKey, (ctx) => drawDigits(ctx, sign, now));
    if (isActing) {
      const { ctx } = stage;
      for (const [index, tube] of sign.tubes.entries()) {
        if (!tube.act) continue;
        ctx.save();
        tube.act(ctx, beat);
        stage.still(`tube${index}`, '', (still) => drawTube(still, tube));
        ctx.restore();
      }
      ctx.save();
      ctx.clip(sign.board);
      playChange(stage, sign, now);
      ctx.restore();
    }
    const { bulbs } = sign;
    const lit = Math.floor(cycle(now, 1) * 3);
    if (bulbs) stage.still('bulbs', String(lit), (ctx) => drawBulbs(ctx, bulbs, lit));
    if (sign === signs.cocktail) {
      // The olive runs round the drink once a minute.
      const x = 240 + Math.sin(now.secondHand) * 122;
      const y = 92 - Math.cos(now.secondHand) * 20;
      at(stage.ctx, x, y, () =>
        stage.part('olive', '', 80, (ctx) => {
          neon(ctx, shape('M4 -8L20 -44'), '#ffe08a', 5);
          fill(ctx, disc(0, 0, 17, 14), '#1f4a24');
          neon(ctx, disc(0, 0, 17, 14), '#9dff5c', 6);
          fill(ctx, disc(6, 0, 5), '#ff5d5d');
        }),
      );
    }
  },
});
