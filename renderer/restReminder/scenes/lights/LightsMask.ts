/*
 * Decides for each pixel whether it is night, and puts the result on the scene. render has
 * LightsNight repaint the shared sky layer in full, carve cuts the day pixels out of it by asking
 * present, and the layer then goes onto the visible canvas. The repaint has to come first, since
 * carving destroys what the layer held.
 */
import { SCENE_HEIGHT, SCENE_WIDTH } from '../../scene/RestScene';
import { clamp } from '../easing';
import { bayer } from './bayer';
import { LightsNight } from './LightsNight';
import { LAMP_COUNT, LAST_LAMP, LightsRoute } from './LightsRoute';
import type { LightsConcept } from './lights';

const CELL = { width: 48, height: 40 };

const { lamp, passed } = LightsRoute;

/** How dark the lamps that are out leave a pixel, 0 to 1. */
function level({ state: { cover } }: LightsConcept, x: number, y: number): number {
  if (cover >= LAST_LAMP) return 1;
  const row = Math.floor(y / CELL.height);
  const column = Math.floor(x / CELL.width);
  // The middle row counts from right to left, as lamp does in LightsRoute: the pixel (10, 50) has
  // row 1 and column 0, so its index is 7.
  const index = 4 * row + (row === 1 ? 3 - column : column);
  const since = passed(cover, index);
  if (since < 0.64) return 0;
  if (since >= 1) return 1;
  const { x: lampX, y: lampY } = lamp(index);
  const top = row * CELL.height;
  const distance = Math.max(
    Math.abs(x - lampX) / (CELL.width / 2),
    Math.abs(y - lampY) / Math.max(lampY - top, top + CELL.height - lampY),
  );
  // The lamp's own spot darkens first, and the farthest edge is full just as since reaches 1. At
  // since 0.82 the lamp has 0.9, a pixel at distance 1 has 0.1.
  return clamp((1.8 * (since - 0.64)) / 0.36 - 0.8 * distance);
}

function present(concept: LightsConcept, x: number, y: number): boolean {
  const { dawn, quick } = concept.state;
  let night = level(concept, x, y);
  if (dawn > 0) night *= clamp((SCENE_HEIGHT * (1 - dawn) - y + 9) / 9);
  if (quick > 0) night = Math.max(0, night - quick / 0.86);
  return night * 16 > bayer(x, y);
}

/** Takes out the pixels that aren't night yet, or no longer. */
function carve(concept: LightsConcept, left: number, top: number, width: number, height: number): void {
  const { skyContext } = concept.state;
  const image = skyContext.getImageData(left, top, width, height);
  for (let y = 0, alpha = 3; y < height; y++) {
    for (let x = 0; x < width; x++, alpha += 4) if (!present(concept, left + x, top + y)) image.data[alpha] = 0;
  }
  skyContext.putImageData(image, left, top);
}

/** Draws the night where it has fallen. Reading pixels back is slow: it is done only where night and day mix. */
function render(ctx: CanvasRenderingContext2D, concept: LightsConcept): void {
  const { cover, dawn, quick, sky, skyContext } = concept.state;
  LightsNight.render(skyContext, concept);
  if (quick > 0) {
    carve(concept, 0, 0, SCENE_WIDTH, SCENE_HEIGHT);
  } else if (dawn > 0) {
    const edge = Math.floor(SCENE_HEIGHT * (1 - dawn));
    // The fade spans nine rows, and the tenth covers a fractional edge. With dawn at 0.5 and 120
    // rows, rows 60 to 69 are carved and those below are cleared.
    carve(concept, 0, edge, SCENE_WIDTH, 10);
    skyContext.clearRect(0, edge + 10, SCENE_WIDTH, SCENE_HEIGHT);
  } else if (cover < LAST_LAMP) {
    for (let index = 0; index < LAMP_COUNT; index++) {
      const { row, column } = lamp(index);
      const cell = [column * CELL.width, row * CELL.height, CELL.width, CELL.height] as const;
      const since = passed(cover, index);
      if (since < 0.64) skyContext.clearRect(...cell);
      else if (since < 1) carve(concept, ...cell);
    }
  }
  ctx.drawImage(sky, 0, 0);
}

/** Night spreads from each lamp that goes out. */
export const LightsMask = { bayer, level, present, render };
