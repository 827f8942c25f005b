/*
 * Shows the cover, if there is one, with a button to try again and one to close the window, in the
 * place where the clock would stand. Trying again is left to the parent, which passes onRefresh
 * and tells through retrying that a load is under way. The window can be dragged by this place
 * except in full screen, and presses on the buttons are stopped before they reach the drag
 * handlers.
 */
import { RotateCw, X } from 'lucide-react';
import type { PointerEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { useBedsidePlace } from '../bedside/useBedsidePlace';
import { useImageWindowFullscreen } from '../fullscreen/useImageWindowFullscreen';
import { useWindowDrag } from '../toolbar/useWindowDrag';
import { useDrawnRects } from './useDrawnRects';
import '../view/clockPlace.css';
import './ClockLoadFallback.css';

interface Props {
  /**
   * Null leaves the two buttons without a picture.
   */
  readonly coverUrl: string | null;
  readonly title: string;
  readonly label: string;
  /**
   * Blocks a second refresh while one runs; closing stays possible.
   */
  readonly retrying: boolean;
  readonly onRefresh: () => void;
}

const close = () => globalThis.desktopBridge?.ipc.sendMessage('emoji-pack-close-window');

/** A press on a button drags no window. */
const keepPress = (event: PointerEvent) => event.stopPropagation();

/** In place of a clock that could not be loaded. */
export function ClockLoadFallback({ coverUrl, title, label, retrying, onRefresh }: Props) {
  const { t } = useTranslation();
  const closeLabel = t('从桌面拿下');
  const isFullscreen = useImageWindowFullscreen();
  const { style } = useBedsidePlace(null, false, isFullscreen);
  return (
    <div className="bq-clock-place" data-fullscreen={isFullscreen} style={style} {...useWindowDrag(!isFullscreen)}>
      <div ref={useDrawnRects()} className="bq-clock-fallback">
        {coverUrl && <img src={coverUrl} alt={title} draggable={false} />}
        <div className="bq-clock-fallback-actions" onPointerDown={keepPress}>
          <button type="button" title={label} aria-label={label} disabled={retrying} onClick={onRefresh}>
            <RotateCw size={16} />
          </button>
          <button type="button" title={closeLabel} aria-label={closeLabel} onClick={close}>
            <X size={16} />
          </button>
        </div>
      </div>
    </div>
  );
}
