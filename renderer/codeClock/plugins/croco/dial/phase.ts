/** A motion in seconds that changes speed without a jump; paused, its speed is 0. */
export interface Phase {
  readonly reached: number;
  /** When it was reached, in milliseconds. */
  readonly at: number;
  readonly speed: number;
}

export const phaseAt = ({ reached, at, speed }: Phase, now: number): number => reached + ((now - at) / 1000) * speed;

export const changeSpeed = (phase: Phase, now: number, speed: number): Phase => ({
  reached: phaseAt(phase, now),
  at: now,
  speed,
});
