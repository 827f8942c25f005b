// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cleanUp, pass, render, setReducedMotion } from '../motion/testing/render';
import { LoadingLayer } from './LoadingLayer';

beforeEach(() => void vi.useFakeTimers());
afterEach(cleanUp);

const layer = (loading: boolean) => (
  <LoadingLayer loading={loading}>
    <button type="button" />
  </LoadingLayer>
);

// Goes from idle to loading and back, and checks at each step which of the two layers is inert.
test('the skeleton covers dead content, fades once it is there, and goes', () => {
  setReducedMotion(false);
  const { container, rerender } = render(layer(false));
  // Looked up once on purpose: the later checks hold only if the content keeps its node while the
  // cover comes and goes.
  const content = container.querySelector('.bq-loading-content');
  const cover = () => container.querySelector('.bq-loading-cover');
  expect(cover()).toBeNull();

  rerender(layer(true));
  expect(content?.hasAttribute('inert')).toBe(true);
  expect(cover()?.hasAttribute('inert')).toBe(false);

  rerender(layer(false));
  expect(content?.hasAttribute('inert')).toBe(false);
  expect(cover()?.hasAttribute('inert')).toBe(true);
  // The cover stays for 180 ms: at 179 it is still there, and one more takes it away.
  pass(179);
  expect(cover()).not.toBeNull();
  pass(1);
  expect(cover()).toBeNull();
});

// No time passes between the end of loading and the check, so the cover can't have waited for a
// timer.
test('with reduced motion the skeleton goes at once', () => {
  setReducedMotion(true);
  const { container, rerender } = render(layer(true));
  rerender(layer(false));
  expect(container.querySelector('.bq-loading-cover')).toBeNull();
});
