/*
 * Puts the arcade together: the list of worlds on one side, the level map with header and keys in
 * the centre, and the panel of the selected level on the other. All parts read the one selection
 * passed in and change it through its pick and step functions. Arrow keys step through it, Enter
 * opens the selected level.
 */
import { useScreenKeys } from '../../app/motion/useScreenKeys';
import { usePlaceWorld } from '../usePlaceWorld';
import { useWorldShelf } from '../useWorldShelf';
import { useHandOverWorld } from '../world/useHandOverWorld';
import { ArcadeHeader } from './ArcadeHeader';
import { ArcadeHills } from './ArcadeHills';
import { ArcadeKeys } from './ArcadeKeys';
import { ArcadeLevelMap } from './ArcadeLevelMap';
import { ArcadeStagePanel } from './ArcadeStagePanel';
import { ArcadeWorldList } from './ArcadeWorldList';
import type { ArcadeGroup } from './groupArcade';
import type { ArcadeSelection } from './useArcadeSelection';
import { useLevelInSight } from './useLevelInSight';
import './ArcadeView.css';

interface Props {
  readonly groups: readonly ArcadeGroup[];
  /**
   * Not null here: the hook that makes it returns null when there is no level to show, and the
   * caller has to deal with that first.
   */
  readonly selection: ArcadeSelection;
}

export function ArcadeView({ groups, selection }: Props) {
  const open = useHandOverWorld();
  const place = usePlaceWorld();
  const { signedIn, isKept } = useWorldShelf();
  const { world, level, group, card, stage, stepLevel, stepWorld } = selection;
  // Needs the group key as well as the level: going from level 0 of one world to level 0 of the
  // next changes only the key.
  const { area, followByKey } = useLevelInSight(group.key, level);
  // Ignores the index that the map passes, which is that of the selected level anyway.
  const openSelected = () => open(card);
  // Steps by key go through followByKey, so that focus moves to the new level. The clickable keys
  // in the footer call the steps directly and leave focus where it is.
  useScreenKeys({
    ArrowLeft: () => followByKey(() => stepLevel(-1)),
    ArrowRight: () => followByKey(() => stepLevel(1)),
    ArrowUp: () => followByKey(() => stepWorld(-1)),
    ArrowDown: () => followByKey(() => stepWorld(1)),
    Enter: openSelected,
  });

  const levels = groups.flatMap((each) => each.levels);
  return (
    <div className="bq-arcade">
      <ArcadeWorldList
        groups={groups}
        world={world}
        kept={signedIn ? levels.filter(isKept).length : null}
        total={levels.length}
        onPick={selection.pickWorld}
      />
      <section className="bq-arcade-centre">
        <ArcadeHills seed={group.key} />
        <ArcadeHeader world={world} name={group.name} />
        <div ref={area} className="bq-arcade-area">
          <ArcadeLevelMap
            key={group.key}
            group={group}
            world={world}
            level={level}
            isKept={isKept}
            onSelect={selection.pickLevel}
            onOpen={openSelected}
          />
        </div>
        <ArcadeKeys onStepLevel={stepLevel} onStepWorld={stepWorld} onDetail={openSelected} />
      </section>
      <ArcadeStagePanel world={card} stage={stage} onStart={() => place(card)} onDetail={openSelected} />
    </div>
  );
}
