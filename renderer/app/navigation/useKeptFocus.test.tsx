// @vitest-environment happy-dom
import { act, useRef } from 'react';
import { afterEach, expect, it } from 'vitest';
import { RouteActiveContext } from '../contexts/RouteActiveContext';
import { cleanUp, render } from '../motion/testing/render';
import { useKeptFocus } from './useKeptFocus';

afterEach(cleanUp);

function Page({ isGone = false }: { readonly isGone?: boolean }) {
  const page = useRef<HTMLUListElement>(null);
  useKeptFocus(page);
  return (
    <ul ref={page}>
      <li>
        <button type="button">first</button>
      </li>
      <li>
        <button type="button">second</button>
        <button type="button" disabled={isGone}>
          details
        </button>
      </li>
    </ul>
  );
}

const focused = () => document.activeElement instanceof HTMLButtonElement && document.activeElement.textContent;

it.each([
  ['details', false],
  ['second', true],
])('comes back to "%s" when the button can’t have the focus: %s', (expected, isGone) => {
  const at = (isActive: boolean, isGoneNow = false) => (
    <RouteActiveContext value={isActive}>
      <Page isGone={isGoneNow} />
    </RouteActiveContext>
  );
  const { container, rerender } = render(at(true));
  expect(focused()).toBe(false);
  const details = container.querySelectorAll('button')[2];
  act(() => details?.focus());
  act(() => details?.blur());
  rerender(at(false));
  expect(focused()).toBe(false);
  rerender(at(true, isGone));
  expect(focused()).toBe(expected);
});
