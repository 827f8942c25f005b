import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { projectRoot } from './project';

const RATE = 44_100;

/** A small part that rings: its pitch in Hz, how loud beside the others, and the milliseconds until a third is left. */
type Part = readonly [pitch: number, level: number, decay: number];

interface Knock {
  /** Milliseconds after the start. */
  readonly at: number;
  readonly level: number;
  readonly parts: readonly Part[];
}

interface Tick {
  readonly length: number;
  /** Of the loudest sample, in dB below full scale: a clock is heard between two thoughts, not over them. */
  readonly peak: number;
  readonly knocks: readonly Knock[];
}

/** The case, the plate and the wheels. Pitches in no simple ratio, and none that lasts: a click, never a note. */
const WHEEL: readonly Part[] = [
  [430, 0.16, 4.5],
  [1130, 0.32, 3],
  [1870, 0.65, 2.2],
  [2790, 1, 1.6],
  [4310, 0.85, 1.1],
  [6230, 0.4, 0.7],
];

/** The pallet's jewels: smaller, higher, sooner over. */
const JEWEL: readonly Part[] = [
  [1490, 0.3, 2.2],
  [2570, 0.7, 1.6],
  [3910, 1, 1.2],
  [5630, 0.7, 0.8],
  [7870, 0.3, 0.5],
];

const lower = (parts: readonly Part[], by: number): readonly Part[] =>
  parts.map(([pitch, level, decay]) => [pitch / by, level, decay * by]);

const TICKS: Readonly<Record<string, Tick>> = {
  pointer: {
    length: 60,
    peak: -13,
    knocks: [
      { at: 1, level: 1, parts: WHEEL },
      // The hand swings back against its wheel.
      { at: 10, level: 0.22, parts: JEWEL },
    ],
  },
  dida: {
    length: 80,
    peak: -17,
    knocks: [
      { at: 1, level: 0.7, parts: JEWEL },
      { at: 33, level: 1, parts: lower(JEWEL, 1.19) },
    ],
  },
};

/** What the walls of a small room give back: milliseconds later, and how much of it. */
const ECHOES = [
  [4.7, 0.16],
  [8.3, 0.11],
  [13.9, 0.07],
  [21.1, 0.04],
] as const;

/** Metal gives way before it rings; without this every click would begin with a crackle. */
const RISE = 0.25;

function knockAt(time: number, { parts }: Knock): number {
  if (time <= 0) return 0;
  const rise = 1 - Math.exp(-((time / RISE) ** 2));
  const ring = ([pitch, level, decay]: Part) =>
    level * Math.exp(-time / decay) * Math.sin((2 * Math.PI * pitch * time) / 1000);
  return rise * parts.reduce((sum, part) => sum + ring(part), 0);
}

function soundAt(time: number, { knocks }: Tick): number {
  const dry = (moment: number) =>
    knocks.reduce((sum, knock) => sum + knock.level * knockAt(moment - knock.at, knock), 0);
  return ECHOES.reduce((sum, [delay, share]) => sum + share * dry(time - delay), dry(time));
}

function render(tick: Tick): Int16Array {
  const wave = Array.from({ length: Math.round((tick.length / 1000) * RATE) }, (_, index) =>
    soundAt((index / RATE) * 1000, tick),
  );
  const loudest = Math.max(...wave.map(Math.abs));
  const scale = (32_767 * 10 ** (tick.peak / 20)) / loudest;
  return Int16Array.from(wave, (value) => Math.round(value * scale));
}

/** One channel of 16 bits. */
function packWave(samples: Int16Array): Buffer {
  const head = Buffer.alloc(44);
  head.write('RIFF', 0);
  head.writeUInt32LE(36 + samples.byteLength, 4);
  head.write('WAVEfmt ', 8);
  head.writeUInt32LE(16, 16);
  head.writeUInt16LE(1, 20);
  head.writeUInt16LE(1, 22);
  head.writeUInt32LE(RATE, 24);
  head.writeUInt32LE(RATE * 2, 28);
  head.writeUInt16LE(2, 32);
  head.writeUInt16LE(16, 34);
  head.write('data', 36);
  head.writeUInt32LE(samples.byteLength, 40);
  return Buffer.concat([head, Buffer.from(samples.buffer)]);
}

/** Makes the ticks of the desk clocks where pages import them, or in the folder that is given. */
export async function run([folder = join(projectRoot, 'renderer/deskClocks/sound')]: readonly string[]): Promise<void> {
  mkdirSync(folder, { recursive: true });
  for (const [name, tick] of Object.entries(TICKS)) writeFileSync(join(folder, `${name}.wav`), packWave(render(tick)));
}
