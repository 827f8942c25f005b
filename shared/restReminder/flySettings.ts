import type { FlySettings } from '../channels/restReminder';
import { flyStyles } from './flyStyles';
import { isRestScene } from './restScenes';

export const FLY_PREVIEW_SECONDS = 30;
/** Edge in pixels of the square that a fish swims in, at 100 %. */
export const FLY_BASE_SIZE = 84;
export const FLY_MIN_SCALE = 20;
export const FLY_MAX_SCALE = 200;
export const FLY_MAX_PER_FISH = 5;
export const FLY_MAX_WORK_MINUTES = 240;
export const FLY_MAX_REST_MINUTES = 60;
export const FLY_MIN_COVER_SECONDS = 5;
export const FLY_MAX_COVER_SECONDS = 60;
/** Of one break. */
export const FLY_MAX_POSTPONES = 2;

/** Every fish of the application once. */
export const allFish = (): Record<string, number> => Object.fromEntries(flyStyles.map(({ id }) => [id, 1]));

const USUAL_STYLE = 'fish-bannerfish';

export const defaultFlySettings: Readonly<FlySettings> = {
  mode: 'fish',
  digSeconds: 10,
  restScene: 'random',
  workMinutes: 45,
  restMinutes: 8,
  style: USUAL_STYLE,
  scalePercent: 100,
  fish: allFish(),
};

/** What swam or crawled here in earlier versions, and may still stand in a stored file. */
const EARLIER_STYLES = new Set(
  [
    'classic soft emerald cobalt lavender mint storybook vintage pixel plush robot amber green-bottle blue-green',
    'blue-bottle bronze-green black-housefly silver-gray gold-green dark-green navy copper teal charcoal ladybug-ruby',
    'ladybug-emerald ladybug-sapphire ladybug-amber ladybug-pearl ant-carpenter ant-leafcutter ant-trapjaw ant-weaver',
    'ant-turtle',
  ].flatMap((line) => line.split(' ')),
);

export const isFishId = (value: unknown): value is string =>
  typeof value === 'string' && /^[a-z][a-z\d-]{0,119}$/i.test(value);

const isWholeIn = (value: unknown, least: number, most: number): value is number =>
  Number.isInteger(value) && (value as number) >= least && (value as number) <= most;

function parseFish(value: unknown): Record<string, number> {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return allFish();
  const kept = Object.entries(value).filter(([id]) => isFishId(id));
  if (kept.length === 0) return allFish();
  if (!kept.every(([, count]) => isWholeIn(count, 1, FLY_MAX_PER_FISH))) {
    throw new Error('每种小鱼的数量请输入 1–5 的整数。');
  }
  return Object.fromEntries(kept);
}

/** Throws the first rule that the settings break, as a key of the pages' texts, which name the limits as well. */
export function parseFlySettings(value: unknown): FlySettings {
  if (typeof value !== 'object' || value === null) throw new Error('提醒配置无效。');
  const {
    mode = defaultFlySettings.mode,
    digSeconds = defaultFlySettings.digSeconds,
    restScene = defaultFlySettings.restScene,
    scalePercent = defaultFlySettings.scalePercent,
    workMinutes,
    restMinutes,
    style: givenStyle,
    fish,
  } = value as Partial<Record<keyof FlySettings, unknown>>;
  const style = EARLIER_STYLES.has(givenStyle as string) ? USUAL_STYLE : givenStyle;

  if (!isWholeIn(workMinutes, 1, FLY_MAX_WORK_MINUTES)) throw new Error('工作时间请输入 1–240 分钟的整数。');
  if (!isWholeIn(restMinutes, 1, FLY_MAX_REST_MINUTES)) throw new Error('休息时间请输入 1–60 分钟的整数。');
  if (typeof style !== 'string' || !flyStyles.some(({ id }) => id === style)) throw new Error('请选择有效的提醒样式。');
  if (!isWholeIn(scalePercent, FLY_MIN_SCALE, FLY_MAX_SCALE)) throw new Error('尺寸请输入 20%–200% 的整数。');
  if (mode !== 'fish' && mode !== 'miner') throw new Error('请选择有效的提醒模式。');
  if (!isWholeIn(digSeconds, FLY_MIN_COVER_SECONDS, FLY_MAX_COVER_SECONDS)) {
    throw new Error('覆盖时长请输入 5–60 秒的整数。');
  }
  if (restScene !== 'random' && !isRestScene(restScene)) throw new Error('请选择有效的休息动画。');
  return { mode, digSeconds, restScene, workMinutes, restMinutes, style, scalePercent, fish: parseFish(fish) };
}
