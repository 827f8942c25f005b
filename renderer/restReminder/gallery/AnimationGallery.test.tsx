// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import type { FlySettings } from '../../../shared/channels';
import { defaultFlySettings } from '../../../shared/restReminder/flySettings';
import { cleanUp, render } from '../../app/motion/testing/render';
import { speakInKeys } from '../../app/testing/desktop';
import { CatalogProvider } from '../status/CatalogProvider';
import { animationOf, connectReminder, settle } from '../testing/reminderBridge';
import { AnimationGallery } from './AnimationGallery';

beforeAll(speakInKeys);
afterEach(cleanUp);

/**
 * The cards are read anew on each call, so a test also sees those that come with a later
 * catalogue.
 */
function openGallery(settings: Partial<FlySettings> = {}, isPlaying = false) {
  const select = vi.fn();
  const preview = vi.fn();
  const { container } = render(
    <CatalogProvider>
      <AnimationGallery
        draft={{ ...defaultFlySettings, ...settings }}
        status={{ preview: isPlaying }}
        disabled={false}
        select={select}
        preview={preview}
      />
    </CatalogProvider>,
  );
  const cards = () => [...container.querySelectorAll<HTMLElement>('[role="radio"]')];
  // The key goes to whatever has the focus. It must bubble to reach React's listener at the root,
  // and be cancelable so that `defaultPrevented` can tell whether the gallery used it.
  const press = (key: string) => {
    const event = new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true });
    act(() => void document.activeElement?.dispatchEvent(event));
    return event.defaultPrevented;
  };
  const focused = () => document.activeElement?.getAttribute('aria-label');
  return { select, preview, cards, press, focused };
}

test('arrows walk round the cards, Enter and the space bar choose one, P plays it', () => {
  const { select, preview, cards, press, focused } = openGallery({ mode: 'miner', restScene: 'random' });
  cards()[0]?.focus();
  // From the first card, left wraps round to the last one, and right leads back again.
  expect([press('ArrowLeft'), focused()]).toEqual([true, '拉被子']);
  expect([press('ArrowRight'), focused()]).toEqual([true, '随机']);
  press('ArrowRight');
  expect(select).not.toHaveBeenCalled();
  // The capital P counts as well as the small one, while an unknown key is left to the browser.
  expect([press('Enter'), press(' '), press('P'), press('x')]).toEqual([true, true, true, false]);
  expect(select.mock.calls).toEqual([['fish'], ['fish']]);
  expect(preview.mock.calls).toEqual([['fish']]);
});

test('nothing plays over a preview', () => {
  const { preview, cards, press } = openGallery({}, true);
  cards()[1]?.focus();
  // The key is still used up, though no preview starts.
  expect(press('p')).toBe(true);
  expect(preview).not.toHaveBeenCalled();
});

// In fish mode the scene is ignored, so "wall" does not matter in the first row. In the last row
// the scene matches no card, and none gets a `tabIndex` of 0.
test.each<[Partial<FlySettings>, string | undefined]>([
  [{ mode: 'fish', restScene: 'wall' }, '小鱼横穿'],
  [{ mode: 'miner', restScene: 'wall' }, '砌墙'],
  [{ mode: 'miner', restScene: 'scene-gone' }, undefined],
])('only the chosen card is reached by Tab: %o', (settings, expected) => {
  const { cards } = openGallery(settings);
  const inOrder = cards().filter(({ tabIndex }) => tabIndex === 0);
  expect(inOrder.map((card) => card.getAttribute('aria-label'))).toEqual(expected ? [expected] : []);
});

test('where there are only fish, nothing is left to chance', async () => {
  // Has to come before rendering, so that the provider finds the bridge. Its catalogue arrives
  // later, which is why the test settles before it looks.
  connectReminder({ animations: [animationOf('fish')], fish: [] });
  const { cards } = openGallery();
  await settle();
  expect(cards().map((card) => card.getAttribute('aria-label'))).toEqual(['小鱼横穿']);
});
