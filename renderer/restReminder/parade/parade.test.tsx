// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { allFish } from '../../../shared/restReminder/flySettings';
import { cleanUp, render } from '../../app/motion/testing/render';
import { speakInKeys } from '../../app/testing/desktop';
import { dockMagnification, dockScale } from './dockMagnification';
import { FishParade } from './FishParade';

beforeAll(speakInKeys);
afterEach(cleanUp);

const WIDTH = 44;
const SPACING = 49;
/**
 * Middles from 22 to 855; at rest, 5 pixels lie between neighbours.
 */
const centres = Array.from({ length: 18 }, (_, index) => WIDTH / 2 + index * SPACING);

test('icons swell under the pointer and never touch', () => {
  // Covers the row from its left edge almost to its right one at 877, on icons as well as in the
  // gaps.
  for (let x = 0; x < 880; x += 7) {
    const { icons, activeIndex } = dockMagnification(centres, x, WIDTH, SPACING);
    // The icon nearest to the pointer must also be the largest.
    expect(Math.max(...icons.map(({ scale }) => scale))).toBe(icons[activeIndex]?.scale);
    for (const [index, { scale, shift }] of icons.entries()) {
      const next = icons[index + 1];
      if (!next) continue;
      // The distance between the moved centres less half of each drawn width. At rest that is 49 -
      // 44 = 5.
      const gap = SPACING + next.shift - shift - (WIDTH * (scale + next.scale)) / 2;
      expect(gap).toBeGreaterThan(0);
    }
  }
});

test('what is far away keeps its size, and moves by one width at most', () => {
  // The magnification reaches 2.5 × 44 = 110 pixels: two neighbours on each side, at 49 and 98,
  // still grow, while the third at 147 doesn't.
  const { icons, activeIndex } = dockMagnification(centres, centres[9] ?? 0, WIDTH, SPACING);
  expect(activeIndex).toBe(9);
  // 1 + 0.4 × (1 + cos 0) = 1.8, and no shift for the icon right under the pointer.
  expect(icons[9]).toEqual({ scale: 1.8, shift: 0 });
  // Beyond the reach the push is one full width, scaled by width / spacing: 44 × 44 / 49, about
  // 39.5 pixels away from the pointer.
  expect(icons[0]).toEqual({ scale: 1, shift: (-WIDTH * WIDTH) / SPACING });
  expect(icons[17]).toEqual({ scale: 1, shift: (WIDTH * WIDTH) / SPACING });
  // A width of 0 has no reach, so the size stays 1 instead of becoming NaN from 0 / 0.
  expect(dockScale(0, 0)).toBe(1);
});

function openParade(fish: Record<string, number>) {
  const onChange = vi.fn();
  const { container } = render(<FishParade fish={fish} onChange={onChange} />);
  // Steppers and icons are found by their aria-label, the button for all fish by its text.
  const named = (name: string) =>
    [...container.querySelectorAll<HTMLElement>('button')].find(
      (button) => (button.getAttribute('aria-label') ?? button.textContent) === name,
    );
  return { onChange, named, press: (name: string) => act(() => named(name)?.click()) };
}

test('fish are switched, counted and gathered in the order in which they stand', () => {
  const { onChange, press } = openParade({ 'fish-gone': 2, 'fish-scat': 5, 'fish-longnose': 1 });
  // The mock doesn't feed changes back, so every press starts from the same three entries and the
  // results don't build on each other.
  const changed = (name: string) => {
    onChange.mockClear();
    press(name);
    return onChange.mock.calls.map(([fish]) => Object.entries(fish).join(' '));
  };
  // A newly chosen fish starts with 1 and takes its place in the row's order; the one that isn't
  // offered drops out.
  expect(changed('马夫鱼')).toEqual(['fish-bannerfish,1 fish-longnose,1 fish-scat,5']);
  expect(changed('金钱鱼')).toEqual(['fish-longnose,1']);
  expect(changed('减少金钱鱼数量')).toEqual(['fish-longnose,1 fish-scat,4']);
  // At 5 the plus is at its end, and at 1 so is the minus in the next line: neither reports a
  // change.
  expect(changed('增加金钱鱼数量')).toEqual([]);
  expect(changed('减少长吻蝴蝶鱼数量')).toEqual([]);
  press('全选');
  // Choosing all gives 1 to the fish that had none and keeps the 5.
  expect(onChange).toHaveBeenLastCalledWith({ ...allFish(), 'fish-scat': 5 });
});

test('somebody always swims', () => {
  const { onChange, named, press } = openParade({ 'fish-scat': 1 });
  press('金钱鱼');
  expect(onChange).not.toHaveBeenCalled();
  // Only aria-disabled, so the button can still take focus; its click handler is what refuses.
  expect(named('金钱鱼')?.getAttribute('aria-disabled')).toBe('true');
  expect(openParade(allFish()).named('全选')?.matches(':disabled')).toBe(true);
});
