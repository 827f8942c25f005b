/*
 * Picks the words of the sign-in sheet by the action that led to it. The tables hold translation
 * keys, which `getSignInCopy` resolves with the given `t`, so a change of language needs a new
 * call.
 */
import type { TFunction } from 'i18next';
import type { TextKey } from '../../app/languages/resources';

export interface SignInCopy {
  readonly kicker: string;
  /** One part of it stands between "<accent>" and "</accent>". */
  readonly title: string;
  readonly sub: string;
  /** What closing without a sign-in means. */
  readonly skip: string;
}

/**
 * `sub` is a list of keys so that several reasons can share one sentence.
 */
type CopyKeys = Readonly<Record<Exclude<keyof SignInCopy, 'sub'>, TextKey>> & { readonly sub: readonly TextKey[] };

const SHELF_FOLLOWS = '架子跟着账号走，换电脑也都在。';

const COPIES: Readonly<Record<string, CopyKeys>> = {
  desktop: {
    kicker: '放到桌面 · 先登录',
    title: '登录卡片标题·桌面',
    sub: ['登录后接着放到桌面。', SHELF_FOLLOWS],
    skip: '先不放 · 接着拧',
  },
  wallpaper: {
    kicker: '设为壁纸 · 先登录',
    title: '登录卡片标题·壁纸',
    sub: ['登录后接着设为壁纸。', SHELF_FOLLOWS],
    skip: '先不设 · 接着逛',
  },
  fullscreen: {
    kicker: '全屏 · 先登录',
    title: '登录卡片标题·全屏',
    sub: ['登录后接着全屏。', SHELF_FOLLOWS],
    skip: '先不看 · 接着拧',
  },
  reminder: {
    kicker: '休息提醒 · 先登录',
    title: '登录卡片标题·休息',
    sub: ['登录后接着设置休息提醒。', SHELF_FOLLOWS],
    skip: '先不用 · 接着逛',
  },
  titlebar: {
    kicker: '登录 Brisquel',
    title: '登录卡片标题·架子',
    sub: ['拧多少次都不用登录；登录后可以收进架子，换电脑、换手机架子都在。'],
    skip: '先不登录',
  },
};

const SHELF: CopyKeys = {
  kicker: '收进架子 · 先登录',
  title: '登录卡片标题·架子',
  sub: ['拧多少次都不用登录；收进架子要登录，换电脑、换手机架子都在。'],
  skip: '先不收 · 接着拧',
};

/** Why an account is asked for, by what the user was about to do. */
export function getSignInCopy(reason: string | undefined, t: TFunction): SignInCopy {
  // `Object.hasOwn` keeps inherited names out: "toString" would otherwise find a function instead
  // of falling back to `SHELF`.
  const { kicker, title, sub, skip } = (Object.hasOwn(COPIES, reason ?? '') && COPIES[reason ?? '']) || SHELF;
  // The sentences are joined without a gap, so a translation has to bring its own space.
  return { kicker: t(kicker), title: t(title), sub: sub.map((key) => t(key)).join(''), skip: t(skip) };
}
