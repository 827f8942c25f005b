// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, it } from 'vitest';
import { cleanUp, render } from '../../app/motion/testing/render';
import { useReturningFocus } from './useReturningFocus';

afterEach(cleanUp);

function Layer({ name, isCurrent }: { readonly name: string; readonly isCurrent: boolean }) {
  return (
    <div inert={!isCurrent} aria-hidden={!isCurrent} onFocus={useReturningFocus(isCurrent)}>
      <button type="button" id={name} />
    </div>
  );
}

const layers = (current: string) => (
  <>
    <button type="button" id="bar" />
    {['flow', 'world'].map((name) => (
      <Layer key={name} name={name} isCurrent={name === current} />
    ))}
  </>
);

const focus = (id: string) => act(() => document.getElementById(id)?.focus());

it('gives a page its focus back, but takes none from the title bar', () => {
  const { rerender } = render(layers('flow'));
  expect(document.activeElement).toBe(document.body);
  focus('flow');
  rerender(layers('world'));
  focus('world');
  rerender(layers('flow'));
  expect(document.activeElement?.id).toBe('flow');
  focus('bar');
  rerender(layers('world'));
  expect(document.activeElement?.id).toBe('bar');
});
