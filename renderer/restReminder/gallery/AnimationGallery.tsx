/*
 * Shows the break animations as a row of radio buttons that scrolls sideways, and passes the
 * chosen or previewed key to its parent. The selection is not kept here: it is derived from
 * `draft`, so a choice shows only once the parent hands down a changed draft. Keys typed on a card
 * go first to `walkRow`, and those it does not use are handled here.
 */
import { type KeyboardEvent, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { FlySettings } from '../../../shared/channels';
import { prefersReducedMotion } from '../../app/motion/reducedMotion';
import { useHorizontalStrip } from '../../app/motion/useHorizontalStrip';
import { walkRow } from '../controls/walkRow';
import { useAnimationChoices } from '../status/useAnimationChoices';
import type { FlyReminder } from '../status/useFlyReminder';
import { CardPicture } from './CardPicture';
import './AnimationGallery.css';

interface Props {
  readonly draft: FlySettings;
  readonly status: Pick<FlyReminder['status'], 'preview'>;
  readonly disabled: boolean;
  readonly select: (key: string) => void;
  /** Plays it on the whole desktop. */
  readonly preview: (key: string) => void;
}

const smoothness = (): ScrollBehavior => (prefersReducedMotion() ? 'auto' : 'smooth');

/** All animations of a break side by side, to choose one. */
export function AnimationGallery({ draft, status, disabled, select, preview }: Props) {
  const { t } = useTranslation();
  const { animations, scenes, name } = useAnimationChoices();
  const { strip, scroller, edges } = useHorizontalStrip();
  // The random card comes first, and only if there are scenes to draw from; with fish alone it is
  // left out.
  const keys = [...(scenes.length > 0 ? ['random'] : []), ...animations.map(({ key }) => key)];
  // The draft may still name a scene while the mode is fish, so the mode decides first. Otherwise
  // `restScene` is itself a card's key, "random" included.
  const selected = draft.mode === 'fish' ? 'fish' : draft.restScene;

  // Starts with the first selection, so that opening the gallery does not scroll; only a later
  // change does.
  const shown = useRef(selected);
  useEffect(() => {
    if (shown.current === selected) return;
    shown.current = selected;
    // Effects run after the DOM has been updated, so the checked card is already the new one.
    const card = scroller.current?.querySelector('[aria-checked="true"]');
    card?.scrollIntoView({ behavior: smoothness(), block: 'nearest', inline: 'nearest' });
  }, [selected, scroller]);

  function onKeyDown(event: KeyboardEvent<HTMLButtonElement>, key: string): void {
    // The cards are collected at each key press, in the order of the row, as the catalogue may
    // have changed since.
    if (walkRow(event, [...(scroller.current?.querySelectorAll<HTMLElement>('[role="radio"]') ?? [])])) return;
    if (event.key === 'Enter' || event.key === ' ') {
      // With the modifiers excluded, shortcuts such as Ctrl+P keep their meaning.
      select(key);
    } else if (event.key.toLowerCase() === 'p' && !(event.metaKey || event.ctrlKey || event.altKey)) {
      if (!status.preview) preview(key);
    } else {
      // Leaves before `preventDefault`, so Tab and other keys still do their usual work.
      return;
    }
    // Otherwise the button would turn Enter into a click too, and `select` would run twice.
    event.preventDefault();
  }

  // Moves by one visible width: a strip 600 pixels wide goes 600 to the left for -1.
  const scroll = (direction: 1 | -1) =>
    scroller.current?.scrollBy({ left: direction * scroller.current.clientWidth, behavior: smoothness() });

  return (
    <div className="bq-gallery" data-more-left={edges.left || undefined} data-more-right={edges.right || undefined}>
      <div ref={strip} className="bq-gallery-strip" role="radiogroup" aria-label={t('休息动画')}>
        {keys.map((key) => (
          // biome-ignore lint/a11y/useSemanticElements: a picture to press, with keys of its own
          <button
            key={key}
            type="button"
            role="radio"
            className="bq-gallery-card"
            aria-checked={key === selected}
            aria-label={name(key)}
            tabIndex={key === selected ? 0 : -1}
            disabled={disabled}
            onClick={() => select(key)}
            onKeyDown={(event) => onKeyDown(event, key)}
          >
            <CardPicture choice={key} fish={draft.fish} />
            <span className="bq-gallery-name">{name(key)}</span>
            {key === selected && <span className="bq-gallery-check">✓</span>}
          </button>
        ))}
      </div>
      {/* For the mouse: the arrow keys bring each card into view. */}
      {edges.left && (
        <button
          type="button"
          className="bq-gallery-more"
          tabIndex={-1}
          aria-label={t('向左滚动')}
          onClick={() => scroll(-1)}
        >
          ‹
        </button>
      )}
      {edges.right && (
        <button
          type="button"
          className="bq-gallery-more"
          tabIndex={-1}
          aria-label={t('向右滚动')}
          onClick={() => scroll(1)}
        >
          ›
        </button>
      )}
    </div>
  );
}
