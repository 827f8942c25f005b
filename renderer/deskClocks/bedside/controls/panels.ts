import type { TextKey } from '../../../app/languages/resources';

interface Panel {
  readonly label: TextKey;
  readonly width: number;
}

/** In the order of the bar. */
export const PANELS = {
  layout: { label: '布局', width: 272 },
  cards: { label: '侧卡', width: 308 },
  movement: { label: '秒针走时', width: 272 },
  size: { label: '大小', width: 330 },
  own: { label: '时钟选项', width: 272 },
  background: { label: '动态背景列表', width: 520 },
} as const satisfies Readonly<Record<string, Panel>>;

export type PanelId = keyof typeof PANELS;

/** Which panels have something to change. */
export type Available = Readonly<Record<PanelId, boolean>>;
