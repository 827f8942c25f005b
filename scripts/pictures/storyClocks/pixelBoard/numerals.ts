/** Thick numerals for a clock's face, their bars a third of their width. */
export function isInk(digit: number, across: number, down: number, width: number, height: number): boolean {
  const thick = Math.round(width / 3);
  // Top row of the middle bar: at 9 by 15 the bars are 3 thick, and it fills rows 6 to 8.
  const middle = Math.floor((height - thick) / 2);
  const isCorner = (across === 0 || across === width - 1) && (down === 0 || down === height - 1);
  if (digit === 1) {
    const stem = Math.floor((width - thick) / 2);
    if (down >= height - thick) return across > 0 && across < width - 1;
    return (across >= stem && across < width - stem) || (down > 0 && down <= thick && across > 0 && across < stem);
  }
  if (isCorner) return false;
  if (down < thick || down >= height - thick || across >= width - thick) return true;
  // A 0 keeps just its left bar here. Digits other than 0, 1 and 9 come out as an 8.
  if (down >= middle && down < middle + thick) return digit !== 0 || across < thick;
  return across < thick && !(digit === 9 && down >= middle + thick);
}
