import { membersOf } from '../../../shared/membersOf';
import type { DynamicBackgroundItem } from '../dynamicBackgroundItem';

interface Option {
  readonly value: string;
  readonly label: string;
}

type ControlKind =
  | { readonly type: 'slider'; readonly min: number; readonly max: number; readonly step: number }
  | { readonly type: 'color' | 'colorArray' | 'toggle' }
  | { readonly type: 'select'; readonly options: readonly Option[] };

/** What tunes one parameter of a background. Labels are keys of the texts, or whatever the server wrote. */
export type WallpaperControl = ControlKind & { readonly key: string; readonly label: string };

const MOST_CONTROLS = 12;
/** Steps of a slider that names none. */
const STEPS = 100;

const isText = (value: unknown): value is string => typeof value === 'string';

function sliderOf({ min, max, step }: Readonly<Record<string, unknown>>): ControlKind | null {
  if (!Number.isFinite(min) || !Number.isFinite(max)) return null;
  const [least, most] = [Number(min), Number(max)];
  if (most <= least) return null;
  const isStep = Number.isFinite(step) && Number(step) > 0;
  return { type: 'slider', min: least, max: most, step: isStep ? Number(step) : (most - least) / STEPS };
}

function selectOf({ options }: Readonly<Record<string, unknown>>): ControlKind | null {
  const read = (Array.isArray(options) ? options : []).flatMap((option): readonly Option[] => {
    const { value, label } = membersOf(option);
    return isText(value) ? [{ value, label: isText(label) ? label : value }] : [];
  });
  return read.length > 0 ? { type: 'select', options: read } : null;
}

function kindOf(entry: Readonly<Record<string, unknown>>, start: unknown): ControlKind | null {
  switch (entry.type) {
    case 'slider':
      return sliderOf(entry);
    case 'color':
      return isText(start) ? { type: 'color' } : null;
    case 'colorArray':
      return Array.isArray(start) && start.length > 0 && start.every(isText) ? { type: 'colorArray' } : null;
    case 'toggle':
      return { type: 'toggle' };
    case 'select':
      return selectOf(entry);
    default:
      return null;
  }
}

/** What can be tuned; whatever makes no sense is left out. */
export function wallpaperControlsOf({
  resourceType,
  controls,
  defaultParams,
}: DynamicBackgroundItem): readonly WallpaperControl[] {
  if (resourceType !== 'script' || Array.isArray(controls)) return [];
  return Object.entries(membersOf(controls))
    .flatMap(([key, value]): readonly WallpaperControl[] => {
      const entry = membersOf(value);
      const kind = kindOf(entry, defaultParams[key]);
      return kind ? [{ ...kind, key, label: isText(entry.label) && entry.label !== '' ? entry.label : key }] : [];
    })
    .slice(0, MOST_CONTROLS);
}
