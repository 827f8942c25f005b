import type { FlySettings, ReminderAnimation, ReminderCatalog } from '../channels/restReminder';
import { allFish } from './flySettings';
import { flyStyles } from './flyStyles';
import { bundledRevisions, isSceneKey } from './restScenes';

/** The animations that the application carries, each with the key of its name. */
export const bundledNames = {
  fish: '小鱼横穿',
  wall: '砌墙',
  shutter: '卷帘门',
  lights: '熄灯夜幕',
  blanket: '拉被子',
} as const;

/** Whether a board over the covered screen says that there is a break, unless the catalogue knows better. */
export const hasRestBadge = (key: string): boolean => key === 'shutter';

/** They stand in for the catalogue's wherever none is known. */
export const bundledAnimations: readonly ReminderAnimation[] = Object.entries(bundledNames).map(([key, name]) => ({
  key,
  name,
  type: key === 'fish' ? 'fish' : 'scene',
  labels: {},
  coverUrl: '',
  revision: 1,
  fileUrl: null,
  sha256: null,
  params: { restBadge: hasRestBadge(key) },
}));

/** Whether a scene has to run in a frame, since the application doesn't know it, or only an older one. */
export const needsPlugin = ({ type, key, revision }: Pick<ReminderAnimation, 'type' | 'key' | 'revision'>): boolean =>
  type === 'scene' && (!isSceneKey(key) || revision > bundledRevisions[key]);

/** The settings as far as they can be had: what isn't offered now may be again later. */
export function availableSettings(settings: FlySettings, catalog: ReminderCatalog | null): FlySettings {
  const animations = catalog?.animations ?? bundledAnimations;
  const offers = (type: ReminderAnimation['type']) => animations.some((animation) => animation.type === type);
  const fishIds = catalog ? catalog.fish.map(({ sourceId }) => sourceId) : flyStyles.map(({ id }) => id);
  const fish = fishIds.flatMap((id) => {
    const count = Object.hasOwn(settings.fish, id) ? settings.fish[id] : undefined;
    return count === undefined ? [] : [[id, count] as const];
  });
  const other = settings.mode === 'fish' ? 'miner' : 'fish';
  const isOnlyOther =
    !offers(settings.mode === 'fish' ? 'fish' : 'scene') && offers(other === 'fish' ? 'fish' : 'scene');
  const isOffered = animations.some(({ type, key }) => type === 'scene' && key === settings.restScene);
  return {
    ...settings,
    mode: isOnlyOther ? other : settings.mode,
    restScene: isOffered ? settings.restScene : 'random',
    fish: fish.length > 0 ? Object.fromEntries(fish) : allFish(),
  };
}
