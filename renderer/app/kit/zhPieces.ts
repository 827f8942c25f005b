/** Product words that a line never breaks. */
export const ZH_WORDS = [
  '小世界',
  '世界流',
  '胡桃木',
  '翻页钟',
  '毛毡牌',
  '毛线花',
  '童年',
  '回放',
  '拖角调',
  '窗口上',
  '桌面',
  '舒适',
  '居家',
  '办公',
  '表冠',
  '壁纸',
  '架子',
  '朋友们',
] as const;

const longestFirst = [...ZH_WORDS].sort((a, b) => b.length - a.length);
const WORDS = new RegExp(`(${longestFirst.join('|')})`);

/** A name in brackets, up to eight characters of it. */
const BRACKETS = /(（[^（）]{0,8}）|【[^【】]{0,8}】|《[^《》]{0,8}》)/u;

const CLAUSE_END = /(.*?(?:[，、；：]| · ))/su;

let segmenter: Intl.Segmenter | null | undefined;

function segments(text: string): string[] {
  segmenter ??= typeof Intl.Segmenter === 'function' ? new Intl.Segmenter('zh', { granularity: 'word' }) : null;
  return segmenter ? Array.from(segmenter.segment(text), ({ segment }) => segment) : [...text];
}

/** Splits around what the pattern's one group matches; odd places hold the matches. */
const splitKeeping = (text: string, pattern: RegExp, inside: (text: string) => string[]): string[] =>
  text
    .split(pattern)
    .flatMap((part, index) => (index % 2 === 1 ? [part] : inside(part)))
    .filter(Boolean);

const words = (text: string): string[] => splitKeeping(text, WORDS, segments);

/** Cuts Chinese text into pieces between which a line may break. */
export const zhPieces = (text: string, title: boolean): string[] =>
  title ? splitKeeping(text, BRACKETS, words) : words(text);

/** Cuts a line into clauses, each with the mark that ends it. A title's bracketed names stay whole. */
export function zhClauses(text: string, title: boolean): string[] {
  const clauses: string[] = [];
  let open = '';
  for (const [index, part] of (title ? text.split(BRACKETS) : [text]).entries()) {
    if (index % 2 === 1) {
      open += part;
      continue;
    }
    const found = part.split(CLAUSE_END).filter(Boolean);
    for (const clause of found) {
      open += clause;
      if (!/(?:[，、；：]| · )$/u.test(clause)) continue;
      clauses.push(open);
      open = '';
    }
  }
  return open ? [...clauses, open] : clauses;
}
