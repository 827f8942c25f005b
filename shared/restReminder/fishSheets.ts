export interface FishBody {
  readonly id: string;
  /** The fish's name, as a key of the pages' texts. */
  readonly label: string;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /** Inside the body: what belongs to a neighbour on the sheet. */
  readonly clear?: readonly {
    readonly x: number;
    readonly y: number;
    readonly width: number;
    readonly height: number;
  }[];
}

export interface FishSheet {
  readonly source: string;
  readonly bodies: readonly FishBody[];
}

const at = { x: 0, y: 0, width: 400, height: 374 };

/** Where each fish lies on the painted sheets. */
export const fishSheets = [
  {
    source: 'bodies-v1.png',
    bodies: [
      { id: 'fish-bannerfish', label: '马夫鱼', ...at },
      { id: 'fish-longnose', label: '长吻蝴蝶鱼', ...at },
      { id: 'fish-copperband', label: '三间火箭', ...at },
      { id: 'fish-chevron', label: '人字蝶', ...at },
      { id: 'fish-spotted', label: '珍珠蝶', ...at },
      { id: 'fish-bluestripe', label: '蓝纹蝴蝶鱼', ...at },
      { id: 'fish-raccoon', label: '浣熊蝶', ...at },
      { id: 'fish-brown-banner', label: '棕带马夫鱼', ...at },
    ],
  },
  {
    source: 'bodies-v2.png',
    bodies: [
      { id: 'fish-moorish-idol', label: '镰鱼', ...at },
      { id: 'fish-emperor-angel', label: '皇帝神仙鱼', ...at },
    ],
  },
  {
    source: 'bodies-v3.png',
    bodies: [
      { id: 'fish-yellow-tang', label: '黄三角倒吊', ...at },
      { id: 'fish-batfish', label: '圆翅燕鱼', ...at },
      { id: 'fish-scat', label: '金钱鱼', ...at },
      { id: 'fish-moony', label: '银大眼鲳', ...at },
      { id: 'fish-lookdown', label: '月鱼', ...at },
      { id: 'fish-regal-angel', label: '帝王神仙', ...at },
      { id: 'fish-powder-tang', label: '粉蓝倒吊', ...at },
      { id: 'fish-french-angel', label: '法国神仙', ...at },
    ],
  },
] as const satisfies readonly FishSheet[];
