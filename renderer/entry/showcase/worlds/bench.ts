export const GROUNDS = ['paper', 'night', 'colour', 'desktop'] as const;

/** What a clock is judged under; it stays when another world is chosen. */
export interface Bench {
  readonly ground: (typeof GROUNDS)[number];
  readonly isLarge: boolean;
  readonly isPaused: boolean;
  /** Null: the computer's zone. */
  readonly timeZone: string | null;
  /** Seconds since midnight; null: the time that it is. */
  readonly time: number | null;
}

export const START: Bench = { ground: 'paper', isLarge: false, isPaused: false, timeZone: null, time: null };

export interface BenchProps {
  readonly bench: Bench;
  readonly onChange: (change: Partial<Bench>) => void;
}
