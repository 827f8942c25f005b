import type { StoryClock } from './StoryClock';

declare global {
  /** The page in which a story clock is drawn, for the script that films it. */
  var storyStage: ReturnType<typeof createStage>;
}

const UNITS = 1000;
/** How far a figure's colour reaches beyond its edge, where the film's compression blurs it. */
const BLEED = 6;

const contextOf = (canvas: HTMLCanvasElement): CanvasRenderingContext2D => {
  const context = canvas.getContext('2d', { willReadFrequently: true });
  if (!context) throw new Error('This canvas draws nothing.');
  return context;
};

function canvasOf(width: number, height: number): HTMLCanvasElement {
  return Object.assign(document.createElement('canvas'), { width, height });
}

export function createStage(clocks: readonly StoryClock[]) {
  const clockOf = (id: string): StoryClock => {
    const clock = clocks.find((candidate) => candidate.id === id);
    if (!clock) throw new Error(`No story clock is called ${id}.`);
    return clock;
  };

  function drawn(id: string, part: 'loop' | 'intro', second: number, size = clockOf(id).size): HTMLCanvasElement {
    const clock = clockOf(id);
    const canvas = canvasOf(size, size);
    const context = contextOf(canvas);
    context.scale(size / UNITS, size / UNITS);
    (part === 'intro' && clock.intro ? clock.intro : clock).draw(context, second);
    return canvas;
  }

  /** The figure's colours without its transparency, and a little of them all around. */
  function opaque(canvas: HTMLCanvasElement): HTMLCanvasElement {
    const result = canvasOf(canvas.width, canvas.height);
    const context = contextOf(result);
    for (const reach of [BLEED, BLEED / 2, 1.5]) {
      for (let turn = 0; turn < 8; turn += 1) {
        const angle = (turn * Math.PI) / 4;
        context.drawImage(canvas, Math.cos(angle) * reach, Math.sin(angle) * reach);
      }
    }
    // Many times over itself: half-transparent edges take their full colour.
    for (let layer = 0; layer < 6; layer += 1) context.drawImage(canvas, 0, 0);
    return result;
  }

  function alphaOf(canvas: HTMLCanvasElement): ImageData {
    const picture = contextOf(canvas).getImageData(0, 0, canvas.width, canvas.height);
    for (let at = 0; at < picture.data.length; at += 4) {
      picture.data.fill(picture.data[at + 3] ?? 0, at, at + 3);
      picture.data[at + 3] = 255;
    }
    return picture;
  }

  return {
    ids: clocks.map(({ id }) => id),
    lengths: (id: string) => ({ loop: clockOf(id).length, intro: clockOf(id).intro?.length ?? 0 }),
    size: (id: string) => clockOf(id).size,

    /** One frame of a film: with `isStacked`, the colours on top and the alpha in grey below. */
    frame(id: string, part: 'loop' | 'intro', second: number, isStacked: boolean): ImageData {
      const picture = drawn(id, part, second);
      const { width, height } = picture;
      const whole = canvasOf(width, isStacked ? 2 * height : height);
      const context = contextOf(whole);
      context.drawImage(opaque(picture), 0, 0);
      if (isStacked) context.putImageData(alphaOf(picture), 0, height);
      return context.getImageData(0, 0, whole.width, whole.height);
    },

    picture: (id: string, part: 'loop' | 'intro', second: number, type: string, quality?: number): string =>
      drawn(id, part, second).toDataURL(type, quality),

    /** The outline of a clock whose films carry no alpha of their own. */
    mask(id: string, part: 'loop' | 'intro'): string {
      const picture = drawn(id, part, 0);
      const context = contextOf(picture);
      context.resetTransform();
      context.globalCompositeOperation = 'source-in';
      context.fillStyle = '#fff';
      context.fillRect(0, 0, picture.width, picture.height);
      return picture.toDataURL('image/png');
    },

    /** Left, top, right and bottom of what can be seen on a poster, as shares of it. */
    async box(address: string): Promise<readonly number[]> {
      const poster = await createImageBitmap(await (await fetch(address)).blob());
      const { width, height } = poster;
      const context = contextOf(canvasOf(width, height));
      context.drawImage(poster, 0, 0);
      const { data } = context.getImageData(0, 0, width, height);
      let [left, top, right, bottom] = [width, height, 0, 0];
      for (let y = 0; y < height; y += 1) {
        for (let x = 0; x < width; x += 1) {
          if ((data[4 * (y * width + x) + 3] ?? 0) < 8) continue;
          [left, top] = [Math.min(left, x), Math.min(top, y)];
          [right, bottom] = [Math.max(right, x + 1), Math.max(bottom, y + 1)];
        }
      }
      return [left / width, top / height, right / width, bottom / height].map((share) => Math.round(share * 1e4) / 1e4);
    },

    /** Pictures of single moments beside each other, on light and dark ground. */
    sheet(id: string, part: 'loop' | 'intro', seconds: readonly number[], edge: number): string {
      const columns = Math.min(5, seconds.length);
      const whole = canvasOf(columns * edge, Math.ceil(seconds.length / columns) * (edge + 16));
      const context = contextOf(whole);
      context.font = '13px monospace';
      for (const [index, second] of seconds.entries()) {
        const [x, y] = [(index % columns) * edge, Math.floor(index / columns) * (edge + 16)];
        context.fillStyle = index % 2 ? '#25252b' : '#f1ede6';
        context.fillRect(x, y, edge, edge + 16);
        context.drawImage(drawn(id, part, second, edge), x, y + 16);
        context.fillStyle = index % 2 ? '#fff' : '#000';
        context.fillText(`${part} ${second.toFixed(2)} s`, x + 4, y + 12);
      }
      return whole.toDataURL('image/png');
    },
  };
}
