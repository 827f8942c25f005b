import { useState } from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { FIRST_RADIUS } from '../../../shared/clockSizes';
import { useDialogFocus } from '../../app/motion/useDialogFocus';
import { useFullscreenPopup } from '../fullscreen/useFullscreenPopup';
import { ClockMenuGlyph } from '../menu/ClockMenuGlyph';
import type { ClockMenuGlyphName } from '../menu/glyphSprite';
import { ClockRadialSurface } from '../view/ClockRadialSurface';
import { CornerRadiusDial } from './CornerRadiusDial';
import './CornerRadiusDialog.css';

interface ActionProps {
  readonly glyph: ClockMenuGlyphName;
  readonly label: string;
  readonly onClick: () => void;
}

const Action = ({ glyph, label, onClick }: ActionProps) => (
  <button type="button" title={label} aria-label={label} onClick={onClick}>
    <ClockMenuGlyph name={glyph} />
  </button>
);

interface Props {
  readonly visible: boolean;
  readonly value: number;
  readonly maxRadius?: number;
  readonly onClose: () => void;
  /** Back to the menu that opened it. */
  readonly onBack: () => void;
  readonly onChange: (radius: number) => void;
}

function Dialog({ value, maxRadius = 150, onClose, onBack, onChange }: Omit<Props, 'visible'>) {
  const { t } = useTranslation();
  // The way back and a radius that was chosen in a larger window are on the scale, which holds still under the hand.
  const [max] = useState(() => Math.max(FIRST_RADIUS, Math.ceil(maxRadius), value));
  const panel = useDialogFocus<HTMLDivElement>(false, onClose);
  useFullscreenPopup(true, onClose);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: a press beside the dialog; the keyboard has Escape
    <div
      className="bq-radius bq-no-drag"
      onPointerDown={(event) => event.target === event.currentTarget && onClose()}
      onContextMenu={(event) => event.preventDefault()}
    >
      <div ref={panel} role="dialog" aria-modal aria-label={t('设置圆角')} tabIndex={-1}>
        <ClockRadialSurface clipId="bq-radius-ring" />
        <CornerRadiusDial value={value} max={max} onChange={onChange} />
        {/* A screen reader has each step from the dial itself. */}
        <output aria-live="off">{value}</output>
        <Action glyph="reset" label={t('重置圆角')} onClick={() => onChange(FIRST_RADIUS)} />
        <Action glyph="back" label={t('返回菜单')} onClick={onBack} />
      </div>
    </div>
  );
}

/** Sets how round the clock's corners are. */
export const CornerRadiusDialog = ({ visible, ...props }: Props) =>
  visible ? createPortal(<Dialog {...props} />, document.body) : null;

export const RadialBackdrop = ({ visible }: { readonly visible: boolean }) =>
  visible ? createPortal(<div className="bq-radius-backdrop" />, document.body) : null;
