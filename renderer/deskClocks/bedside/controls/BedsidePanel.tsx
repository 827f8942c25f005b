/*
 * Keeps track of which bedside panel is open and draws it next to the control bar. A click in the
 * bar stores the panel's id, its button and whether a key was used; the content is then built from
 * the clock, the preferences and the side cards. At most one panel is open, as there is one state
 * for all. It closes by its own entry, a press outside, the fullscreen popup's callback, the time
 * zone button, or when its subject is no longer available.
 */
import { useCallback, useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useControlsVisibility } from '../../fullscreen/useControlsVisibility';
import { useFullscreenPopup } from '../../fullscreen/useFullscreenPopup';
import type { ActiveClock } from '../../worlds/activeClock';
import { useBedsidePrefs } from '../bedsidePrefs';
import type { SideCards } from '../cards/useSideCards';
import { setBedsideOverlayOpen } from '../openOverlays';
import { BedsideBackgroundPanel } from './BedsideBackgroundPanel';
import { BedsideBar } from './BedsideBar';
import { BedsideLayoutPanel } from './BedsideLayoutPanel';
import { BedsidePopover } from './BedsidePopover';
import { BedsideScaleSlider } from './BedsideScaleSlider';
import { ChoiceTiles } from './ChoiceTiles';
import { cardName } from './cardName';
import { MovementPanel } from './MovementPanel';
import { OwnControlsPanel } from './OwnControlsPanel';
import { type Available, PANELS, type PanelId } from './panels';
import { SideCardIcon } from './SideCardIcon';

interface Props {
  readonly clock: ActiveClock;
  readonly sideCards: SideCards;
}

interface OpenPanel {
  readonly id: PanelId;
  /** The entry that has opened it. */
  readonly anchor: HTMLElement;
  /** The keyboard gets its place back; after the mouse the keys go on as before. */
  readonly byKeyboard: boolean;
}

/**
 * The bar counts as inside: if a press on the open panel's entry closed it at once, the click that
 * follows would open it again.
 */
const isInside = ({ target }: Event): boolean =>
  target instanceof Element && target.closest('.bedside-popover, .bedside-bar') !== null;

/** The control bar, and the one panel that it may have open. */
export function BedsidePanel({ clock, sideCards }: Props) {
  const { t, i18n } = useTranslation();
  const prefs = useBedsidePrefs();
  const { controlsVisible, revealControls } = useControlsVisibility();
  const [stored, setOpen] = useState<OpenPanel | null>(null);
  const { cards, index, current } = sideCards;
  const hasCards = prefs.layout === 'l1' && cards.length > 0;
  const available: Available = {
    layout: true,
    cards: hasCards,
    movement: clock.hasSecondHand && !clock.isCalendar,
    size: true,
    own: clock.ownControls.length > 0,
    background: true,
  };
  // Worked out on each render, so a panel that isn't available is never drawn, not even before the
  // state is cleared.
  const open = stored && available[stored.id] ? stored : null;
  // What it would change has gone.
  if (stored && !open) setOpen(null);
  const isOpen = open !== null;

  const close = useCallback(() => {
    setOpen(null);
    revealControls();
  }, [revealControls]);

  useFullscreenPopup(isOpen, () => {
    // Only a panel opened by key returns the focus to its button; after a mouse click the keys
    // stay with the clock.
    if (open?.byKeyboard) open.anchor.focus({ preventScroll: true });
    close();
  });

  useEffect(() => {
    if (!isOpen) return;
    const onPress = (event: PointerEvent) => !isInside(event) && close();
    // Listens in the capture phase, so a press is noticed even if an element further in stops the
    // event. The clean-up also takes back the overlay mark, on closing as well as on unmounting.
    window.addEventListener('pointerdown', onPress, true);
    setBedsideOverlayOpen('bedside-panel', true);
    return () => {
      window.removeEventListener('pointerdown', onPress, true);
      setBedsideOverlayOpen('bedside-panel', false);
    };
  }, [isOpen, close]);

  const nameOf = (card: SideCards['current']) =>
    card ? cardName(card, t, i18n.resolvedLanguage ?? i18n.language) : '';
  // Functions, so that only the open panel's content is built.
  const panels: Readonly<Record<PanelId, () => React.ReactNode>> = {
    layout: () => <BedsideLayoutPanel prefs={prefs} clockScale={clock.clockScale} />,
    cards: () => (
      <ChoiceTiles
        label={t('侧卡')}
        columns={4}
        choices={cards.map((card) => ({
          value: card.sourceId,
          name: nameOf(card),
          icon: <SideCardIcon sourceId={card.sourceId} />,
        }))}
        value={cards[index]?.sourceId ?? ''}
        onChange={(sideCard) => prefs.update({ sideCard })}
      />
    ),
    movement: () => <MovementPanel />,
    // The clock's scale is set while it changes and then committed; the card's goes into the
    // preferences with each change and has no commit.
    size: () => (
      <>
        <BedsideScaleSlider
          label={t('时钟大小')}
          glyph="clock"
          value={clock.clockScale.scale}
          set={clock.clockScale.set}
          commit={clock.clockScale.commit}
        />
        {hasCards && (
          <BedsideScaleSlider
            label={t('侧卡大小')}
            glyph="card"
            value={prefs.sideCardScale}
            set={(sideCardScale) => prefs.update({ sideCardScale })}
          />
        )}
      </>
    ),
    own: () => <OwnControlsPanel controls={clock.ownControls} onChange={clock.onOwnControlChange} />,
    background: () => <BedsideBackgroundPanel />,
  };

  // The bar stays visible as long as a panel is open, whatever the idle timer says. The key gives
  // each panel a fresh popover, so nothing carries over when one replaces another.
  return (
    <>
      <BedsideBar
        clock={clock}
        prefs={prefs}
        card={current}
        cardName={nameOf(current)}
        available={available}
        visible={controlsVisible || isOpen}
        open={open?.id ?? null}
        onToggle={(id, { currentTarget: anchor, detail }) => {
          // detail counts the clicks of a mouse and is 0 for a key. A second click on the same
          // entry closes its panel, and with the mouse the button also gives up the focus. Another
          // entry replaces the panel at once.
          const isClosing = open?.id === id;
          if (isClosing && detail > 0) anchor.blur();
          setOpen(isClosing ? null : { id, anchor, byKeyboard: detail === 0 });
          revealControls();
        }}
        onOpenTimeZone={() => {
          // Closes the open panel first, so that it doesn't stay behind the time zone choice.
          setOpen(null);
          clock.onOpenTimeZone();
          revealControls();
        }}
        onReveal={revealControls}
      />
      {open && (
        <BedsidePopover
          key={open.id}
          title={t(PANELS[open.id].label)}
          width={PANELS[open.id].width}
          onReveal={revealControls}
        >
          {panels[open.id]()}
        </BedsidePopover>
      )}
    </>
  );
}
