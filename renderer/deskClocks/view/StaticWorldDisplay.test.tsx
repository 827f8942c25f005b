// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it } from 'vitest';
import { cleanUp, render } from '../../app/motion/testing/render';
import { clockItem } from '../../codeClock/testing/bundleArchive';
import { changeOwnerScales, UNKNOWN_OWNER } from '../bedside/clockScaleStore';
import { connectClock } from '../testing/clockBridge';
import { StaticWorldDisplay } from './StaticWorldDisplay';

beforeEach(() => {
  connectClock();
  localStorage.clear();
});
afterEach(cleanUp);

function edgeOf(clock: Partial<Parameters<typeof StaticWorldDisplay>[0]>): string {
  const { container, unmount } = render(<StaticWorldDisplay url="poster" title="" transparent breathing {...clock} />);
  const edge = container.querySelector<HTMLElement>('.bq-clock-place')?.style.getPropertyValue('--bq-clock-edge');
  unmount();
  return edge ?? '';
}

it('is as large at the bedside as its clock, whichever of the two tells which one that is', () => {
  changeOwnerScales(UNKNOWN_OWNER, () => ({ scales: { [clockItem.id]: 0.5 }, dirty: [] }));
  const edge = edgeOf({ clockId: clockItem.id });
  expect(edge).not.toBe(edgeOf({}));
  expect(edgeOf({ emoji: { ...clockItem, coverUrl: null, layers: [] } })).toBe(edge);
});
