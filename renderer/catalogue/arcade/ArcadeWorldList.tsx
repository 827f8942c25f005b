/*
 * Lists the worlds of the arcade with the number of levels in each, marks the current one and
 * shows how many levels the user has kept. A click reports the index to the caller, and the new
 * selection comes back as a prop. When that prop changes, the list scrolls to the marked entry.
 */
import { Coins } from 'lucide-react';
import { useLayoutEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { MonoLabel } from '../../app/kit';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import type { ArcadeGroup } from './groupArcade';
import './ArcadeWorldList.css';

interface Props {
  readonly groups: readonly ArcadeGroup[];
  /**
   * Index into groups, counted from zero; the entry at 0 is labelled W1.
   */
  readonly world: number;
  /** Levels on the user's shelf; null for a guest, who has none. */
  readonly kept: number | null;
  /**
   * Levels of all groups together, not just of the current world.
   */
  readonly total: number;
  readonly onPick: (world: number) => void;
}

export function ArcadeWorldList({ groups, world, kept, total, onPick }: Props) {
  const { t } = useTranslation();
  const list = useRef<HTMLDivElement>(null);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the arrow keys change it too
  useLayoutEffect(() => {
    // Finds the entry by the attribute set below, so the two must stay in step. With nearest, an
    // entry already in full view doesn't move the list.
    list.current?.querySelector('[aria-current="true"]')?.scrollIntoView({ block: 'nearest' });
  }, [world]);

  return (
    <aside className="bq-arcade-worlds bq-tone bq-tone--ink">
      <MonoLabel>{t('像素游戏厅')}</MonoLabel>
      <p className="bq-arcade-coin" lang="en">
        Insert <em>coin</em>
      </p>
      <p className="bq-arcade-intro">
        <ZhWrapText>{t('像素款一关一个世界，拧不到的这里能直接挑。')}</ZhWrapText>
      </p>
      <div ref={list} className="bq-arcade-list">
        {groups.map(({ key, name, levels }, index) => (
          <button
            key={key}
            type="button"
            className="bq-no-drag"
            aria-current={index === world}
            onClick={() => onPick(index)}
          >
            <b>W{index + 1}</b>
            <span title={name}>{name}</span>
            <small>{t('{{count}} 关', { count: levels.length })}</small>
          </button>
        ))}
      </div>
      {kept !== null && (
        <p className="bq-arcade-kept">
          <Coins size={18} aria-hidden />
          {t('已收进架子 {{kept}} / {{total}} 关', { kept, total })}
        </p>
      )}
    </aside>
  );
}
