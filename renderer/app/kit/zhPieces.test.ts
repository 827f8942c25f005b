import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.resetModules();
});

const load = () => import('./zhPieces');

test.each([
  { title: true, text: '《毛毡牌》的桌面小世界', pieces: ['《毛毡牌》', '的', '桌面', '小世界'] },
  { title: false, text: '小世界流', pieces: ['小世界', '流'] },
  { title: true, text: '（空）【】x', pieces: ['（空）', '【】', 'x'] },
])('$text breaks only between $pieces', async ({ title, text, pieces }) => {
  const { zhPieces } = await load();
  expect(zhPieces(text, title)).toEqual(pieces);
});

test('a bracketed name of nine characters is ordinary text', async () => {
  const { zhPieces } = await load();
  expect(zhPieces('《一二三四五六七八》', true)).toEqual(['《一二三四五六七八》']);
  expect(zhPieces('《一二三四五六七八九》', true).length).toBeGreaterThan(1);
  expect(zhPieces('《一二三四五六七八》', false).length).toBeGreaterThan(1);
});

test('without a segmenter the rest falls into characters, and the words still hold', async () => {
  vi.stubGlobal('Intl', { ...Intl, Segmenter: undefined });
  const { zhPieces } = await load();
  expect(zhPieces('好看的翻页钟𠮷', false)).toEqual(['好', '看', '的', '翻页钟', '𠮷']);
});

test.each([
  { title: false, text: '一，二、三；四：五', clauses: ['一，', '二、', '三；', '四：', '五'] },
  { title: false, text: '木头 · 黄铜·玻璃，', clauses: ['木头 · ', '黄铜·玻璃，'] },
  { title: true, text: '看《快，慢》，再说', clauses: ['看《快，慢》，', '再说'] },
  { title: false, text: '看《快，慢》', clauses: ['看《快，', '慢》'] },
])('$text has the clauses $clauses', async ({ title, text, clauses }) => {
  const { zhClauses } = await load();
  expect(zhClauses(text, title)).toEqual(clauses);
});
