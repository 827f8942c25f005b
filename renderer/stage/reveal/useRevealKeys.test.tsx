// @vitest-environment happy-dom
import { afterEach, expect, it } from 'vitest';
import { type OverlayState, OverlayStateContext } from '../../app/contexts/OverlayStateContext';
import { cleanUp, render } from '../../app/motion/testing/render';
import { useRevealKeys } from './useRevealKeys';

afterEach(cleanUp);

/**
 * Shared by all rows, so each test empties it before it presses.
 */
const heard: string[] = [];
const keys = {
  onBack: () => heard.push('back'),
  onAgain: () => heard.push('again'),
  onPlace: () => heard.push('place'),
};

function Page() {
  useRevealKeys(keys);
  return (
    <>
      <button type="button" />
      <input />
    </>
  );
}

const ESCAPE = { key: 'Escape' };
/**
 * The hook knows Space by its code, but the other keys by their key.
 */
const SPACE = { key: ' ', code: 'Space' };
/**
 * A capital D, as with Shift or Caps Lock, has to work like the small one.
 */
const PLACE = { key: 'D', metaKey: true };
const searching: OverlayState = { source: { active: true }, kind: 'search' };

// Each row gives the key, the element it is pressed on, the open overlay and what must be heard.
// Escape works on a button, where Space is left to the button itself.
it.each<[KeyboardEventInit, string, OverlayState | null, string[]]>([
  [ESCAPE, 'button', null, ['back']],
  [ESCAPE, 'input', null, []],
  [SPACE, 'body', null, ['again']],
  [SPACE, 'button', null, []],
  [{ ...SPACE, repeat: true }, 'body', null, []],
  [PLACE, 'button', null, ['place']],
  [{ key: 'd', ctrlKey: true }, 'body', null, ['place']],
  [{ key: 'd' }, 'body', null, []],
  [PLACE, 'body', searching, []],
  [ESCAPE, 'body', searching, []],
])('%j in %s', (press, place, overlay, expected) => {
  heard.length = 0;
  render(
    <OverlayStateContext value={overlay}>
      <Page />
    </OverlayStateContext>,
  );
  // It has to bubble: the key is pressed on the element, but the hook listens on the window.
  document.querySelector(place)?.dispatchEvent(new KeyboardEvent('keydown', { ...press, bubbles: true }));
  expect(heard).toEqual(expected);
});
