/*
 * Reads the colour tokens from the style sheet and checks, for each theme in light and dark, that
 * listed pairs of colours stand out enough from each other. A theme's declarations become a map,
 * names are resolved in it to channels, and the contrast of each pair is held against its least
 * value.
 */
import { readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

type Rgba = readonly [red: number, green: number, blue: number, alpha: number];
type Tokens = ReadonlyMap<string, string>;

/**
 * Comments go first, so that a brace or a declaration inside one isn't taken for real.
 */
const css = readFileSync(new URL('./tokens.css', import.meta.url), 'utf8').replace(/\/\*[\s\S]*?\*\//g, '');

function declarations(selector: string): [string, string][] {
  // Takes the first block whose selector starts a line, up to the nearest closing brace, so a
  // block must not hold nested ones.
  const block = css.match(new RegExp(`(?:^|\\n)${selector.replace('.', '\\.')} \\{([^}]*)\\}`))?.[1];
  if (!block) throw new Error(`no tokens for ${selector}`);
  return Array.from(block.matchAll(/--bq-([\w-]+):\s*([^;]+);/g), ([, name = '', value = '']) => [name, value]);
}

function colorOf(tokens: Tokens, dark: boolean, name: string): Rgba {
  const value = tokens.get(name) ?? '';
  const other = value.match(/^var\(--bq-([\w-]+)\)$/)?.[1];
  // A reference is looked up in the same map, so it finds the theme's own value where there is
  // one.
  if (other) return colorOf(tokens, dark, other);
  // Of two colours the first is for light and the second for dark; a single one serves both. With
  // none, the value itself goes on to the check below, which throws.
  const [light = value, night = light] = value.match(/#\w+/g) ?? [];
  const hex = dark ? night : light;
  if (!/^#(\w{6}|\w{8})$/.test(hex)) throw new Error(`--bq-${name} is no colour: ${value}`);
  // Six digits leave nothing at position 7, so "ff" makes the colour opaque; "80" there gives 128
  // / 255, about 0.5.
  const channel = (at: number) => Number.parseInt(hex.slice(at, at + 2) || 'ff', 16);
  return [channel(1), channel(3), channel(5), channel(7) / 255];
}

const mix = (top: Rgba, ground: Rgba): Rgba => {
  // Black at alpha 0.5 over white gives 127.5. The ground counts as opaque, whatever its own
  // alpha.
  const channel = (at: 0 | 1 | 2) => top[at] * top[3] + ground[at] * (1 - top[3]);
  return [channel(0), channel(1), channel(2), 1];
};

/**
 * The relative luminance of WCAG, from 0 for black to 1 for white.
 */
function luminance([red, green, blue]: Rgba): number {
  const linear = (channel: number) => {
    const part = channel / 255;
    return part <= 0.04045 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4;
  };
  return 0.2126 * linear(red) + 0.7152 * linear(green) + 0.0722 * linear(blue);
}

function contrast(text: Rgba, ground: Rgba): number {
  const [a, b] = [luminance(mix(text, ground)), luminance(ground)];
  // The lighter one goes on top, so the order doesn't matter: black on white gives 1.05 / 0.05 =
  // 21.
  return (Math.max(a, b) + 0.05) / (Math.min(a, b) + 0.05);
}

/**
 * The least contrast that WCAG level AA asks of normal text; for graphics it is 3.
 */
const TEXT = 4.5;
const FIGURE = 3;

const PAIRS: readonly (readonly [text: string, ground: string, least: number])[] = [
  ...['paper', 'raised'].flatMap((ground) => [
    ['ink', ground, TEXT] as const,
    ['muted', ground, TEXT] as const,
    ['acc-text', ground, TEXT] as const,
    ['acc-line', ground, FIGURE] as const,
    ['focus', ground, FIGURE] as const,
  ]),
  ['on-acc', 'acc', TEXT],
  ['acc-on-ink', 'ink', TEXT],
  ...['ink', 'acc', 'sun', 'cob'].map((tone) => [`tone-${tone}-text`, `tone-${tone}`, TEXT] as const),
  ['tone-ink-accent', 'tone-ink', TEXT],
];

const themes = [':root', '.ui-b', '.ui-c'].flatMap((theme) => [
  { theme, dark: false },
  { theme, dark: true },
]);

test.each(themes)('everything can be read in $theme, dark $dark', ({ theme, dark }) => {
  // Later entries win, so a theme overrides the root and inherits the rest.
  const tokens: Tokens = new Map([...declarations(':root'), ...declarations(theme)]);
  const color = (name: string) => colorOf(tokens, dark, name);
  // Gathers the weak pairs, so that a failure names them all at once.
  const tooWeak = PAIRS.filter(([text, ground, least]) => contrast(color(text), color(ground)) < least);
  expect(tooWeak).toEqual([]);

  // Words stand on the washed letters behind a status as well.
  const washed = mix(color('wash'), color('raised'));
  expect(contrast(color('muted'), washed)).toBeGreaterThan(TEXT);
});
