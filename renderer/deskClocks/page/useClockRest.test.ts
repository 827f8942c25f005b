// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest';
import { cleanUp, renderHook, setDocumentVisible } from '../../app/motion/testing/render';
import { useClockRest } from './useClockRest';

afterEach(cleanUp);

it('clocks stand still while their window is out of sight', () => {
  const face = document.body.appendChild(document.createElement('div'));
  face.className = 'bq-clock-preview-face';
  const frame = face.appendChild(document.createElement('iframe'));
  const postMessage = vi.fn();
  vi.spyOn(frame, 'contentWindow', 'get').mockReturnValue({ postMessage } as never);
  renderHook(useClockRest);
  setDocumentVisible(false);
  setDocumentVisible(true);
  expect(postMessage.mock.calls.map(([{ type, paused }]) => [type, paused])).toEqual([
    ['pause', true],
    ['pause', false],
  ]);
});
