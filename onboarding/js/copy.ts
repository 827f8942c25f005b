/*
 * Holds the story's wording in Chinese and English and picks one language when the module loads,
 * by U.P.lang. The order of a language's pages is the order of the story: keys, tags, titles and
 * subtitles are read from it by the same index. Titles and subtitles may hold markup, which app.ts
 * inserts as HTML.
 */
import { U } from './core';

/** A line of a title: its markup, and whether it is ink or accent. */
export type TitleLine = readonly [markup: string, kind: 'ink' | 'accent'];

interface PageText {
  /**
   * Finds the page's scene in SC and becomes part of its text block's class; a key without a scene
   * gives a page with words but no picture.
   */
  readonly key: string;
  /**
   * Follows the page's number in the label, as in 01 / 05 · HELLO.
   */
  readonly tag: string;
  /**
   * Each entry becomes a line of its own, which rises 0.12 seconds after the one before and
   * shrinks by itself if it is too wide.
   */
  readonly title: readonly TitleLine[];
  readonly sub?: string;
}

interface StoryText {
  readonly skip: string;
  readonly next: string;
  /**
   * Replaces `next` on the main button once the last page is reached.
   */
  readonly go: string;
  readonly minute: string;
  readonly before: string;
  readonly after: string;
  readonly menu: readonly string[];
  readonly clockbar: string;
  readonly scroll: string;
  readonly pages: readonly PageText[];
}

const TEXTS: Record<'zh' | 'en', StoryText> = {
  zh: {
    skip: '跳过',
    next: '继续',
    go: '继续',
    minute: '整分钟',
    before: '之前',
    after: '之后',
    menu: ['访达', '文件', '编辑', '显示', '前往', '窗口'],
    clockbar: '11月18日 周三 10:08',
    scroll: '滚动换钟',
    pages: [
      {
        key: 'open',
        tag: '开场',
        title: [
          ['日日', 'ink'],
          ['常新', 'accent'],
        ],
        sub: '200+ 个会动的小世界静候开启，更多正在路上',
      },
      {
        key: 'minute',
        tag: '整分钟',
        title: [
          ['分针一跳，', 'ink'],
          ['好戏开场', 'accent'],
        ],
      },
      {
        key: 'desk',
        tag: '桌面',
        title: [['置于何处，<em>皆相宜</em>', 'ink']],
        sub: '背景通透，不遮壁纸，不扰桌面；<br>纸艺、黏土、像素、玻璃，随心择取',
      },
      {
        key: 'full',
        tag: '全屏',
        title: [['闲置的屏幕，<em>也有好光景</em>', 'ink']],
        sub: '一键全屏，换一个世界，换一层背景，<br>屏幕便成了房间里的一景',
      },
      {
        key: 'rest',
        tag: '休息',
        title: [
          ['小矿工，', 'ink'],
          ['替你打烊', 'accent'],
        ],
      },
    ],
  },
  en: {
    skip: 'Skip',
    next: 'Next',
    go: 'Continue',
    minute: 'ON THE MINUTE',
    before: 'BEFORE',
    after: 'AFTER',
    menu: ['Finder', 'File', 'Edit', 'View', 'Go', 'Window'],
    clockbar: 'Wed Nov 18 10:08',
    scroll: 'Scroll · clock',
    pages: [
      {
        key: 'open',
        tag: 'HELLO',
        title: [
          ['EVER NEW,', 'ink'],
          ['day after day.', 'accent'],
        ],
        sub: '200+ living worlds await, with more on the way.',
      },
      {
        key: 'minute',
        tag: 'ON THE MINUTE',
        title: [
          ['THE MINUTE TURNS.', 'ink'],
          ['the show begins.', 'accent'],
        ],
      },
      {
        key: 'desk',
        tag: 'DESKTOP',
        title: [['AT HOME <em>on any screen.</em>', 'ink']],
        sub: 'Transparent by design, it rests on any wallpaper and never gets in the way.',
      },
      {
        key: 'full',
        tag: 'FULL SCREEN',
        title: [['LET IDLE SCREENS <em>set the mood.</em>', 'ink']],
        sub: 'Go full screen, change the world and the backdrop, and the display becomes part of the room.',
      },
      {
        key: 'rest',
        tag: 'BREAK',
        title: [
          ['CLOSING TIME,', 'ink'],
          ['says the tiny miner.', 'accent'],
        ],
      },
    ],
  },
};

/**
 * Taking the pages out leaves only the single words for the spread into COPY.
 */
const { pages, ...words } = TEXTS[U.P.lang];

/** The story's words in the page's language, and its pages in their order. */
export const COPY = {
  ...words,
  steps: pages,
  order: pages.map(({ key }) => key),
  tag: pages.map(({ tag }) => tag),
  // An index outside the pages gives no lines instead of an error: with five pages, head(5) is an
  // empty list.
  head: (index: number): readonly TitleLine[] => pages[index]?.title ?? [],
  // Empty for a page without a subtitle, such as index 1; buildPage then adds the class nosub and
  // leaves the element out.
  subOf: (index: number): string => pages[index]?.sub ?? '',
  /** This story has no small print. */
  smallOf: (_index: number): string => '',
};
