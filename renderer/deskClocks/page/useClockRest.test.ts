// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook, setDocumentVisible } from '../../app/motion/testing/render';
import { useContentReady } from './cover/useContentReady';
import { useClockRest } from './useClockRest';

afterEach(cleanUp);

function addClock() {
  const content = document.body.appendChild(document.createElement('div'));
  const face = content.appendChild(document.createElement('div'));
  face.className = 'bq-clock-preview-face';
  const frame = face.appendChild(document.createElement('iframe'));
  const postMessage = vi.fn();
  vi.spyOn(frame, 'contentWindow', 'get').mockReturnValue({ postMessage } as never);
  return { content, postMessage };
}

it('clocks stand still while their window is out of sight', () => {
  const { postMessage } = addClock();
  renderHook(useClockRest);
  setDocumentVisible(false);
  setDocumentVisible(true);
  expect(postMessage.mock.calls.map(([{ type, paused }]) => [type, paused])).toEqual([
    ['pause', true],
    ['pause', false],
  ]);
});

it('a clock that starts out of sight stands still, too', () => {
  const { content, postMessage } = addClock();
  // The hook renders no element here, so the test fills `contentRef` by hand. With `loading` true
  // it doesn't watch for pictures, and `setCodeReady` is tested alone.
  const { result } = renderHook(() => useContentReady(true, true));
  result.current.contentRef.current = content;
  // While the document is visible, a clock that gets ready must not be paused.
  act(() => result.current.setCodeReady(true));
  expect(postMessage).not.toHaveBeenCalled();
  setDocumentVisible(false);
  // `useClockRest` isn't mounted in this test, so the pause can come only from `setCodeReady`,
  // which checks the visibility at each call.
  act(() => result.current.setCodeReady(true));
  expect(postMessage).toHaveBeenCalledWith(expect.objectContaining({ type: 'pause', paused: true }), '*');
  // Visibility belongs to the shared document, so it is put back for whatever runs next.
  setDocumentVisible(true);
});
