const known = new Map<string, boolean>();

/** Whether a colour may let the background through; colours that can't be judged by their text count as such. */
export function isTranslucentColor(colour: string): boolean {
  let answer = known.get(colour);
  if (answer === undefined) {
    answer = judge(colour.trim().toLowerCase());
    known.set(colour, answer);
  }
  return answer;
}

function judge(colour: string): boolean {
  if (colour.startsWith('#')) return colour.length === 5 || colour.length === 9;
  const inside = /^(?:rgb|hsl)a?\(([^()]*)\)$/.exec(colour)?.[1];
  if (inside === undefined) return true;
  const alpha = inside.split(/[\s,/]+/).filter(Boolean)[3];
  if (alpha === undefined) return false;
  return alpha.endsWith('%') ? Number.parseFloat(alpha) < 100 : Number(alpha) < 1;
}
