import type { Paint } from './painter';

const KELP = [12, 19, 31, 70, 78, 118, 163, 171, 184];
const CHEST = 139;
/** Seconds from one bubble of the chest to the next. */
const CYCLE = 9;

const sandRow = (x: number, floor: number): number =>
  floor - 6 - Math.round(2.4 * Math.sin(x * 0.05) + Math.sin(x * 0.13));

/** What lies on the ground, as far as the water covers it; the screen turns out to be an aquarium. */
export function paintSeabed(paint: Paint, surface: number, time: number, width: number, floor: number): void {
  const top = surface + 5;
  for (const [index, x] of KELP.entries()) {
    const foot = sandRow(x, floor) + 1;
    const length = 14 + ((index * 11) % 19);
    for (let row = 0; row < length && foot - row > top; row++) {
      const sway = Math.sin(time * 0.9 + row * 0.22 + index) * row * 0.12;
      paint(index % 2 ? '#1f7a68' : '#2a9271', x + sway, foot - row, 2, 1);
      if (row % 5 === 3) paint('#3fae7f', x + sway + (row % 2 ? -2 : 2), foot - row, 2, 1);
    }
  }
  for (let x = 0; x < width; x += 2) {
    const sand = Math.max(top, sandRow(x, floor));
    if (sand >= floor) continue;
    paint('#3c6479', x, sand, 2, floor - sand);
    paint('#6f97a0', x, sand, 2, 1);
  }
  const ground = sandRow(CHEST + 7, floor) + 2;
  if (ground - 16 > top) paintChest(paint, ground, top, time % CYCLE);
}

/** It opens for a moment, and lets out a bubble. */
function paintChest(paint: Paint, ground: number, top: number, age: number): void {
  const isOpen = age < 1.6;
  const lid = ground - (isOpen ? 12 : 9);
  paint('#2b1a14', CHEST - 1, ground - 7, 16, 8);
  paint('#8a5430', CHEST, ground - 6, 14, 6);
  paint('#2b1a14', CHEST - 1, lid - 1, 16, 4);
  paint('#a8693c', CHEST, lid, 14, 2);
  for (const band of [2, 10]) {
    paint('#ffcf3a', CHEST + band, ground - 6, 2, 6);
    paint('#ffcf3a', CHEST + band, lid, 2, 2);
  }
  if (isOpen) {
    paint('#ffe08a', CHEST, ground - 9, 14, 2);
    paint('#3fc1c9', CHEST + 5, ground - 9, 3, 2);
  }
  const y = ground - 10 - age * 22;
  if (y > top) {
    paint('#d5fbf3', CHEST + 6 + 2 * Math.sin(age * 4), y, 3, 3);
    paint('#7fc9cf', CHEST + 7 + 2 * Math.sin(age * 4), y + 1, 1, 1);
  }
}
