/*
 * Shows the first few shelves of the feed as blocks that open their group. The world count serves
 * both as the block's large figure and in its label, while the tone follows from the position.
 * Names and taglines carry their own `lang`, since their language may differ from that of the
 * interface.
 */
import { useTranslation } from 'react-i18next';
import { MonoLabel } from '../../app/kit';
import { useLangOf } from '../../app/kit/interfaceLanguage';
import { RichText } from '../../app/kit/RichText';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import type { FeedGroup } from '../../catalogue/todayFeed';
import { chapterTone } from './chapterTones';
import { GroupBlock, worldCount } from './GroupBlock';
import './CategoryShelves.css';

/**
 * Further shelves are dropped without notice; fewer simply give a shorter row.
 */
const SHOWN = 3;

interface Props {
  readonly shelves: readonly FeedGroup[];
  /**
   * The position counts from 0 and is also the index in `shelves`, because the cut starts at the
   * front.
   */
  readonly onOpen: (group: FeedGroup, position: number) => void;
}

export function CategoryShelves({ shelves, onOpen }: Props) {
  const { t } = useTranslation();
  const langOf = useLangOf();
  return (
    <div className="bq-feed-shelves">
      {shelves.slice(0, SHOWN).map((group, position) => (
        <GroupBlock
          key={group.id}
          group={group}
          tone={chapterTone(position)}
          figure={worldCount(group)}
          digits={1}
          seed={`shelf-${group.key}`}
          tag={t('进入 →')}
          onOpen={() => onOpen(group, position)}
          className="bq-feed-shelf"
        >
          <span className="bq-feed-shelf__copy">
            <MonoLabel>{t('类别 · {{n}} 个世界', { n: worldCount(group) })}</MonoLabel>
            <span className="bq-title" lang={langOf(group.name)}>
              <ZhWrapText title>{group.name}</ZhWrapText>
            </span>
            {group.tagline && (
              <span className="bq-feed-shelf__tagline bq-em" lang={langOf(group.tagline)}>
                <RichText>{group.tagline}</RichText>
              </span>
            )}
          </span>
        </GroupBlock>
      ))}
    </div>
  );
}
