import * as v from 'valibot';
import type { DesktopWallpaperSelection } from '../../../shared/channels';

const wholeNumber = v.pipe(v.number(), v.integer());

/** Members that it doesn't name travel on with the selection. */
const selectionRecord = v.looseObject({
  animationId: v.string(),
  name: v.string(),
  revision: wholeNumber,
  sha256: v.string(),
  url: v.string(),
  resourceType: v.picklist(['script', 'video']),
  defaultParams: v.custom<Record<string, unknown>>((value) => typeof value === 'object' && value !== null),
  builtinSource: v.optional(v.string()),
  scope: v.optional(
    v.looseObject({ displayIds: v.nullable(v.array(wholeNumber)), dynamicLockScreen: v.optional(v.boolean()) }),
  ),
});

export const isDesktopWallpaperSelection = (value: unknown): value is DesktopWallpaperSelection =>
  v.is(selectionRecord, value);

/** The most that a page may send: characters, displays, and characters of the parameters' JSON text. */
export const SELECTION_LIMITS = {
  animationId: 200,
  name: 200,
  sha256: 128,
  url: 4096,
  builtinSource: 2 * 1024 * 1024,
  displayIds: 32,
  defaultParamsJson: 64 * 1024,
} as const;

type LimitedField = keyof typeof SELECTION_LIMITS;

const INVALID = '壁纸参数无效，请刷新后重试';

/** Throws for a value that no JSON text can hold: one that contains itself, for example. */
function jsonLength(value: unknown): number {
  try {
    return JSON.stringify(value).length;
  } catch {
    throw new Error(INVALID);
  }
}

function fieldOverLimit(selection: DesktopWallpaperSelection): LimitedField | undefined {
  const sizes: Readonly<Record<LimitedField, number>> = {
    animationId: selection.animationId.length,
    name: selection.name.length,
    sha256: selection.sha256.length,
    url: selection.url.length,
    builtinSource: selection.builtinSource?.length ?? 0,
    displayIds: selection.scope?.displayIds?.length ?? 0,
    defaultParamsJson: jsonLength(selection.defaultParams),
  };
  return (Object.keys(SELECTION_LIMITS) as LimitedField[]).find((field) => sizes[field] > SELECTION_LIMITS[field]);
}

/** What a page wants to apply; throws when it is no such selection, or an oversized one. */
export function assertDesktopWallpaperSelection(value: unknown): DesktopWallpaperSelection {
  if (!isDesktopWallpaperSelection(value)) throw new Error(INVALID);
  const field = fieldOverLimit(value);
  if (field) throw new Error(`壁纸参数无效：${field} 超出限制`);
  return value;
}
