/*
 * Renders the row of tools beside a clock on the desktop: a choice of sizes, switches for pinning,
 * locking and click-through, full screen and closing. It keeps no state of its own; what it shows
 * and calls comes from the desk object, while its parent decides on visibility and scale. Pointer
 * presses, double clicks and context menus stop at the toolbar, so they don't reach the clock
 * around it. A ref in desk outlives the toolbar and tells the next one whether to take the focus
 * back.
 */
import { Lock, type LucideIcon, Maximize2, MousePointer2, Pin, X } from 'lucide-react';
import { type CSSProperties, type MouseEvent, type Ref, type SyntheticEvent, useLayoutEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { CLOCK_SIZES } from '../../../shared/clockSizes';
import { ChoiceGroup } from '../../app/appearance/ChoiceGroup';
import { clickThroughLabel } from './clickThroughLabel';
import type { DeskWindowControls } from './DeskWindowControls';
import { useToolbarEdge } from './toolbarEdge';
import './DeskToolbar.css';

const SIZES = CLOCK_SIZES.map((value) => ({ value, content: value }));

interface ToolProps {
  readonly label: string;
  readonly icon: LucideIcon;
  readonly pressed?: boolean;
  readonly ref?: Ref<HTMLButtonElement>;
  readonly onClick: (event: MouseEvent) => void;
}

/**
 * Without pressed there is no aria-pressed attribute, and the tool is announced as a plain button
 * rather than a switch. The rest of the props, ref and onClick, go straight to the button.
 */
const Tool = ({ label, icon: Icon, pressed, ...button }: ToolProps) => (
  <button type="button" title={label} aria-label={label} aria-pressed={pressed} {...button}>
    <Icon size={17} />
  </button>
);

/** The clock underneath is neither dragged nor opened through its toolbar. */
const keep = (event: SyntheticEvent): void => event.stopPropagation();

/**
 * Stopping the event alone would still leave the browser's own context menu.
 */
function keepMenu(event: MouseEvent): void {
  event.preventDefault();
  event.stopPropagation();
}

interface Props {
  readonly desk: DeskWindowControls;
  readonly visible: boolean;
  readonly scale: number;
}

/** In the band beside the face. */
export function DeskToolbar({ desk, visible, scale }: Props) {
  const { t } = useTranslation();
  const { leftByKeyboard } = desk;
  const fill = useRef<HTMLButtonElement>(null);

  // It goes while the clock fills its display; whoever went by keyboard finds the way back.
  useLayoutEffect(() => {
    // A layout effect, so the focus is back before the first paint. Without the full screen button
    // there is nothing to focus, but the flag is cleared all the same; otherwise a later toolbar
    // would take the focus for no reason.
    if (leftByKeyboard.current) fill.current?.focus();
    leftByKeyboard.current = false;
  }, [leftByKeyboard]);

  return (
    <div
      ref={desk.toolbarRef}
      className="bq-desk-toolbar-place"
      data-edge={useToolbarEdge()}
      style={{ '--bq-desk-scale': scale } as CSSProperties}
    >
      <div
        role="toolbar"
        aria-label={t('桌面钟工具条')}
        className="bq-desk-toolbar"
        data-visible={visible}
        onPointerDown={keep}
        onDoubleClick={keep}
        onContextMenu={keepMenu}
      >
        <ChoiceGroup
          label={t('尺寸')}
          className="bq-desk-sizes"
          choices={SIZES}
          value={desk.size}
          onChoose={(size) => {
            desk.selectSize(size);
            return true;
          }}
        />
        <hr />
        <Tool label={t('总在最前')} icon={Pin} pressed={desk.pinned} onClick={desk.togglePin} />
        <Tool label={t('锁定位置')} icon={Lock} pressed={desk.locked} onClick={desk.toggleLock} />
        <Tool
          label={clickThroughLabel(t)}
          icon={MousePointer2}
          pressed={desk.clickThrough}
          onClick={desk.toggleClickThrough}
        />
        {desk.canFullscreen && (
          <Tool
            ref={fill}
            label={t('全屏显示')}
            icon={Maximize2}
            onClick={({ detail }) => {
              // A click made by Enter or Space has a detail of 0. Set before the request, since
              // the toolbar may go as soon as full screen begins.
              leftByKeyboard.current = detail === 0;
              desk.requestFullscreen();
            }}
          />
        )}
        <hr />
        <Tool label={t('从桌面拿下')} icon={X} onClick={desk.close} />
      </div>
    </div>
  );
}
