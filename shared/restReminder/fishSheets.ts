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

/** Where each fish lies on the painted sheets. */
export const fishSheets = [
  {
    source: 'bodies-v1.png',
    bodies: [
      {
        id: 'fish-bannerfish',
        label: '马夫鱼',
        x: 16,
        y: 75,
        width: 400,
        height: 374,
        clear: [{ x: 370, y: 195, width: 30, height: 40 }],
      },
      { id: 'fish-longnose', label: '长吻蝴蝶鱼', x: 388, y: 107, width: 420, height: 326 },
      { id: 'fish-copperband', label: '三间火箭', x: 824, y: 107, width: 410, height: 318 },
      { id: 'fish-chevron', label: '人字蝶', x: 1250, y: 107, width: 372, height: 324 },
      { id: 'fish-spotted', label: '珍珠蝶', x: 16, y: 465, width: 366, height: 319 },
      { id: 'fish-bluestripe', label: '蓝纹蝴蝶鱼', x: 398, y: 465, width: 376, height: 328 },
      { id: 'fish-raccoon', label: '浣熊蝶', x: 790, y: 465, width: 384, height: 335 },
      { id: 'fish-brown-banner', label: '棕带马夫鱼', x: 1190, y: 465, width: 384, height: 369 },
    ],
  },
  {
    source: 'bodies-v2.png',
    bodies: [
      {
        id: 'fish-moorish-idol',
        label: '镰鱼',
        x: 16,
        y: 16,
        width: 400,
        height: 451,
        clear: [{ x: 370, y: 170, width: 30, height: 110 }],
      },
      { id: 'fish-emperor-angel', label: '皇帝神仙鱼', x: 392, y: 80, width: 420, height: 317 },
    ],
  },
  {
    source: 'bodies-v3.png',
    bodies: [
      { id: 'fish-yellow-tang', label: '黄三角倒吊', x: 16, y: 16, width: 380, height: 306 },
      { id: 'fish-batfish', label: '圆翅燕鱼', x: 412, y: 16, width: 324, height: 497 },
      { id: 'fish-scat', label: '金钱鱼', x: 752, y: 16, width: 380, height: 287 },
      { id: 'fish-moony', label: '银大眼鲳', x: 1148, y: 16, width: 370, height: 352 },
      {
        id: 'fish-lookdown',
        label: '月鱼',
        x: 664,
        y: 473,
        width: 390,
        height: 357,
        clear: [
          { x: 0, y: 0, width: 80, height: 44 },
          { x: 371, y: 142, width: 19, height: 82 },
        ],
      },
      {
        id: 'fish-regal-angel',
        label: '帝王神仙',
        x: 1038,
        y: 504,
        width: 400,
        height: 301,
        clear: [
          { x: 0, y: 70, width: 18, height: 40 },
          { x: 0, y: 200, width: 18, height: 40 },
        ],
      },
      { id: 'fish-powder-tang', label: '粉蓝倒吊', x: 1454, y: 504, width: 400, height: 260 },
      { id: 'fish-french-angel', label: '法国神仙', x: 16, y: 540, width: 430, height: 324 },
    ],
  },
] as const satisfies readonly FishSheet[];
