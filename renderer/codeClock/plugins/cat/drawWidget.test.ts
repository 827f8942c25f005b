/*
 * Checks which area each widget layer fills and how the widget's cat moves during an event. A fake
 * canvas records rectangles instead of painting them, so layout can be compared as plain numbers
 * without a browser.
 */
import { expect, test } from 'vitest';
import { drawWidget, widgetCat } from './drawWidget';
import type { WidgetLayer } from './settings';

/** The box around all that a layer paints on a canvas of one pixel for each art pixel. */
function boxOf(layer: Partial<WidgetLayer>): readonly number[] | null {
  const edges: number[][] = [];
  // Left and top are stored negated, so one maximum finds all four edges: the digit at `h1` gives
  // -32, -31, 56, 65.
  const add = (x: number, y: number, width: number, height: number) => edges.push([-x, -y, x + width, y + height]);
  const context = { globalAlpha: 1, globalCompositeOperation: 'source-over', rect: add, fillRect: add };
  const canvas = { ...context, beginPath() {}, fill() {} } as unknown as CanvasRenderingContext2D;
  // These sizes give a scale of 1 without margins for either width.
  drawWidget(canvas, layer.isMedium ? 264 : 172, 124, {
    ...{ layer: 'glyph', slot: undefined, value: undefined, isMedium: false, eventTime: undefined },
    ...layer,
  });
  if (edges.length === 0) return null;
  const [left = 0, top = 0, right = 0, bottom = 0] = [0, 1, 2, 3].map((side) =>
    Math.max(...edges.map((edge) => edge[side] ?? 0)),
  );
  // Subtracting from 0 avoids -0, which `toEqual` tells apart from 0. Adding the negated edge
  // yields width and height.
  return [0 - left, 0 - top, right + left, bottom + top];
}

// In a medium widget digits move right by half of the extra 92 columns: 116 + 46 = 162.
test.each<[Partial<WidgetLayer>, readonly number[] | null]>([
  [{ layer: 'decor' }, [0, 0, 172, 121]],
  [{ layer: 'decor', isMedium: true }, [0, 0, 264, 121]],
  [{ slot: 'h1', value: '8' }, [32, 31, 24, 34]],
  [{ slot: 'm2', value: '0', isMedium: true }, [162, 31, 24, 34]],
  [{ slot: 'c1', value: ':' }, [81, 38, 10, 21]],
  [{ slot: 'c1', value: '8' }, null],
  [{ slot: 'h1', value: '10' }, null],
  [{ slot: 's1', value: '8' }, null],
  [{ layer: 'slot', slot: 'h2' }, [56, 31, 24, 34]],
  [{ layer: 'slot', slot: 'ap' }, null],
])('the layer %o fills %o', (layer, expected) => {
  expect(boxOf(layer)).toEqual(expected);
});

test.each([
  [0, { reach: 0, eyes: 'open', headDY: 0 }],
  [0.6, { reach: 6, eyes: 'squint' }],
  [1.2, { reach: 0, eyes: 'open' }],
  [1.5, { eyes: 'up', headDY: -1 }],
])('%s seconds into an event the cat does its part', (time, expected) => {
  expect(widgetCat(time, 74)).toMatchObject(expected);
});
