import { expect, test } from 'vitest';
import { CONTENT_LOCALES, type Locale } from '../../../shared/locales';
import { signinResources } from './signinResources';

const reasons = [
  '登录后接着放到桌面。',
  '登录后接着设为壁纸。',
  '登录后接着全屏。',
  '登录后接着设置休息提醒。',
] as const;

const titles = [
  '登录卡片标题·桌面',
  '登录卡片标题·壁纸',
  '登录卡片标题·全屏',
  '登录卡片标题·休息',
  '登录卡片标题·架子',
] as const;

const leadEnds: Readonly<Record<Locale, RegExp>> = {
  en: /\S — $/,
  'zh-Hans': /，$/,
  'zh-Hant': /，$/,
  ja: /。$/,
  ko: /\S\. $/,
  de: /\S — $/,
  es: /\S; $/,
  fr: /\S — $/,
  'pt-BR': /\S — $/,
  it: /\S — $/,
  id: /\S — $/,
  vi: /\S — $/,
  th: /\S $/,
};

test.each(CONTENT_LOCALES)('the sign-in texts fit together in %s', (locale) => {
  const texts = signinResources[locale];
  const reasonEnd = ['zh-Hans', 'zh-Hant', 'ja'].includes(locale) ? /\S$/ : /\S $/;
  for (const key of reasons) expect(texts[key]).toMatch(reasonEnd);
  expect(texts['不用密码。我们发一个 6 位验证码到这个邮箱，']).toMatch(leadEnds[locale]);
  for (const key of titles) expect(texts[key]).toMatch(/^[^<]*<accent>[^<]+<\/accent>[^<]*$/);
  for (const key of ['登录 Brisquel', '授权完成会自动回到 Brisquel', 'Brisquel 验证码邮件'] as const) {
    expect(texts[key]).toContain('Brisquel');
  }
});
