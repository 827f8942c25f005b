import type { ClockAnimation, ClockManifest, ClockValues } from './format';

/** What a host honours of a plugin's declarations. */
export interface ClockTraits {
  readonly fill: boolean;
  readonly introVersion: 0 | 1 | 2;
  /** Frames a second; 0 without a cap. */
  readonly frameRate: number;
}

export const copyValues = (values: unknown): ClockValues => JSON.parse(JSON.stringify(values ?? {}));

/** Throws for anything but a plugin; `exported` is the default export of a foreign module. */
export function readAnimation(exported: unknown): ClockAnimation {
  const plugin = exported as { apiVersion?: unknown; animation?: Partial<ClockAnimation> | null } | null | undefined;
  const animation = plugin?.animation;
  const isPlugin =
    plugin?.apiVersion === 1 &&
    typeof animation?.id === 'string' &&
    (typeof animation.mount === 'function' || typeof animation.draw === 'function');
  if (!isPlugin) throw new Error('请选择 animation-template 导出的 API v1 插件');
  return animation as ClockAnimation;
}

export function traitsOf({ fill, frameRate, intro, mount }: ClockAnimation): ClockTraits {
  const isMounted = typeof mount === 'function';
  const fps = frameRate?.version === 1 ? frameRate.fps : 0;
  return {
    fill: isMounted && fill?.version === 1,
    introVersion: isMounted && (intro?.version === 1 || intro?.version === 2) ? intro.version : 0,
    frameRate: Number.isFinite(fps) && fps >= 1 && fps <= 60 ? fps : 0,
  };
}

/** The defaults under the parameters; a nested record is replaced whole. */
export function initialValues(animation: ClockAnimation, params: unknown, timeZone: string | null): ClockValues {
  const values = { ...copyValues(animation.defaultParams), ...copyValues(params) };
  return timeZone ? { ...values, timeZone } : values;
}

export function manifestOf(animation: ClockAnimation, traits: ClockTraits): ClockManifest {
  return {
    id: animation.id,
    ...(typeof animation.name === 'string' && { name: animation.name }),
    defaultParams: copyValues(animation.defaultParams),
    controls: copyValues(animation.controls),
    fill: traits.fill,
    intro: traits.introVersion !== 0,
    introVersion: traits.introVersion || null,
    frameRate: traits.frameRate || null,
  };
}
