// @vitest-environment happy-dom
import { expect, it } from 'vitest';
import { fadePreviousButton } from './fadePreviousButton';

// Without a zoom the rectangle is taken as it is; with 2 each number is halved, as 120 to 60 and
// 52 to 26.
it.each([
  [undefined, ['120px', '80px', '200px', '52px']],
  [2, ['60px', '40px', '100px', '26px']],
])('lies exactly over the button on a page with the zoom %s', (currentCSSZoom, expected) => {
  document.body.innerHTML = '<div class="bq-route-layer"><i></i><button data-desk-place-button></button></div>';
  // The elements come in the order of the document, whatever the order in the selector.
  const [layer, node, button] = document.querySelectorAll<HTMLElement>('div, i, button');
  if (!layer || !node || !button) throw new Error('no page');
  button.getBoundingClientRect = () => new DOMRect(120, 80, 200, 52);
  Object.defineProperty(button, 'currentCSSZoom', { value: currentCSSZoom });
  // This fade never finishes by itself, so the copy stays until `stop` removes it.
  HTMLElement.prototype.animate = () => ({ cancel() {} }) as Animation;
  const stop = fadePreviousButton(node);
  const { left, top, width, height } = (button.nextElementSibling as HTMLElement).style;
  expect([left, top, width, height]).toEqual(expected);
  stop?.();
  expect(button.nextElementSibling).toBeNull();
});
