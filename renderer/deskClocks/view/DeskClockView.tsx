import { useRef, useState } from 'react';
import { isDecor } from '../../../shared/clockTypes';
import { cn } from '../../app/kit/cn';
import type { EmojiItem } from '../../codeClock/EmojiItem';
import { useOwnControls } from '../../codeClock/useOwnControls';
import { useFullscreenClock } from '../fullscreen/useFullscreenClock';
import { useClockMenu } from '../menu/useClockMenu';
import { CornerRadiusDialog, RadialBackdrop } from '../radius/CornerRadiusDialog';
import { FIRST_RADIUS } from '../radius/radiusDial';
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
  const { isFullscreen, controlsVisible, resetClock } = useFullscreenClock();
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
        style={{ opacity: clockVisible ? opacity : 0, transition: animateClock ? 'opacity 300ms' : undefined }}
        {...pointerHandlers}
      >
        <div className="bq-clock-aside" data-aside={isFullscreen && zone.open}>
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
      {zone.dialog}
      {!isFullscreen && !zone.open && <DeskOverlay desk={desk} />}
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
