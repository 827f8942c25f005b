/*
 * Draws the application's window for one world as markup and starts the clock inside it. build
 * picks the language, joins the strings of topBar, preview and information, then searches the
 * finished window for the full-screen button and the clock's frame. The scene gets both back: it
 * listens to the button and rests the clock while the window is out of sight. That button is the
 * one real control here; the rest is a picture, most of it hidden from screen readers.
 */
import { icon } from '../../../lib/icon';
import { liveClock } from '../../../lib/liveClock';
import { U } from '../../core';
import { BCK } from '../bc/bckit';
import { FULL as known } from './l1';

/**
 * The full screen begins with this same id, so the clock in the window and the first one there
 * match.
 */
const WORLD = {
  id: 'claySleighDigitalClock',
  number: 210,
  name: 'Sleigh Full of Cheer',
  localName: '雪橇满载',
  similar: [
    ['pixelCupNudgeCatClock', 64],
    ['croco-jazz', 345],
    ['bookOwlClock', 260],
  ],
} as const;

/**
 * This object sets the type for both languages. Its lists are plain string arrays, so the checker
 * sees a missing key but not a list that is too short.
 */
const CHINESE = {
  description: '今年圣诞多了几位客人：企鹅从堆满礼物的红雪橇里探出头，细雪轻轻飘落在热闹的节日小聚旁。',
  pages: ['发现', '世界流', '日历', '装饰', '壁纸', '提醒', '架子'],
  search: '搜一搜 · ⌘K',
  back: '返回',
  preview: '预览 · 放到桌面后实时走',
  placed: '在桌面上 · 去看看',
  fullscreen: '全屏',
  size: ['尺寸', '上桌默认，桌面上还能拖角调'],
  stacking: ['叠放', '透明底，可叠在别的窗口上'],
  shelf: ['架子', '还没收下'],
  similar: '相似的小世界',
};

/**
 * Keep the pairs in the order label, text: fact reads them by position.
 */
const ENGLISH: typeof CHINESE = {
  description:
    'Christmas has a few extra guests this year. Penguins peek out of a red sleigh piled with presents, while little flecks of snow drift around the festive gathering.',
  pages: ['Discover', 'Flow', 'Calendar', 'Decor', 'Wallpaper', 'Reminders', 'Shelf'],
  search: 'Search · ⌘K',
  back: 'Back',
  preview: 'Preview · runs live on your desktop',
  placed: 'On your desktop · Go see',
  fullscreen: 'Full screen',
  size: ['Size', 'Default on the desktop; drag a corner to resize there'],
  stacking: ['Stacking', 'Transparent; sits on top of other windows'],
  shelf: ['Shelf', 'Not kept yet'],
  similar: 'Similar worlds',
};

/**
 * The count and the letter are fixed text, the same in both languages.
 */
const topBar = ({ pages, search }: typeof CHINESE): string => `<div class="detail-top" aria-hidden="true">
  <span class="detail-lights"><i></i><i></i><i></i></span>
  <span class="detail-mark">BRIS<b>QUEL</b></span>
  <span class="detail-pages">${pages.map((page) => `<span>${page}</span>`).join('')}</span>
  <span class="detail-pill">${icon('search', 15)}<span>${search}</span></span>
  <span class="detail-pill detail-count"><i></i><b>22</b><span>/ 496</span></span>
  <span class="detail-face">R</span></div>`;

/**
 * The frame named detail-clock stays empty in the markup; build finds it by that class and has the
 * clock mounted in it.
 */
const preview = ({ back, preview }: typeof CHINESE): string => `<div class="detail-preview" aria-hidden="true">
  <i class="detail-round"></i><i class="detail-round"></i><i class="detail-round"></i>
  <span class="detail-number">${WORLD.number}</span>
  <span class="detail-back">${icon('back', 18)}${back}<kbd>Esc</kbd></span>
  <div class="detail-clock"></div>
  <span class="detail-caption"><i></i>${preview}</span></div>`;

/** Chinese breaks between clauses, not in the middle of a word. */
const clauses = (text: string): string => text.replace(/[^，]+，?/g, '<span>$&</span>');

/**
 * Each run up to a full-width comma gets its own span, so '透明底，可叠在别的窗口上' becomes two, while an
 * English text stays in one. What is given as `before` stands between label and text; the sizes
 * use it.
 */
const fact = ([label = '', text = '']: readonly string[], before = ''): string =>
  `<div><span class="detail-label">${label}</span>${before}<p>${clauses(text)}</p></div>`;

const SIZES = '<span class="detail-sizes"><kbd>S</kbd><kbd class="is-chosen">M</kbd><kbd>L</kbd></span>';

/**
 * Numbers are filled up to three digits: 64 becomes 064, and 345 stays. The picture is found by
 * the id, so a world needs a thumbnail of that name.
 */
const tile = ([id, number]: readonly [string, number]): string =>
  `<span><img src="assets/thumbs/${id}.webp" alt=""><b>${String(number).padStart(3, '0')}</b></span>`;

/**
 * The English name is there in both languages, and the local one joins it in Chinese. The button
 * holds nothing but an icon, so the aria-label is its whole name for a screen reader. All texts
 * are put in unescaped.
 */
const information = (texts: typeof CHINESE): string => `<div class="detail-info">
  <span class="detail-label is-accent" aria-hidden="true">NO.${WORLD.number}</span>
  <strong class="detail-name">${WORLD.name}</strong>
  ${BCK.zh() ? `<b class="detail-local">${WORLD.localName}</b>` : ''}
  <p>${texts.description}</p>
  <div class="detail-actions">
    <span class="detail-placed" aria-hidden="true">${icon('check')}${texts.placed}</span>
    <button type="button" class="detail-fullscreen" aria-label="${texts.fullscreen}">${icon('fullscreen')}</button>
    <span class="detail-heart">${icon('heart')}</span>
  </div>
  <div class="detail-facts" aria-hidden="true">${fact(texts.size, SIZES)}${fact(texts.stacking)}${fact(texts.shelf)}</div>
  <div class="detail-similar" aria-hidden="true"><span class="detail-label">${texts.similar}</span>
    <div>${WORLD.similar.map(tile).join('')}</div></div></div>`;

/** The main window on a world's page, 1280 by 800. */
function build(host: HTMLElement) {
  // Read at each build and not at load, so a window built after a change of language gets the new
  // texts.
  const texts = BCK.zh() ? CHINESE : ENGLISH;
  const win = U.el('div', 'detail', host, topBar(texts) + preview(texts) + information(texts));
  // Takes the first button in the window. Another one placed earlier in the markup would become
  // the full-screen button.
  const fsBtn = win.querySelector('button');
  const frame = win.querySelector<HTMLElement>('.detail-clock');
  // Stops before a clock is started, and lets the lines below treat both elements as present.
  if (!fsBtn || !frame) throw new Error('The page of the world is not whole');
  return { win, fsBtn, clock: liveClock(frame, WORLD.id) };
}

/**
 * Spreading keeps the bar and the bedside surface in the object, so the scene needs this one
 * import.
 */
export const FULL = { ...known, detail: { build } };
