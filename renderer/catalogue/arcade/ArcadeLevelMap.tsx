/*
 * Draws the levels of one group, either placed along a path on a map or as a plain set of cards
 * with a note above. Both forms share the same level buttons, and only the map gives them
 * coordinates. The first click on a level selects it, and a click on the selected one opens it.
 */
import { useTranslation } from 'react-i18next';
import type { WorldCardRecord } from '../../../shared/channels';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import { ArcadeLevel } from './ArcadeLevel';
import type { ArcadeGroup } from './groupArcade';
import { levelPath, MAP_WIDTH, mapHeight, mapShift, nodePosition } from './levelMap';
import { stageName } from './useArcadeSelection';
import './ArcadeLevelMap.css';

interface Props {
  readonly group: ArcadeGroup;
  readonly world: number;
  readonly level: number;
  readonly isKept: (world: WorldCardRecord) => boolean;
  readonly onSelect: (level: number) => void;
  readonly onOpen: (level: number) => void;
}

function LevelPath({ levels }: { readonly levels: number }) {
  // Null for fewer than two levels, in which case no svg is drawn at all.
  const path = levelPath(levels);
  return (
    path && (
      <svg className="bq-arcade-path" width={MAP_WIDTH} height={mapHeight(levels)} aria-hidden>
        <path d={path} />
      </svg>
    )
  );
}

/** The levels of one world: on their way, or as cards. */
export function ArcadeLevelMap({ group, world, level, isKept, onSelect, onOpen }: Props) {
  const { t } = useTranslation();
  const { cards, levels } = group;
  const nodes = levels.map((card, index) => {
    const { x, y } = nodePosition(index);
    // Decides what a click does, so onOpen is only called with the index of the selected level.
    const isSelected = index === level;
    return (
      <ArcadeLevel
        key={card.id}
        card={card}
        index={index}
        stage={stageName(world, index)}
        isSelected={isSelected}
        isKept={isKept(card)}
        style={cards ? undefined : { left: x, top: y }}
        onClick={() => (isSelected ? onOpen : onSelect)(index)}
      />
    );
  });
  if (cards)
    return (
      <div className="bq-arcade-cards">
        <p>
          <ZhWrapText>{t('自带底板，单独成组，不和透明款叠放')}</ZhWrapText>
        </p>
        <div>{nodes}</div>
      </div>
    );
  // A short row is moved to the middle: two levels take up 282 of the 582 px, and a shift of 150
  // px leaves the same room on both sides.
  return (
    <div
      className="bq-arcade-map"
      style={{ width: MAP_WIDTH, height: mapHeight(levels.length), translate: mapShift(levels.length) }}
    >
      <LevelPath levels={levels.length} />
      {nodes}
    </div>
  );
}
