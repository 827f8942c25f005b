/*
 * Holds which world and level are selected and derives the group, card and stage name from them on
 * each render. The stored indexes may lie beyond lists that have since got shorter, so they are
 * clamped when read. Picks and steps start from the clamped values.
 */
import { useState } from 'react';
import type { WorldCardRecord } from '../../../shared/channels';
import type { ArcadeGroup } from './groupArcade';

export interface ArcadeSelection {
  readonly world: number;
  readonly level: number;
  readonly group: ArcadeGroup;
  readonly card: WorldCardRecord;
  readonly stage: string;
  readonly pickWorld: (world: number) => void;
  readonly pickLevel: (level: number) => void;
  readonly stepWorld: (by: 1 | -1) => void;
  readonly stepLevel: (by: 1 | -1) => void;
}

const FIRST = { world: 0, level: 0 };

export const stageName = (world: number, level: number): string => `${world + 1}-${level + 1}`;

/** Which level is chosen. What lies behind the end of a list that got shorter counts as its last. */
export function useArcadeSelection(groups: readonly ArcadeGroup[]): ArcadeSelection | null {
  const [picked, pick] = useState(FIRST);
  // Without groups this is -1, which finds no group, and the hook returns null.
  const world = Math.min(picked.world, groups.length - 1);
  const group = groups[world];
  if (!group) return null;
  const level = Math.min(picked.level, group.levels.length - 1);
  const card = group.levels[level];
  if (!card) return null;
  // Adding the length lets a step back from 0 wrap: with four levels, (-1 + 4) % 4 is 3. This
  // holds for steps of one.
  const around = (index: number, { length }: readonly unknown[]) => (index + length) % length;
  return {
    world,
    level,
    group,
    card,
    stage: stageName(world, level),
    pickWorld: (next) => pick({ world: next, level: 0 }),
    pickLevel: (next) => pick({ world, level: next }),
    stepWorld: (by) => pick({ world: around(world + by, groups), level: 0 }),
    stepLevel: (by) => pick({ world, level: around(level + by, group.levels) }),
  };
}
