/** Heights in px. */
export interface ChapterCopy {
  /** What the title leaves. */
  readonly free: number;
  /** One line; 0 without a tagline. */
  readonly taglineLine: number;
  /** How many lines the tagline wants. */
  readonly taglineLines: number;
  /** One line; 0 without a body. */
  readonly bodyLine: number;
  readonly bodyMargin: number;
}

export interface ChapterCopyFit {
  /** Of the tagline. */
  readonly lines: number;
  readonly body: boolean;
}

const MOST_LINES = 2;

/** The tagline goes first; the body never shows under a tagline that had to be cut. */
export function fitChapterCopy(copy: ChapterCopy): ChapterCopyFit {
  const { free, taglineLine, taglineLines, bodyLine, bodyMargin } = copy;
  const wanted = Math.min(MOST_LINES, taglineLines);
  const lines = taglineLine > 0 ? Math.min(wanted, Math.max(0, Math.floor(free / taglineLine))) : 0;
  const left = free - lines * taglineLine;
  return { lines, body: (lines === 0 || lines >= wanted) && bodyLine > 0 && left >= bodyLine + bodyMargin };
}
