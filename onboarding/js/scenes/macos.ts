/*
 * Draws a macOS desktop as one string of markup: wallpaper, menu bar, two icons, a Finder window
 * and a text document. desktop chooses the texts, and menuBar, finder and weeklyNotes turn them
 * into markup with the help of the small drawing functions. Nothing is kept between calls and
 * nothing listens, so a scene can draw the same desktop twice and lay one over the other. Texts go
 * in unescaped, so they have to be valid as markup.
 */
import { U } from '../core';
import { BCK } from './bc/bckit';

/** What a desktop reads of the story's texts. */
export interface DesktopCopy {
  /**
   * The first entry is set in bold, as the application's name.
   */
  readonly menu: readonly string[];
  readonly clockbar: string;
}

/**
 * Apart from the folder, a new kind also needs its entry in BANDS, or the record's type no longer
 * checks.
 */
type Kind = 'folder' | 'keynote' | 'numbers' | 'picture' | 'pdf';

/**
 * Both languages have this shape, so neither can lack a key. The length is checked for `icons`
 * alone; the other lists may differ.
 */
interface Texts {
  /**
   * The folder's name comes first, then the picture's: desktop gives them their icons by position.
   */
  readonly icons: readonly [string, string];
  readonly favorites: string;
  /**
   * Paired by index with PLACE_MARKS and CURRENT_PLACE, so moving or adding a place means changing
   * those too.
   */
  readonly places: readonly string[];
  readonly folder: string;
  readonly files: readonly (readonly [Kind, string])[];
  readonly document: string;
  readonly heading: string;
  readonly paragraphs: readonly string[];
  readonly bullets: readonly string[];
}

const CHINESE: Texts = {
  icons: ['项目', '截图'],
  favorites: '个人收藏',
  places: ['隔空投送', '最近使用', '应用程序', '桌面', '文稿', '下载'],
  folder: '文稿',
  files: [
    ['folder', '设计稿'],
    ['folder', '季度汇报'],
    ['keynote', '发布会.key'],
    ['numbers', '预算.numbers'],
    ['picture', '截图 10.02'],
    ['pdf', '合同.pdf'],
    ['folder', '素材'],
    ['picture', '封面.png'],
  ],
  document: '周会纪要.docx',
  heading: '周会纪要 · 11 月 18 日',
  paragraphs: [
    '本周目标：完成新版首页改版，周五前提交评审。',
    '会议结论：交互稿按方案 B 推进，配色沿用现有规范。',
    '待办：整理用户访谈记录，补齐数据看板。',
    '下次同步：周四上午 10:30。',
  ],
  bullets: ['确认排期', '整理反馈', '准备演示'],
};

/**
 * Keeps the places in the same order as the Chinese texts, since one list of marks serves both.
 */
const ENGLISH: Texts = {
  icons: ['Projects', 'Screens'],
  favorites: 'Favorites',
  places: ['AirDrop', 'Recents', 'Applications', 'Desktop', 'Documents', 'Downloads'],
  folder: 'Documents',
  files: [
    ['folder', 'Designs'],
    ['folder', 'Q4 Report'],
    ['keynote', 'Keynote.key'],
    ['numbers', 'Budget.numbers'],
    ['picture', 'Screenshot'],
    ['pdf', 'Contract.pdf'],
    ['folder', 'Assets'],
    ['picture', 'Cover.png'],
  ],
  document: 'Weekly notes.docx',
  heading: 'Weekly sync · Nov 18',
  paragraphs: [
    'Goal: ship the new home page, review on Friday.',
    'Decision: go with option B, keep the current palette.',
    'To do: write up user interviews, finish the dashboard.',
    'Next sync: Thursday 10:30.',
  ],
  bullets: ['Confirm schedule', 'Sort feedback', 'Prep the demo'],
};

/**
 * Counted from 0, this is 'Documents', the folder that the Finder window has open. It must agree
 * with `folder` in both languages.
 */
const CURRENT_PLACE = 4;

/** The marks of the places, in their order. */
const PLACE_MARKS = [
  'M12 14v7M8.5 17a5 5 0 1 1 7 0M5 19.5a9 9 0 1 1 14 0',
  'M3 12a9 9 0 1 0 18 0a9 9 0 1 0-18 0M12 7v5l3.5 2',
  'M12 4l6 16M12 4L6 20M3 15h18',
  'M3 5h18v12H3zM9 21h6',
  'M6 3h8l5 5v13H6zM14 3v5h5',
  'M12 4v11M7.5 11l4.5 4.5 4.5-4.5M4 20h16',
];

/**
 * Joined by hand because an array put straight into a template string would get commas between its
 * items.
 */
const all = <Item>(items: readonly Item[], markup: (item: Item, index: number) => string): string =>
  items.map(markup).join('');

/**
 * Paths are drawn for a box of 24 by 24; `size` changes how large the result is and needs no other
 * path.
 */
const line = (path: string, size = 14): string =>
  `<svg class="macos-line" width="${size}" height="${size}" viewBox="0 0 24 24"><path d="${path}"/></svg>`;

/**
 * Three layers, painted in this order: the back with its tab, the front over it, and a light edge
 * along the front's top.
 */
const FOLDER = `<svg viewBox="0 0 56 48">
  <path fill="#4fa9e4" d="M4 9a5 5 0 0 1 5-5h11.5a5 5 0 0 1 3.6 1.5L27.5 9H47a5 5 0 0 1 5 5v25a5 5 0 0 1-5 5H9a5 5 0 0 1-5-5z"/>
  <path fill="#86cdf8" d="M4 17a4 4 0 0 1 4-4h40a4 4 0 0 1 4 4v22a5 5 0 0 1-5 5H9a5 5 0 0 1-5-5z"/>
  <path fill="#b5e2fc" d="M8 13h40a4 4 0 0 1 4 4v.9a4 4 0 0 0-4-3.6H8A4 4 0 0 0 4 17.9V17a4 4 0 0 1 4-4z"/></svg>`;

/** The coloured foot of a page: its top and its fill. */
const BANDS: Readonly<Record<Exclude<Kind, 'folder'>, readonly [number, string]>> = {
  keynote: [33, '#2f80ed'],
  numbers: [33, '#2fae5f'],
  pdf: [33, '#e04a3c'],
  picture: [17, 'url(#macos-dusk)'],
};

function iconOf(kind: Kind): string {
  // Leaving early for the folder also narrows the kind, so the lookup below finds an entry for
  // whatever is left.
  if (kind === 'folder') return FOLDER;
  // The fill reaches from `top` down to 42. A top of 33 gives a foot 9 high, and the picture's 17
  // gives 25, most of the page.
  const [top, fill] = BANDS[kind];
  return `<svg viewBox="0 0 56 48">
    <path fill="#fff" stroke="#1c1c2e24" d="M13.5 5A3 3 0 0 1 16.5 2H33l9.5 9.5V43a3 3 0 0 1-3 3h-23a3 3 0 0 1-3-3z"/>
    <path fill="#dfe2ea" d="M33 2l9.5 9.5H36a3 3 0 0 1-3-3z"/>
    <path fill="${fill}" d="M17 ${top}h22v${42 - top}H17z"/></svg>`;
}

/**
 * The picture icons refer to this gradient by its id, so it has to be in the page with them. Two
 * desktops repeat the id with the same colours, so it doesn't matter which one is found.
 */
const DUSK = `<svg class="macos-defs"><linearGradient id="macos-dusk" x2="1" y2="1">
  <stop stop-color="#f27ba5"/><stop offset="1" stop-color="#ffab5e"/></linearGradient></svg>`;

const LIGHTS = '<span class="macos-lights"><i></i><i></i><i></i></span>';

/**
 * The icon stands before the name. Both the desktop's icons and the Finder's files are made here.
 */
const labelled = (kind: Kind, name: string): string =>
  `<span class="macos-file">${iconOf(kind)}<span>${name}</span></span>`;

/**
 * Calls line while the module loads, so it has to stay below that constant.
 */
const STATUS = `<svg class="macos-line" width="25" height="13" viewBox="0 0 25 13">
    <rect x="1" y="1" width="20" height="11" rx="3.5" opacity=".6"/><path class="macos-fill" d="M23 4.5v4c1.3-.5 1.3-3.5 0-4z"/>
    <rect class="macos-fill" x="3" y="3" width="13" height="7" rx="1.8"/></svg>
  ${line('M2.5 9.5a14 14 0 0 1 19 0M6 13.3a9 9 0 0 1 12 0M9.5 17a4 4 0 0 1 5 0M12 20v.1', 16)}
  ${line('M7 4h10a3.5 3.5 0 0 1 0 7H7a3.5 3.5 0 0 1 0-7M7 13.5h10a3.5 3.5 0 0 1 0 7H7a3.5 3.5 0 0 1 0-7M7 7.5v.1M17 17v.1', 15)}
  ${line('M4 12a8 8 0 1 0 16 0a8 8 0 1 0-16 0', 14)}`;

/**
 * With an empty menu just the mark and the status remain. The clock text is whatever the caller
 * gives and doesn't run.
 */
const menuBar = ({ menu, clockbar }: DesktopCopy): string => `<div class="macos-bar">
  <i class="macos-mark"></i>${all(menu, (item, index) => (index === 0 ? `<b>${item}</b>` : `<span>${item}</span>`))}
  <span class="macos-status">${STATUS}<span>${clockbar}</span></span></div>`;

/**
 * The current place is marked by its index. A place without a mark gets an empty path, which draws
 * nothing, where a bare lookup would write 'undefined' into the markup.
 */
const finder = ({ favorites, places, folder, files }: Texts): string => `<div class="macos-window macos-finder">
  <div class="macos-side">${LIGHTS}<b>${favorites}</b>
    ${all(places, (place, index) => `<span${index === CURRENT_PLACE ? ' class="is-current"' : ''}>${line(PLACE_MARKS[index] ?? '', 13)}${place}</span>`)}
  </div>
  <div class="macos-tools">${line('M15 5l-7 7 7 7', 16)}${line('M9 5l7 7-7 7', 16)}<b>${folder}</b>
    ${line('M4 5h6v6H4zM14 5h6v6h-6zM4 14h6v6H4zM14 14h6v6h-6z', 15)}
    ${line('M12 15V3M8 7l4-4 4 4M5 12v8h14v-8', 15)}
    ${line('M4 11a7 7 0 1 0 14 0a7 7 0 1 0-14 0M16 16l5 5', 15)}
  </div>
  <div class="macos-files">${all(files, ([kind, name]) => labelled(kind, name))}</div></div>`;

/**
 * Widths of the toolbar's blocks in pixels, from left to right; 0 stands for a dividing rule. This
 * gives two blocks, a rule, three small squares' worth of width, another rule and three more
 * blocks.
 */
const BLOCKS = [34, 58, 0, 16, 16, 16, 0, 46, 22, 22];

/**
 * Inside this function `document` is the file's name and hides the browser's global of that name.
 */
const weeklyNotes = ({
  document,
  heading,
  paragraphs,
  bullets,
}: Texts): string => `<div class="macos-window macos-text">
  <div class="macos-title">${LIGHTS}<b>${document}</b></div>
  <div class="macos-blocks">${all(BLOCKS, (width) => (width ? `<i style="width:${width}px"></i>` : '<hr>'))}</div>
  <div class="macos-page"><strong>${heading}</strong>${all(paragraphs, (text) => `<p>${text}</p>`)}
    <ul>${all(bullets, (text) => `<li>${text}</li>`)}</ul></div></div>`;

export const MACOS = {
  /** Somebody's desktop in the middle of a working day; fills `parent`. */
  desktop(parent: HTMLElement, copy: DesktopCopy, className = ''): HTMLElement {
    // Chosen at each call, so a desktop drawn later follows the language of that moment.
    const texts = BCK.zh() ? CHINESE : ENGLISH;
    const [projects, screens] = texts.icons;
    // The string's order is also the order of painting where the styles don't say otherwise:
    // wallpaper first, the text window last. Trimming keeps the class at a plain 'macos' when no
    // extra one is given.
    return U.el(
      'div',
      `macos ${className}`.trim(),
      parent,
      `${DUSK}<div class="macos-wallpaper"><i></i><i></i><i></i></div>${menuBar(copy)}
      <div class="macos-icons">${labelled('folder', projects)}${labelled('picture', screens)}</div>
      ${finder(texts)}${weeklyNotes(texts)}`,
    );
  },
};
