/*
 * Shows the fish on offer as a scrolling row with a summary above it, and reports each choice
 * through onChange. The counts stay with the parent: a press builds a complete new record, and the
 * row changes only when that comes back as `fish`. The component's own state is just the fish last
 * reached by focus, which makes the whole row a single stop for the Tab key.
 */
import { type KeyboardEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { FlySettings } from '../../../shared/channels';
import { useHorizontalStrip } from '../../app/motion/useHorizontalStrip';
import { walkRow } from '../controls/walkRow';
import { useFishChoices } from '../status/useFishChoices';
import { FishParadeItem } from './FishParadeItem';
import { useDockMagnify } from './useDockMagnify';
import './FishParade.css';

interface Props {
  readonly fish: FlySettings['fish'];
  readonly onChange: (fish: FlySettings['fish']) => void;
}

/** All fish in a row, to choose who will swim. */
export function FishParade({ fish, onChange }: Props) {
  const { t } = useTranslation();
  const choices = useFishChoices();
  const { strip, scroller, edges } = useHorizontalStrip();
  // The joined ids stay equal as long as the same fish stand in the same order, although the array
  // is a new one on every render.
  const list = useDockMagnify(scroller, choices.map(({ id }) => id).join(','));
  // Only own keys count, so an id can't pick up something inherited from Object.prototype; a
  // missing fish counts 0.
  const countOf = (id: string) => (Object.hasOwn(fish, id) ? (fish[id] ?? 0) : 0);
  const chosen = choices.filter(({ id }) => countOf(id) > 0);
  const total = chosen.reduce((sum, { id }) => sum + countOf(id), 0);

  const [reached, setReached] = useState<string>();
  // The first fish is the stop until another is reached, and again if the reached one is no longer
  // offered.
  const stop = choices.find(({ id }) => id === reached) ?? choices[0];
  // The event may come from a stepper, so the position is that of the item around the target. Each
  // item holds one checkbox, so the same index fits the icons.
  function onKeyDown(event: KeyboardEvent<HTMLElement>): void {
    const items = [...event.currentTarget.children];
    const icons = [...event.currentTarget.querySelectorAll<HTMLElement>('[role="checkbox"]')];
    // From a stepper, too.
    walkRow(
      event,
      icons,
      items.findIndex((item) => item.contains(event.target as Node)),
    );
  }

  // Starts from the choices, not from `fish`: the result follows their order, leaves out zeros and
  // drops ids that aren't offered.
  const change = (next: (id: string) => number) =>
    onChange(Object.fromEntries(choices.map(({ id }) => [id, next(id)] as const).filter(([, count]) => count > 0)));

  // React would write false as the text "false", and the attribute would then be present at both
  // edges; undefined leaves it out.
  return (
    <div className="bq-parade" data-more-left={edges.left || undefined} data-more-right={edges.right || undefined}>
      <p className="bq-parade-summary">
        {t('已选 {{selected}} 种 · 共 {{total}} 条', { selected: chosen.length, total })}
        <button
          type="button"
          disabled={chosen.length === choices.length}
          onClick={() => change((id) => countOf(id) || 1)}
        >
          {t('全选')}
        </button>
      </p>
      <div ref={strip} className="bq-parade-scroller">
        <ul ref={list} aria-label={t('会游出来的小鱼')} onKeyDown={onKeyDown}>
          {choices.map(({ id, label }) => (
            <FishParadeItem
              key={id}
              id={id}
              label={label}
              count={countOf(id)}
              isStop={id === stop?.id}
              onReach={() => setReached(id)}
              last={chosen.length === 1 && countOf(id) > 0}
              update={(changed, count) => change((other) => (other === changed ? count : countOf(other)))}
            />
          ))}
        </ul>
      </div>
    </div>
  );
}
