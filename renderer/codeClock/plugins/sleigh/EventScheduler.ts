export interface SceneEvent {
  readonly start: number;
  /** 0 to 1, drawn with the event: what makes it different from the last one. */
  readonly value: number;
}

interface Track {
  state: number;
  readonly events: SceneEvent[];
}

function hashName(name: string, seed: number): number {
  let hash = seed;
  for (const character of name) hash = Math.imul(hash ^ character.charCodeAt(0), 16777619) >>> 0;
  return hash;
}

function draw(track: Track): number {
  track.state = (track.state + 0x6d2b79f5) >>> 0;
  let x = track.state;
  x = Math.imul(x ^ (x >>> 15), x | 1);
  x ^= x + Math.imul(x ^ (x >>> 7), x | 61);
  return ((x ^ (x >>> 14)) >>> 0) / 2 ** 32;
}

/** Small events at random moments, the same ones for the same seed. */
export class EventScheduler {
  private readonly tracks = new Map<string, Track>();

  constructor(private readonly seed: number) {}

  /** The latest event of a track at the moment `now`, with `minGap` to `maxGap` milliseconds between two of them. */
  latest(name: string, now: number, minGap: number, maxGap: number): SceneEvent | null {
    let track = this.tracks.get(name);
    if (!track) {
      track = { state: hashName(name, this.seed), events: [] };
      this.tracks.set(name, track);
    }
    const { events } = track;
    for (let last = events.at(-1); !last || last.start <= now; last = events.at(-1)) {
      const start = (last?.start ?? 0) + minGap + draw(track) * (maxGap - minGap);
      events.push({ start, value: draw(track) });
    }
    while (events.length > 2 && (events[1]?.start ?? now) <= now) events.shift();
    return events.findLast(({ start }) => start <= now) ?? null;
  }

  clear(): void {
    this.tracks.clear();
  }
}
