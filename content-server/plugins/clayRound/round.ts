export const CENTRE = 240;

export function around(
  count: number,
  radius: number,
  visit: (x: number, y: number, angle: number, index: number) => void,
): void {
  for (let index = 0; index < count; index += 1) {
    const angle = (index / count) * Math.PI * 2;
    visit(CENTRE + Math.sin(angle) * radius, CENTRE - Math.cos(angle) * radius, angle, index);
  }
}
