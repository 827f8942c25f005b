/** The rim of a crown about (0, 0): round ridges side by side, so that it reads as something for fingers, not a cog. */
export function knurl(ridges: number, radius: number): string {
  const point = (step: number): string => {
    const angle = (step / ridges) * 2 * Math.PI;
    return `${(radius * Math.sin(angle)).toFixed(2)} ${(-radius * Math.cos(angle)).toFixed(2)}`;
  };
  const bulge = ((1.03 * Math.PI * radius) / ridges).toFixed(2);
  const arcs = Array.from({ length: ridges }, (_, step) => `A${bulge} ${bulge} 0 0 1 ${point(step + 1)}`);
  return `M${point(0)}${arcs.join('')}Z`;
}
