// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest';
import { stageLayout } from '../../app/motion/stageLayout';
import { cleanUp, render } from '../../app/motion/testing/render';
import { stageDate } from './stageDate';
import { STAGE_H, STAGE_W, stageGeometry } from './stageGeometry';
import { useStageTitleFit } from './useStageTitleFit';

afterEach(cleanUp);

it.each([
  [1280, 748, { cx: 668, cy: 400, shift: 0, railLeft: 1000 }],
  [1600, 748, { cx: 828, cy: 400, shift: 160, railLeft: 1320 }],
  [1280, 900, { cx: 668, cy: 552, shift: 0, railLeft: 1000 }],
  [1024, 598.4, { cx: 668, cy: 400, shift: 0, railLeft: 1000 }],
])('in a box of %i x %f the dial stands at %o', (boxWidth, boxHeight, expected) => {
  const design = { width: STAGE_W, height: STAGE_H, stretch: true, stretchWidth: true };
  const { width, drop } = stageLayout(design, boxWidth, boxHeight);
  const { cx, cy, shift, railLeft } = stageGeometry(width, drop);
  expect([cx, cy, shift, railLeft].map(Math.round)).toEqual(Object.values(expected));
});

it.each([
  ['en', 'MON · DEC 21'],
  ['zh-Hans', '12月21日 周一'],
])('writes the date in %s as %s', (language, text) => {
  expect(stageDate(new Date(2026, 11, 21), language)).toBe(text);
});

function Title({ language }: { readonly language: string }) {
  return <h1 ref={useStageTitleFit<HTMLHeadingElement>(language, '', '', 320)}>Title</h1>;
}

it.each([
  // Width of the title at 1 px.
  ['en', 2, 126, 1],
  ['en', 3, 106, 8],
  ['zh-Hans', 2, 112, 1],
  ['zh-Hans', 3, 106, 8],
  ['en', 400, 1, 8],
])('in %s a title %f times as wide as high is set in %i px', (language, width, size, mostTests) => {
  const measured = vi.spyOn(HTMLElement.prototype, 'offsetWidth', 'get').mockImplementation(function (
    this: HTMLElement,
  ) {
    return Number.parseInt(this.style.fontSize, 10) * width;
  });
  const { container } = render(<Title language={language} />);
  expect(container.querySelector('h1')?.style.fontSize).toBe(`${size}px`);
  expect(measured.mock.calls.length).toBeLessThanOrEqual(mostTests);
});
