/*
 * Renders the toolbar of the bedside view, where each entry opens a panel and tells the present
 * setting in its tip. It holds no panel state: the parent says which panels are available and
 * which is open, and hears of clicks through onToggle. Settings come from the props, the movement
 * and sound hooks and the background context, and are turned into short texts before the entries
 * are built. Pointer, key and focus events within the bar call onReveal.
 */
import { type MouseEvent, type ReactNode, useContext, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { secondHandMovementOptions, useSecondHandMovement } from '../../../codeClock/secondHandMovement';
import { backgroundName } from '../../../wallpaper/backgroundName';
import { FullscreenDynamicBackgroundContext } from '../../../wallpaper/fullscreenBackground';
import { translateOwn } from '../../menu/clockMenu';
import { useTickSound } from '../../sound/tickSound';
import { cityName } from '../../timeZone/commonCities';
import { normalizeZone } from '../../timeZone/normalizeZone';
import type { ActiveClock } from '../../worlds/activeClock';
import type { BedsidePreferences } from '../bedsidePrefs';
import type { SideCard } from '../cards/sideCard';
import { layoutNames } from '../navigation/layoutNames';
import { releaseFocus } from '../navigation/releaseFocus';
import { BedsideButton } from './BedsideButton';
import { BedsideSessionControls } from './BedsideSessionControls';
import { LayoutIcon } from './LayoutIcon';
import { PanelIcon } from './PanelIcon';
import { type Available, PANELS, type PanelId } from './panels';
import { SecondHandIcon } from './SecondHandIcon';
import { writesTime } from './writesTime';
import './BedsideBar.css';

interface Props {
  readonly clock: ActiveClock;
  readonly prefs: BedsidePreferences;
  readonly card: SideCard | null;
  readonly cardName: string;
  readonly available: Available;
  readonly visible: boolean;
  readonly open: PanelId | null;
  /**
   * Needs the click event itself: the parent takes the button from it as the anchor, and tells a
   * key from a mouse by its detail.
   */
  readonly onToggle: (panel: PanelId, event: MouseEvent<HTMLElement>) => void;
  readonly onOpenTimeZone: () => void;
  readonly onReveal: () => void;
}

/**
 * Two decimals, as scales are rounded to hundredths: 1.2 gives 1.20×.
 */
const times = (scale: number): string => `${scale.toFixed(2)}×`;

/** All that can be changed at the bedside, with what it is set to. */
export function BedsideBar(props: Props) {
  const { clock, prefs, card, cardName, available, visible, open, onToggle, onOpenTimeZone, onReveal } = props;
  const { t } = useTranslation();
  const { movement } = useSecondHandMovement();
  const { enabled: hasSound } = useTickSound();
  const background = useContext(FullscreenDynamicBackgroundContext);
  const bar = useRef<HTMLDivElement>(null);

  // Keys go on as before, instead of to a button that nobody sees.
  useEffect(() => {
    // Focus outside the bar is left alone; only an element within the hidden bar loses it.
    const { activeElement } = document;
    if (!visible && activeElement instanceof HTMLElement && bar.current?.contains(activeElement)) activeElement.blur();
  }, [visible]);

  const isOn = (value: boolean) => t(value ? '开' : '关');
  const movementTitle = t(secondHandMovementOptions.find(({ value }) => value === movement)?.title ?? '石英');
  // The digital movement is told as silent whatever the sound setting says; the others show
  // whether the ticking is on.
  const sound = movement === 'digital' ? t('连续扫动无声') : `${t('走表声')} · ${isOn(hasSound)}`;
  // The card's size is listed only while cards are available, so the tip names the same sliders as
  // the size panel.
  const sizes = [
    `${t('时钟大小')} ${times(clock.clockScale.scale)}`,
    ...(available.cards ? [`${t('侧卡大小')} ${times(prefs.sideCardScale)}`] : []),
  ];
  // Makes label and value pairs in one flat list, later joined by dots. A toggle is on only for
  // exactly true; another control shows the label of its chosen option, or nothing if no option
  // matches.
  const own = clock.ownControls.flatMap((control) => {
    const value =
      control.type === 'toggle'
        ? isOn(control.value === true)
        : translateOwn(t, control.options.find(({ value }) => value === control.value)?.label ?? '');
    return [translateOwn(t, control.label), value];
  });
  // Stays empty without a time zone of the clock's own; the button then says that it follows the
  // system and shows no city.
  const zone = clock.timeZone && cityName(normalizeZone(clock.timeZone), t);
  const chosen = background.items[background.index];
  // Beside a clock with digits of its own there is only the small time.
  const hasSmallTime = prefs.layout === 'l3' && prefs.overlay === 'time';
  // Whether there are hours to switch between 12 and 24. A calendar has none; a clock without
  // digits does; one with digits does only in layout l3 with the time overlay.
  const hasHours = !clock.isCalendar && (!clock.hasDigits || hasSmallTime);

  // Gives false for a panel that isn't available, which React draws as nothing. aria-controls is
  // set only while the panel is open, since the popover it points to doesn't exist otherwise.
  const entry = (panel: PanelId, detail: string, icon: ReactNode) =>
    available[panel] && (
      <BedsideButton
        label={panel === 'background' ? t('背景') : t(PANELS[panel].label)}
        detail={detail}
        aria-haspopup="dialog"
        aria-expanded={open === panel}
        aria-controls={open === panel ? 'bedside-popover' : undefined}
        onClick={(event) => onToggle(panel, event)}
      >
        {icon}
      </BedsideButton>
    );

  return (
    <div
      ref={bar}
      role="toolbar"
      aria-label={t('全屏控制条')}
      className="bedside-bar bq-no-drag"
      data-visible={visible}
      onMouseMove={onReveal}
      onPointerDown={onReveal}
      onClick={releaseFocus}
      onFocus={onReveal}
      onKeyDown={onReveal}
    >
      <BedsideSessionControls prefs={prefs} hasHours={hasHours} writesHours={writesTime(prefs, card)} />
      <div className="bedside-bar-well">
        {entry('layout', t(layoutNames[prefs.layout]), <LayoutIcon kind={prefs.layout} small />)}
        {entry('cards', cardName, <PanelIcon name="card" />)}
        {entry(
          'movement',
          `${movementTitle} · ${sound}`,
          <SecondHandIcon movement={movement} small running={visible} />,
        )}
        {!clock.isCalendar && (
          <BedsideButton label={t('时区')} detail={zone || t('跟随系统')} onClick={onOpenTimeZone}>
            <PanelIcon name="globe" />
            {zone && <span className="bedside-bar-name bedside-bar-city">{zone}</span>}
          </BedsideButton>
        )}
        {entry('size', sizes.join(' · '), <PanelIcon name="size" />)}
        {entry('own', own.join(' · '), <PanelIcon name="sliders" />)}
      </div>
      <div className="bedside-bar-well">
        {entry('background', chosen ? backgroundName(chosen) : t('默认'), <PanelIcon name="image" />)}
      </div>
    </div>
  );
}
