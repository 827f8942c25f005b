/** Labels are source texts that the application knows in all its languages. */
export type Control =
  | {
      /**
       * The type decides which other fields exist: min, max and step come with a slider, options
       * with a select.
       */
      readonly type: 'slider';
      readonly label: string;
      readonly min: number;
      readonly max: number;
      readonly step: number;
    }
  | { readonly type: 'color' | 'colorArray' | 'toggle'; readonly label: string }
  | {
      /**
       * The value is what drawing code compares, the label what people read. In drift 'flake'
       * draws a plain disc, hence the label for round.
       */
      readonly type: 'select';
      readonly label: string;
      readonly options: readonly { readonly value: string; readonly label: string }[];
    };

/**
 * Steps of 0.05 suit ranges of a few units; scale passes 0.1, and count passes 10 to stay whole.
 */
const slider = (label: string, min: number, max: number, step = 0.05): Control => ({
  type: 'slider',
  label,
  min,
  max,
  step,
});

/**
 * One object shared by the records below. At 0 the clock in drift and dunes stands still, so the
 * picture freezes.
 */
const speed = slider('速度', 0, 3);

const silk: Readonly<Record<string, Control>> = {
  palette: { type: 'colorArray', label: '调色板' },
  speed,
  fold: slider('扭曲', 0, 2),
  sheen: slider('高光', 0, 1),
  grain: slider('颗粒', 0, 1),
};

const map: Readonly<Record<string, Control>> = {
  colors: { type: 'colorArray', label: '颜色' },
  speed,
  scale: slider('缩放', 1, 6, 0.1),
  weight: slider('线宽', 0.5, 2.5),
};

/**
 * Dunes multiplies its combed lines by ripple: 0 leaves smooth sand, 1 is its default, 2 doubles
 * them.
 */
const sand: Readonly<Record<string, Control>> = {
  colors: { type: 'colorArray', label: '颜色' },
  speed,
  ripple: slider('波纹', 0, 2),
};

const print: Readonly<Record<string, Control>> = {
  colors: { type: 'colorArray', label: '颜色' },
  speed,
  dotSize: slider('网点尺寸', 0.6, 2.4),
};

const paper: Readonly<Record<string, Control>> = {
  palette: { type: 'colorArray', label: '调色板' },
  speed,
  swell: slider('振幅', 0, 2),
  grain: slider('颗粒', 0, 2),
};

/**
 * The slider starts at 0.1, so it cannot take the amount down to nothing.
 */
const rain: Readonly<Record<string, Control>> = {
  lamps: { type: 'colorArray', label: '光色' },
  speed,
  amount: slider('密度', 0.1, 1),
};

/**
 * Drift reads its values under these same names and caps count at 400, the slider's end. Lanterns
 * replaces count after the spread, because the later key wins.
 */
const particles: Readonly<Record<string, Control>> = {
  colors: { type: 'colorArray', label: '颜色' },
  count: slider('数量', 10, 400, 10),
  speed,
  size: slider('尺寸', 0.5, 2),
};

/**
 * Drift compares this with true strictly, so the value has to be a boolean, not a text or a
 * number.
 */
const twinkle: Control = { type: 'toggle', label: '闪烁' };

/** What people can tune, by the plugin that draws the background. */
export const controls: Readonly<Record<string, Readonly<Record<string, Control>>>> = {
  coatLining: silk,
  deepWater: silk,
  inkMilk: silk,
  peony: silk,
  aurora: { colors: { type: 'colorArray', label: '颜色' }, speed, strength: slider('强度', 0.2, 1.8) },
  dunes: sand,
  saltFlat: sand,
  unfinishedSurvey: map,
  nightChart: map,
  peppermintRidge: map,
  paperWaves: paper,
  riceTerraces: paper,
  nightFerry: paper,
  sundayBeach: print,
  cobaltVase: print,
  arcade: rain,
  rain,
  kitchenWindow: rain,
  fireflies: { ...particles, twinkle },
  firstSnow: particles,
  plumTree: particles,
  lanterns: { ...particles, count: slider('数量', 10, 200, 10) },
  sunlitDust: { ...particles, twinkle },
  afterParty: {
    shape: {
      type: 'select',
      label: '形状',
      options: [
        { value: 'square', label: '方块' },
        { value: 'flake', label: '圆形' },
        { value: 'triangle', label: '三角' },
      ],
    },
    ...particles,
  },
};
