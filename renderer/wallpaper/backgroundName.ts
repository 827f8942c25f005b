import { translateAny } from '../app/languages/translateAny';
import type { DynamicBackgroundItem } from './dynamicBackgroundItem';
import { getBuiltinSolidColor } from './solidBackgrounds';

/** The server names its backgrounds in the interface language; plain colours are named here. */
export const backgroundName = (item: DynamicBackgroundItem): string =>
  getBuiltinSolidColor(item) ? translateAny(item.name) : item.name;
