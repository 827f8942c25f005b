/** Makes the sheets' magenta transparent, in place. What is as red as blue and less green belongs to the backdrop. */
export function removeFishBackdrop(pixels: Uint8ClampedArray): void {
  for (let at = 0; at < pixels.length; at += 4) {
    const [red = 0, green = 0, blue = 0, alpha = 0] = [pixels[at], pixels[at + 1], pixels[at + 2], pixels[at + 3]];
    const key = Math.min(red, blue) - green;
    if (key <= 30) continue;
    pixels[at] = Math.min(red, green + 60);
    pixels[at + 2] = Math.min(blue, green + 15);
    pixels[at + 3] = Math.round(alpha * Math.max(0, (180 - key) / 150));
  }
}
