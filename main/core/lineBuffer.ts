/** Puts text that arrives in pieces together to lines. */
export interface LineBuffer {
  /** The lines that are complete now; null when more has come than may wait, and nothing of it counts. */
  add(text: string): readonly string[] | null;
  /** The last line has no end yet. */
  readonly isWithinLine: boolean;
}

export function createLineBuffer(capacity: number): LineBuffer {
  let waiting = '';
  return {
    add(text) {
      const all = waiting + text;
      const isTooMuch = all.length > capacity;
      const lines = isTooMuch ? [] : all.split('\n');
      waiting = lines.pop() ?? '';
      return isTooMuch ? null : lines;
    },
    get isWithinLine() {
      return waiting !== '';
    },
  };
}
