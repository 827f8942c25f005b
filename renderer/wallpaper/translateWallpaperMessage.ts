import { translateClientMessage, withoutCallPrefix } from '../app/http/clientErrors';
import type { TextKey } from '../app/languages/resources';
import { translateAny } from '../app/languages/translateAny';

interface Wording {
  readonly pattern: RegExp;
  readonly key: TextKey;
}

/** Texts with a part of their own, which a table can't hold; the rest of it is worth no more than a log line. */
const WORDINGS: readonly Wording[] = [
  { pattern: /^壁纸参数无效：(?<field>.+) 超出限制$/s, key: '壁纸参数无效：{{field}} 超出限制' },
  { pattern: /^动态背景文件校验失败/, key: '动态背景文件校验失败' },
  {
    pattern: /^无法保留(?<display>.+)的原桌面，请先为它选择一张本地桌面图片$/s,
    key: '无法保留{{display}}的原桌面，请先为它选择一张本地桌面图片',
  },
  { pattern: /^系统壁纸组件操作失败：/, key: '系统壁纸组件操作失败' },
  { pattern: /^系统未保留动态锁屏设置：/, key: '系统未保留动态锁屏设置' },
];

/** A failure of the main process in the words of the interface language. */
export function translateWallpaperMessage(text: string): string {
  const message = withoutCallPrefix(text);
  for (const { pattern, key } of WORDINGS) {
    const match = pattern.exec(message);
    if (match) return translateAny(key, { ...match.groups });
  }
  return translateClientMessage(message);
}
