// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, it } from 'vitest';
import { cleanUp, render } from '../../app/motion/testing/render';
import { useReturningFocus } from './useReturningFocus';

afterEach(cleanUp);

interface Props {
  readonly name: string;
  readonly isCurrent: boolean;
  readonly isFirst: boolean;
  readonly isLoading: boolean;
}

/**
 * The outer inert follows isCurrent and the inner one isLoading, so a heading can be in the
 * document and still be out of reach.
 */
function Layer({ name, isCurrent, isFirst, isLoading }: Props) {
  return (
    <div inert={!isCurrent} aria-hidden={!isCurrent} {...useReturningFocus<HTMLDivElement>(isCurrent, isFirst)}>
      <section inert={isLoading}>
        <h1 id={`${name}-heading`}>{name}</h1>
        <button type="button" id={name} />
      </section>
    </div>
  );
}

/**
 * Both layers stay mounted under stable keys, so each hook keeps its last focused element while
 * the other page is shown. The bar's button lies outside both.
 */
const layers = (current: string, { isFirst = false, isLoading = false } = {}) => (
  <>
    <button type="button" id="bar" />
    {['flow', 'world'].map((name) => (
      <Layer key={name} name={name} isCurrent={name === current} isFirst={isFirst} isLoading={isLoading} />
    ))}
  </>
);

const focus = (id: string) => act(() => document.getElementById(id)?.focus());
const focused = () => document.activeElement?.id;

it('gives a page its focus back, but takes none from the title bar', () => {
  const { rerender } = render(layers('flow', { isFirst: true }));
  // isFirst holds the heading back, so nothing has taken the focus yet.
  expect(document.activeElement).toBe(document.body);
  focus('flow');
  rerender(layers('world'));
  focus('world');
  rerender(layers('flow'));
  expect(focused()).toBe('flow');
  focus('bar');
  rerender(layers('world'));
  // World remembers its own button as well, but the focus is at work in the bar and stays there.
  expect(focused()).toBe('bar');
});

// Both cases take the same steps and differ in whether the bar gets the focus while the page is
// loading.
it.each([
  ['as soon as it can be reached', undefined, 'world-heading'],
  ['unless somebody has gone on meanwhile', 'bar', 'bar'],
])('gives a new page the focus to its heading, %s', async (_when, meanwhile, expected) => {
  const { rerender } = render(layers('flow', { isFirst: true }));
  focus('flow');
  rerender(layers('world', { isLoading: true }));
  // The new heading sits in an inert section, which the hook's selector passes over, so the focus
  // hasn't moved.
  expect(focused()).toBe('flow');
  if (meanwhile) focus(meanwhile);
  // The async act gives the MutationObserver time to report that inert is gone, which makes the
  // hook look for the heading again.
  await act(async () => rerender(layers('world')));
  expect(focused()).toBe(expected);
});
