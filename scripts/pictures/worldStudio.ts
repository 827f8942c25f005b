// These functions run inside the page: each must find all it needs in its arguments and in the page itself.

/** What they keep in the page between calls. */
interface Studio {
  now: number;
  frames: FrameRequestCallback[];
  instance?: { dispose(): void };
}

/** From here on the page's time stands at 10:08:36 and moves only when a frame is taken. */
export function stopClock(): void {
  const start = new Date(2025, 4, 14, 10, 8, 36).getTime();
  const studio: Studio = { now: 0, frames: [] };
  const RealDate = Date;
  class StudioDate extends RealDate {
    constructor(...parts: [] | [number]) {
      super(...((parts.length ? parts : [start + studio.now]) as [number]));
    }
    static override now(): number {
      return start + studio.now;
    }
  }
  Object.assign(globalThis, {
    studio,
    Date: StudioDate,
    requestAnimationFrame: (callback: FrameRequestCallback) => studio.frames.push(callback),
    cancelAnimationFrame: () => {},
  });
  performance.now = () => studio.now;
}

export async function mountWorld(order: { source: string; params: unknown; size: number }): Promise<void> {
  const { studio } = globalThis as unknown as { studio: Studio };
  studio.instance?.dispose();
  studio.frames = [];
  studio.now = 0;
  const address = URL.createObjectURL(new Blob([order.source], { type: 'text/javascript' }));
  const { animation } = (await import(address)).default;
  const root = document.createElement('div');
  root.style.cssText = `width:${order.size}px;height:${order.size}px`;
  document.body.replaceChildren(root);
  const instance = animation.mount(root, { ...animation.defaultParams, ...(order.params as object) });
  studio.instance = instance;
  instance.resize(order.size, order.size);
  instance.setPaused(false);
  // Fonts come as data; the face draws once they are there.
  await document.fonts.ready;
  // Pictures that a plugin carries with it take a moment to decode.
  for (let tries = 0; tries < 60; tries += 1) {
    await new Promise((resolve) => setTimeout(resolve, 60));
    for (const callback of studio.frames.splice(0)) callback(studio.now);
    const canvas = document.querySelector('canvas');
    const pixels = canvas?.getContext('2d')?.getImageData(0, 0, canvas.width, canvas.height).data;
    if (pixels?.some((value) => value !== 0)) return;
  }
}

/**
 * Moves the clock on to a time of day, in seconds since midnight, and returns the picture's address. A time that is over
 * comes again a day later: no clock runs backwards.
 */
export async function moveClock(time: number): Promise<string> {
  const { studio } = globalThis as unknown as { studio: Studio };
  const day = 86_400_000;
  const start = ((10 * 60 + 8) * 60 + 36) * 1000;
  const away = time * 1000 - start;
  const end = away + Math.max(0, Math.ceil((studio.now + 1000 - away) / day)) * day;
  // The second before plays too: some things take their way from where they were.
  for (let back = 15; back >= 0; back -= 1) {
    studio.now = end - (back / 15) * 1000;
    for (const callback of studio.frames.splice(0)) callback(studio.now);
  }
  return document.querySelector('canvas')?.toDataURL() ?? '';
}

/** Lets the world play on to this frame of its film. */
export function playTo({ frame: last, rate }: { readonly frame: number; readonly rate: number }): void {
  const { studio } = globalThis as unknown as { studio: Studio };
  for (let frame = 0; frame <= last; frame += 1) {
    studio.now = (frame / rate) * 1000;
    for (const callback of studio.frames.splice(0)) callback(studio.now);
  }
}

/** The poster as WebP in base64, as good as its size allows. */
export async function takePoster(limit: number): Promise<string> {
  const picture = document.querySelector('canvas');
  const context = picture?.getContext('2d');
  if (!picture || !context) throw new Error('The world has no canvas');
  const { width, height } = picture;
  const copy = document.createElement('canvas');
  copy.width = width;
  copy.height = height;
  let poster: Blob | null = null;
  // Soft shadows cost the most, since WebP keeps transparency exactly. Fewer steps of it are the last resort:
  // a wide glow would show them as rings.
  for (const [step, quality, enough] of [
    [5, 0.88, limit],
    [5, 0.8, limit],
    [5, 0.74, limit * 1.8],
    [15, 0.74, 0],
  ] as const) {
    const image = context.getImageData(0, 0, width, height);
    const { data } = image;
    for (let index = 3; index < data.length; index += 4) data[index] = Math.round((data[index] ?? 0) / step) * step;
    copy.getContext('2d')?.putImageData(image, 0, 0);
    poster = await new Promise<Blob | null>((resolve) => copy.toBlob(resolve, 'image/webp', quality));
    if (poster && poster.size <= enough) break;
  }
  if (!poster) throw new Error('The poster could not be written');
  const reader = new FileReader();
  reader.readAsDataURL(poster);
  await new Promise((resolve) => reader.addEventListener('load', resolve));
  return String(reader.result).split(',')[1] ?? '';
}

interface FilmOrder {
  readonly frames: number;
  readonly rate: number;
  readonly fade: number;
  /** Edges of the clips. */
  readonly sizes: readonly number[];
}

/**
 * Plays the world frame by frame and encodes its clips. Each ends by fading into what came before its first frame:
 * hands go on meanwhile, and not all that moves repeats in time.
 */
export async function film(order: FilmOrder) {
  const { studio } = globalThis as unknown as { studio: Studio };
  const canvas = document.querySelector('canvas');
  const context = canvas?.getContext('2d');
  if (!canvas || !context) throw new Error('The world has no canvas');
  const { width } = canvas;
  const around = spreadColours();
  const pixels: Uint8ClampedArray<ArrayBuffer>[] = [];
  for (let frame = 0; frame < order.fade + order.frames; frame += 1) {
    studio.now = (frame / order.rate) * 1000;
    for (const callback of studio.frames.splice(0)) callback(studio.now);
    const { data } = context.getImageData(0, 0, width, width);
    // Clear pixels take the colours around them: the encoder blurs edges, and black would show there as a rim.
    for (let index = 0; index < data.length; index += 4) {
      if ((data[index + 3] ?? 0) > 8) continue;
      for (let part = 0; part < 3; part += 1) data[index + part] = around[index + part] ?? 0;
      data[index + 3] = 0;
    }
    pixels.push(data);
  }
  const before = pixels.splice(0, order.fade);
  for (const [index, earlier] of before.entries()) {
    const late = pixels[order.frames - order.fade + index];
    const share = (index + 1) / (order.fade + 1);
    if (late) for (let at = 0; at < late.length; at += 1) late[at] = mix(late[at], earlier[at], share);
  }
  const clips = [];
  for (const size of order.sizes) {
    const colours = pixels.map((data) => scaled(data, size, (index, part) => data[index + part] ?? 0));
    const alphas = pixels.map((data) => scaled(data, size, (index) => data[index + 3] ?? 0));
    const colour = await encode(colours, size, 'RGBX', 160);
    // Coarser, it would leave faint strokes where nothing is.
    const alpha = await encode(alphas.map(asLuma), size, 'I420', 110);
    clips.push({ size, frames: colour.map((bytes, index) => ({ colour: bytes, alpha: alpha[index] ?? '' })) });
  }
  return clips;

  function mix(from = 0, to = 0, share = 0): number {
    return from + (to - from) * share;
  }

  /** One opaque picture of the clip's size, made of what `read` finds in the frame. */
  function scaled(data: Uint8ClampedArray, size: number, read: (index: number, part: number) => number) {
    const whole = new OffscreenCanvas(width, width);
    const opaque = new ImageData(width, width);
    for (let index = 0; index < data.length; index += 4) {
      for (let part = 0; part < 3; part += 1) opaque.data[index + part] = read(index, part);
      opaque.data[index + 3] = 255;
    }
    whole.getContext('2d')?.putImageData(opaque, 0, 0);
    if (size === width) return opaque.data;
    const small = new OffscreenCanvas(size, size).getContext('2d');
    if (!small) throw new Error('The clip has no surface');
    small.imageSmoothingQuality = 'high';
    small.drawImage(whole, 0, 0, size, size);
    return small.getImageData(0, 0, size, size).data;
  }

  /** Transparency travels as the brightness of a picture of its own. */
  function asLuma(data: Uint8ClampedArray): Uint8ClampedArray<ArrayBuffer> {
    const count = data.length / 4;
    const planes = new Uint8ClampedArray(count * 1.5).fill(128);
    for (let index = 0; index < count; index += 1) planes[index] = data[index * 4] ?? 0;
    return planes;
  }

  /** Each picture as VP9 in base64; only the first stands for itself. `quantizer`: what it may leave out, 0 to 255. */
  async function encode(
    pictures: readonly Uint8ClampedArray<ArrayBuffer>[],
    size: number,
    format: 'RGBX' | 'I420',
    quantizer: number,
  ): Promise<string[]> {
    const chunks: string[] = [];
    const encoder = new VideoEncoder({
      output(chunk) {
        const bytes = new Uint8Array(chunk.byteLength);
        chunk.copyTo(bytes);
        chunks.push(btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join('')));
      },
      error(fault) {
        throw fault;
      },
    });
    encoder.configure({
      codec: 'vp09.00.30.08',
      width: size,
      height: size,
      latencyMode: 'quality',
      framerate: order.rate,
      bitrateMode: 'quantizer',
    });
    for (const [index, picture] of pictures.entries()) {
      const timestamp = (index * 1_000_000) / order.rate;
      const frame = new VideoFrame(picture, { format, codedWidth: size, codedHeight: size, timestamp });
      const options = { keyFrame: index === 0, vp9: { quantizer } };
      encoder.encode(frame, options);
      frame.close();
    }
    await encoder.flush();
    encoder.close();
    return chunks;
  }

  /** The picture's colours as an opaque haze over the whole frame. */
  function spreadColours(): Uint8ClampedArray {
    const haze = document.createElement('canvas');
    haze.width = width;
    haze.height = width;
    const ctx = haze.getContext('2d');
    if (!ctx || !canvas) throw new Error('The frame has no surroundings');
    ctx.globalCompositeOperation = 'destination-over';
    for (const size of [24, 12, 6, 3, 1]) {
      const small = document.createElement('canvas');
      small.width = size;
      small.height = size;
      small.getContext('2d')?.drawImage(canvas, 0, 0, size, size);
      // Drawn over and over, half-clear colours become solid.
      for (let coat = 0; coat < 12; coat += 1) ctx.drawImage(small, 0, 0, width, width);
    }
    return ctx.getImageData(0, 0, width, width).data;
  }
}
