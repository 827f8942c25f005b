import type { Box, Wording, WorldSeed, WorldStyle, WorldType } from '../world';

/** English, Simplified and Traditional Chinese. */
type Texts = readonly [en: string, hans: string, hant: string];

/** What tells a world from its siblings; everything else follows from its plugin. */
interface Draft {
  readonly id: number;
  readonly title: Texts;
  readonly subtitle: Texts;
  readonly description: Texts;
  readonly color: string;
  readonly params: Readonly<Record<string, unknown>>;
  readonly styles?: readonly WorldStyle[];
  readonly seriesId?: number | null;
  readonly isTransparent?: boolean;
  readonly art?: Box;
  readonly clockId?: number | null | undefined;
  readonly worldNo?: number | null;
  readonly hasClips?: boolean;
}

interface Family {
  readonly plugin: string;
  readonly type?: WorldType;
  readonly styles: readonly WorldStyle[];
  readonly seriesId: number | null;
  /** The face writes the time in digits instead of pointing at it. */
  readonly digits?: boolean;
  readonly isPixel?: boolean;
}

const WHOLE: Box = [0, 0, 1, 1];

const wording = ([en, hans, hant]: Texts): Wording => ({ en, 'zh-Hans': hans, 'zh-Hant': hant });

export function worldsOf(family: Family, drafts: readonly Draft[]): readonly WorldSeed[] {
  return drafts.map((draft) => ({
    id: draft.id,
    clockId: 'clockId' in draft ? draft.clockId : draft.id + 400,
    title: wording(draft.title),
    subtitle: wording(draft.subtitle),
    description: wording(draft.description),
    type: family.type ?? 'code',
    worldNo: draft.worldNo === undefined ? draft.id - 100 : draft.worldNo,
    seriesId: draft.seriesId === undefined ? family.seriesId : draft.seriesId,
    styles: draft.styles ?? family.styles,
    isTransparent: draft.isTransparent ?? true,
    isPixel: family.isPixel ?? false,
    art: draft.art ?? (draft.isTransparent === false ? WHOLE : null),
    ownDigits: family.digits ? 'digits' : null,
    primaryColor: draft.color,
    plugin: family.plugin,
    params: draft.params,
    hasClips: draft.hasClips ?? true,
  }));
}
