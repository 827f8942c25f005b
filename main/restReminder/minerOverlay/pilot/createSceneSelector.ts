import type { ReminderAnimation } from '../../../../shared/channels';
import { bundledAnimations, needsPlugin } from '../../../../shared/restReminder/animations';
import { isSceneKey } from '../../../../shared/restReminder/restScenes';

/** Takes the settings' scene, and what the catalogue offers. Null: nothing that could be played is offered. */
export type SceneSelector = (restScene: string, animations?: readonly ReminderAnimation[]) => string | null;

const isPlayable = (animation: ReminderAnimation): boolean =>
  animation.type === 'scene' && (isSceneKey(animation.key) || (needsPlugin(animation) && Boolean(animation.fileUrl)));

/** By chance it never takes the same scene twice in a row, while there is another. */
export function createSceneSelector(random: () => number = Math.random): SceneSelector {
  let last: string | null = null;
  return (restScene, animations = bundledAnimations) => {
    const keys = animations.filter(isPlayable).map(({ key }) => key);
    const others = keys.filter((key) => key !== last);
    const drawn = others.length > 0 ? others : keys;
    last = keys.includes(restScene) ? restScene : (drawn[Math.floor(random() * drawn.length)] ?? null);
    return last;
  };
}
