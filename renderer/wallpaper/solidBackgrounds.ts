import type { TextKey } from '../app/languages/resources';
import type { DynamicBackgroundItem } from './dynamicBackgroundItem';

/** By its path a background is told to be a plain colour. */
const PATH = 'builtin://solid/';

/** `color`: "#rrggbb". */
export function createSolidBackground(color: string, name: TextKey): DynamicBackgroundItem {
  const digits = color.slice(1);
  const animationId = `builtin-solid-${digits}`;
  return {
    id: animationId,
    animationId,
    name,
    apiVersion: 1,
    revision: 1,
    defaultParams: { color },
    isDefault: false,
    sha256: '',
    resourceType: 'script',
    file: { path: PATH + digits, previewBackground: color === '#ffffff' ? 'light' : 'dark' },
  };
}

export const BUILTIN_SOLID_BACKGROUNDS: readonly DynamicBackgroundItem[] = [
  createSolidBackground('#000000', '纯黑'),
  createSolidBackground('#ffffff', '纯白'),
];

const isSolid = ({ file }: DynamicBackgroundItem): boolean => file.path.startsWith(PATH);

export function getBuiltinSolidColor(item: DynamicBackgroundItem): string | null {
  const { color } = item.defaultParams;
  return isSolid(item) && typeof color === 'string' ? color : null;
}

const LIGHTEST_DARK = 150;

/** Whether dark texts are read on it. */
export function isLightSolidBackground(item: DynamicBackgroundItem): boolean {
  const color = getBuiltinSolidColor(item);
  if (!color) return false;
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));
  return 0.299 * red + 0.587 * green + 0.114 * blue >= LIGHTEST_DARK;
}

/** Plays on the desktop, where every background is a script or a video. */
const SOLID_SOURCE = `export default {
  apiVersion: 1,
  animation: {
    id: 'builtin-solid-color',
    defaultParams: { color: '#000000' },
    mount(root, { color }) {
      root.style.background = color || '#000000';
      return {
        resize() {},
        dispose() {
          root.style.background = '';
        },
      };
    },
  },
};
`;

/** The source of a plain colour's script; null for any other background. */
export const getBuiltinBackgroundSource = (item: DynamicBackgroundItem): string | null =>
  isSolid(item) ? SOLID_SOURCE : null;
