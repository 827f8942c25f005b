/** The memory that a canvas's frames pass through. */
const buffers = new WeakMap<HTMLCanvasElement, Uint8ClampedArray<ArrayBuffer>>();

/**
 * Draws a frame that holds its colours above and its alpha below, by the processor alone: without a graphics card that is
 * a hundred times faster than asking an emulated one.
 */
export async function clearPlainly(video: HTMLVideoElement, context: CanvasRenderingContext2D): Promise<void> {
  const { canvas } = context;
  const frame = new VideoFrame(video, { timestamp: 0 });
  const width = frame.visibleRect?.width ?? 0;
  const height = Math.floor((frame.visibleRect?.height ?? 0) / 2);
  const half = 4 * width * height;
  let pixels = buffers.get(canvas);
  if (pixels?.length !== 2 * half) {
    pixels = new Uint8ClampedArray(2 * half);
    buffers.set(canvas, pixels);
  }
  try {
    await frame.copyTo(pixels, { format: 'RGBA' });
  } finally {
    frame.close();
  }
  for (let at = 0; at < half; at += 4) pixels[at + 3] = pixels[half + at] ?? 0;
  if (canvas.width !== width) canvas.width = width;
  if (canvas.height !== height) canvas.height = height;
  context.putImageData(new ImageData(pixels.subarray(0, half), width, height), 0, 0);
}
