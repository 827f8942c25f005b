import { useRef, useState } from 'react';
import { FIRST_RADIUS } from '../../../shared/clockSizes';
import { isDecor } from '../../../shared/clockTypes';
import { cn } from '../../app/kit/cn';
import { useLayoutFlip } from '../../app/motion/useLayoutFlip';
import type { EmojiItem } from '../../codeClock/EmojiItem';
import { useOwnControls } from '../../codeClock/useOwnControls';
import { useBedsidePrefs } from '../bedside/bedsidePrefs';
import { useBedsideDrag } from '../bedside/useBedsideDrag';
import { useBedsidePlace } from '../bedside/useBedsidePlace';
import { useBedsideStage } from '../bedside/useBedsideStage';
import { useFullscreenClock } from '../fullscreen/useFullscreenClock';
import { useClockMenu } from '../menu/useClockMenu';
import { useMenuKey } from '../menu/useMenuKey';
import { CornerRadiusDialog, RadialBackdrop } from '../radius/CornerRadiusDialog';
import { useClockTimeZoneDialog } from '../timeZone/useClockTimeZoneDialog';
import { DeskOverlay } from '../toolbar/DeskOverlay';
import { useDeskPointerHandlers } from '../toolbar/useDeskPointerHandlers';
import type { DisplayWorld } from '../worlds/displayWorld';
import { DeskClockCanvas } from './DeskClockCanvas';
import { useDeskWindow } from './useDeskWindow';
import { usePublishedClock } from './usePublishedClock';
import './DeskClockView.css';

export interface DeskClockViewProps {
  /** None while a world that was swapped in is on its way. */
  readonly emoji?: EmojiItem | null;
  readonly fullscreenBackgroundActive: boolean;
  readonly world?: DisplayWorld | null;
  /** False for the world that leaves. */
  readonly active?: boolean;
  readonly clockVisible?: boolean;
  readonly animateClock?: boolean;
}

/** A running clock with everything that its window can do. */
export function DeskClockView({
  emoji = null,
  fullscreenBackgroundActive,
  world = null,
  active = true,
  clockVisible = true,
  animateClock = false,
}: DeskClockViewProps) {
  const clockType = emoji?.clockType;
  const surface = useRef<HTMLDivElement>(null);
  const canvas = useRef<HTMLDivElement>(null);
  const { isFullscreen, controlsVisible, revealControls, resetClock } = useFullscreenClock();
  const bedside = useBedsidePlace(emoji?.id ?? null, world?.transparent ?? false, isFullscreen);
  const { layout, background } = useBedsidePrefs();
  const { scale } = useBedsideStage();
  const moving = useBedsideDrag(layout, background, scale, isFullscreen && active, revealControls);
  const gliding = useLayoutFlip<HTMLDivElement>(layout, isFullscreen, bedside.frame.size, bedside.frame.size);
  const own = useOwnControls(emoji);
  const zone = useClockTimeZoneDialog(emoji?.id, isFullscreen, active, surface);

  const [radius, setRadius] = useState(FIRST_RADIUS);
  /** The roundest that the corners can get, while somebody changes them. */
  const [maxRadius, setMaxRadius] = useState<number | null>(null);
  const isRounding = maxRadius !== null;
  if (isRounding && (isFullscreen || !active)) setMaxRadius(null);
  const desk = useDeskWindow({
    isFullscreen,
    world,
    active,
    canFullscreen: !isDecor(clockType),
    hasDialog: isRounding,
  });
  const openRadius = () => {
    const { offsetWidth = 0, offsetHeight = 0 } = canvas.current ?? {};
    setMaxRadius(Math.min(offsetWidth, offsetHeight) / 2);
  };

  const openMenu = useClockMenu({ desk, own, world, clockType, openRadius, openTimeZone: zone.openDialog });
  useMenuKey(active && !isFullscreen && !zone.open && !isRounding, openMenu);
  const pointerHandlers = useDeskPointerHandlers({
    isFullscreen,
    dragDisabled: desk.locked,
    onOpenMenu: openMenu,
    onToggleFullscreen: desk.requestFullscreen,
  });
  usePublishedClock(active, {
    emoji,
    own,
    timeZone: zone.timeZone,
    onOpenTimeZone: zone.openDialog,
    clockScale: bedside.clockScale,
    hasDigits: world?.ownDigits ?? false,
    onReset: resetClock,
  });

  const opacity = isFullscreen ? 1 : desk.opacity / 100;
  return (
    <div
      className={cn('bq-clock-view', 'bq-no-drag', isFullscreen && !controlsVisible && 'bedside-hide-cursor')}
      data-ground={isFullscreen && !fullscreenBackgroundActive ? 'black' : undefined}
    >
      <div
        ref={surface}
        className="emoji-canvas-drag-surface bq-clock-place"
        data-fullscreen={isFullscreen}
        data-dragging={moving.dragging}
        style={{
          ...bedside.style,
          opacity: clockVisible ? opacity : 0,
          transition: animateClock ? 'opacity 300ms' : undefined,
        }}
        {...pointerHandlers}
        {...(isFullscreen && moving.handlers)}
      >
        <div className="bq-clock-aside" data-aside={isFullscreen && zone.open}>
          <div ref={gliding} className="bq-clock-glide">
            {emoji && (
              <DeskClockCanvas
                ref={canvas}
                item={emoji}
                active={active}
                cornerRadius={isFullscreen || isDecor(clockType) ? 0 : radius}
                timeZone={zone.timeZone}
                codeClockOptions={own.options}
              />
            )}
          </div>
        </div>
      </div>
      {zone.dialog}
      {/* Out of sight under the time zones, and still there for the focus to return to. */}
      {!isFullscreen && <DeskOverlay desk={{ ...desk, hovered: desk.hovered && !zone.open }} />}
      <RadialBackdrop visible={isRounding} />
      <CornerRadiusDialog
        visible={isRounding}
        value={radius}
        maxRadius={maxRadius ?? undefined}
        onClose={() => setMaxRadius(null)}
        onBack={() => {
          setMaxRadius(null);
          void openMenu();
        }}
        onChange={setRadius}
      />
    </div>
  );
}
