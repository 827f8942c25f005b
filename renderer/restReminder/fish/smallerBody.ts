const halves = new WeakMap<ImageBitmap, ImageBitmap>();

function halfOf(body: ImageBitmap): ImageBitmap {
  const known = halves.get(body);
  if (known) return known;
  const canvas = new OffscreenCanvas(Math.ceil(body.width / 2), Math.ceil(body.height / 2));
  canvas.getContext('2d')?.drawImage(body, 0, 0, canvas.width, canvas.height);
  const half = canvas.transferToImageBitmap();
  halves.set(body, half);
  return half;
}

/** The body in the size next above the one it is drawn in: made much smaller at once, fine patterns flicker. */
export function smallerBody(body: ImageBitmap, scale: number): ImageBitmap {
  return scale > 0.5 || body.width < 2 ? body : smallerBody(halfOf(body), scale * 2);
}
