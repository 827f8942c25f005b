/*
 * Lists the reminder's scenes and fish as read-only data, without any drawing. Both lists are
 * plain seeds: entries refer to the rest of the program only by text keys, which the types here do
 * not check.
 */
import type { Wordings } from '../../protocol/language';

export interface SceneSeed {
  readonly key: string;
  /** A name that the application translates, unless `labels` says it in every language. */
  readonly name: string;
  /**
   * When given, it carries the wording for every language, as the tide scene does; its `name`
   * there equals the `zh-Hans` label, so change both together.
   */
  readonly labels?: Wordings;
  readonly hasRestBadge: boolean;
}

export const scenes: readonly SceneSeed[] = [
  { key: 'wall', name: '砌墙', hasRestBadge: false },
  { key: 'shutter', name: '卷帘门', hasRestBadge: true },
  { key: 'lights', name: '熄灯夜幕', hasRestBadge: false },
  { key: 'blanket', name: '拉被子', hasRestBadge: false },
  {
    key: 'scene-tide',
    name: '涨潮',
    labels: {
      en: 'High tide',
      'zh-Hans': '涨潮',
      'zh-Hant': '漲潮',
      ja: '満ち潮',
      ko: '밀물',
      de: 'Flut',
      es: 'Marea alta',
      fr: 'Marée haute',
      'pt-BR': 'Maré alta',
      it: 'Alta marea',
      id: 'Air pasang',
      vi: 'Triều lên',
      th: 'น้ำขึ้น',
    },
    hasRestBadge: false,
  },
];

/**
 * One fish of the list; its picture is described elsewhere, under the same id.
 */
export interface FishSeed {
  /**
   * Must equal a key of `fishes` in fishPainter.ts, or the fish has no entry to paint from there.
   */
  readonly id: string;
  readonly name: string;
  /** 1 is the pace of most. */
  readonly speed?: number;
}

/**
 * Speeds given here run from 0.75 for the batfish to 1.25 for the powder tang.
 */
export const fish: readonly FishSeed[] = [
  { id: 'fish-bannerfish', name: '马夫鱼' },
  { id: 'fish-longnose', name: '长吻蝴蝶鱼', speed: 1.15 },
  { id: 'fish-copperband', name: '三间火箭' },
  { id: 'fish-chevron', name: '人字蝶' },
  { id: 'fish-spotted', name: '珍珠蝶' },
  { id: 'fish-bluestripe', name: '蓝纹蝴蝶鱼' },
  { id: 'fish-raccoon', name: '浣熊蝶' },
  { id: 'fish-brown-banner', name: '棕带马夫鱼' },
  { id: 'fish-moorish-idol', name: '镰鱼', speed: 0.9 },
  { id: 'fish-emperor-angel', name: '皇帝神仙鱼', speed: 0.85 },
  { id: 'fish-yellow-tang', name: '黄三角倒吊', speed: 1.2 },
  { id: 'fish-batfish', name: '圆翅燕鱼', speed: 0.75 },
  { id: 'fish-scat', name: '金钱鱼' },
  { id: 'fish-moony', name: '银大眼鲳', speed: 1.1 },
  { id: 'fish-lookdown', name: '月鱼', speed: 1.2 },
  { id: 'fish-regal-angel', name: '帝王神仙', speed: 0.9 },
  { id: 'fish-powder-tang', name: '粉蓝倒吊', speed: 1.25 },
  { id: 'fish-french-angel', name: '法国神仙', speed: 0.85 },
];
