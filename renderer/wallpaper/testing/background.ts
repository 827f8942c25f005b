import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';

/** A sound script background. */
export const background = (
  animationId: string,
  members: Partial<DynamicBackgroundItem> = {},
): DynamicBackgroundItem => ({
  id: animationId,
  animationId,
  name: `The ${animationId}`,
  apiVersion: 1,
  revision: 1,
  defaultParams: {},
  isDefault: false,
  sha256: 'a'.repeat(64),
  resourceType: 'script',
  file: { path: `https://files.invalid/${animationId}.js` },
  ...members,
});
