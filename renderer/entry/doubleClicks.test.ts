// @vitest-environment happy-dom
import { beforeAll, beforeEach, expect, it } from 'vitest';
import { limitDoubleClicks } from './doubleClicks';

// The listeners go on the window and nothing takes them off, so they are added once for all tests;
// adding them before each one would pile them up.
beforeAll(limitDoubleClicks);
beforeEach(() => {
  document.body.innerHTML = '<button></button><button>Close</button>';
});

const buttons = () => [...document.querySelectorAll('button')] as [HTMLButtonElement, HTMLButtonElement];
/**
 * `detail` is the browser's count of quick clicks in a row; a click made with the keyboard has 0.
 */
const click = (button: Element, detail: number) =>
  button.dispatchEvent(new MouseEvent('click', { bubbles: true, detail }));

it.each<[string, string, (button: HTMLButtonElement) => unknown, number]>([
  ['goes on with what it did', 'Next', () => {}, 3],
  ['undoes nothing: its words have changed', 'Put on desktop', (button) => button.replaceChildren('Take down'), 1],
  ['undoes nothing: it is pressed', '<svg></svg>', (button) => button.setAttribute('aria-pressed', 'true'), 1],
  [
    'undoes nothing: other words can be seen',
    '<i>Put on desktop</i><i aria-hidden="true">Take down</i>',
    ({ firstElementChild, lastElementChild }) => {
      // The text of the whole button stays the same here. Only the list of its hidden parts
      // changes, and that is enough to change the meaning.
      firstElementChild?.setAttribute('aria-hidden', 'true');
      lastElementChild?.removeAttribute('aria-hidden');
    },
    1,
  ],
])('the second click of a pair %s', (_what, markup, act, expected) => {
  const [button] = buttons();
  button.innerHTML = markup;
  let count = 0;
  button.addEventListener('click', () => {
    count += 1;
    act(button);
  });
  // With "Put on desktop", click 1 stores those words and changes them to "Take down". Clicks 2
  // and 3 are still compared with click 1, so both are stopped and the count stays 1.
  for (const detail of [1, 2, 3]) click(button, detail);
  expect(count).toBe(expected);
  // Somebody who looks first, or uses the keyboard.
  for (const detail of [1, 0]) click(button, detail);
  // Both values are below 2, so each click starts a new pair and gets through, whatever the button
  // says by now.
  expect(count).toBe(expected + 2);
});

it('the second click of a pair does nothing to what has come up in its place', () => {
  const [button, other] = buttons();
  let isClosed = false;
  other.addEventListener('click', () => {
    isClosed = true;
  });
  click(button, 1);
  click(other, 2);
  expect(isClosed).toBe(false);
});

it('the second press of a pair takes no focus to what has come up in its place, and selects no word', () => {
  document.body.insertAdjacentHTML('beforeend', '<p>Words</p>');
  const [button] = buttons();
  const text = document.querySelector('p') as Element;
  const press = (target: Element, detail: number) =>
    target.dispatchEvent(new MouseEvent('mousedown', { bubbles: true, cancelable: true, detail }));
  // `dispatchEvent` gives false once a handler has called `preventDefault`. The third press lands
  // outside the button that was pressed first, so it is held back.
  expect([press(button, 1), press(button, 2), press(text, 3)]).toEqual([true, true, false]);
  // A first press on plain text leaves no button to compare with, so a double click there can
  // still select a word.
  expect([press(text, 1), press(text, 2)]).toEqual([true, true]);
});
