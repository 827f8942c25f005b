/*
 * Renders the terms and the privacy policy from one table of texts, so that both share a layout
 * and differ in words alone. `renderLegalPage` picks a text by page and language, turns its
 * heading and text pairs into sections in the order of the table, and passes the result to
 * `renderPage`. The texts are constants and nothing from a request gets into the markup except the
 * two keys, whose types allow two values each.
 */
import type { Answer } from '../protocol/endpoint';
import { type PageLanguage, renderPage } from './page';

/**
 * The values are the keys of `texts`. Adding one fails to compile until it has a text in both
 * languages, but its paths must also be added by hand to the switch in `website.ts`.
 */
export type LegalPage = 'terms' | 'privacy';

interface LegalText {
  /**
   * Plain text: `renderPage` escapes it for the browser's title, so a tag or an entity written
   * here would show up as typed.
   */
  readonly title: string;
  /**
   * HTML, unlike the title. The part in `em` gets the accent colour from the base style, and in
   * English the italic serif as well.
   */
  readonly headline: string;
  readonly lead: string;
  /**
   * Heading and text are both inserted as HTML without escaping, so a bare ampersand or angle
   * bracket must be written as an entity. The order here is the order on the page.
   */
  readonly sections: readonly (readonly [heading: string, text: string])[];
}

/**
 * Page first, then language. Nothing checks that the two languages say the same or have equally
 * many sections, so a change to one needs the same change in the other. The lead of the terms
 * counts its sections in words, "Five" and 五条, and has to follow when one is added or removed.
 */
const texts: Readonly<Record<LegalPage, Readonly<Record<PageLanguage, LegalText>>>> = {
  terms: {
    en: {
      title: 'Terms of Service',
      headline: 'Terms of <em>service</em>',
      lead: 'Five short rules between you and us.',
      sections: [
        [
          'Using Brisquel',
          'You may use Brisquel on your own computers, at home and at work. A few things, such as the shelf and clocks on the desktop, need an account.',
        ],
        [
          'Your account',
          'The account is yours alone. It can be signed in on one computer at a time. Keep your sign-in codes to yourself: whoever has one can sign in as you.',
        ],
        [
          'The worlds',
          'Worlds, pictures and sounds belong to the people who made them. Show them on your screens as much as you like. Don’t sell them, and don’t pass them off as your own.',
        ],
        [
          'What we can’t promise',
          'We take care that clocks tell the right time and that the server answers. Both can fail. Don’t rely on Brisquel where a wrong time or a missed reminder does harm.',
        ],
        [
          'Changes and the end',
          'New worlds come, and sometimes one goes. If these rules change, you will read it here first. You can delete your account in the app at any time, and the agreement ends with it.',
        ],
      ],
    },
    zh: {
      title: '服务条款',
      headline: '服务<em>条款</em>',
      lead: '你和我们之间，五条简短的约定。',
      sections: [
        ['使用 Brisquel', '你可以在自己的电脑上使用 Brisquel，在家、在公司都行。收进架子、放到桌面等功能需要账户。'],
        ['你的账户', '账户只属于你，同一时间只能在一台电脑上登录。验证码请自己保管：谁拿到它，谁就能以你的身份登录。'],
        ['这些世界', '世界、图画和声音属于它们的作者。在你的屏幕上尽管展示；请不要出售，也不要说成是自己的作品。'],
        [
          '我们无法保证的事',
          '我们用心让时钟走准、让服务器随时回应，但两者都可能出错。如果时间不准或错过提醒会造成损失，请不要只依赖 Brisquel。',
        ],
        [
          '变更与终止',
          '会有新的世界到来，偶尔也有世界离开。条款有变动时，会先写在这里。你随时可以在应用里注销账户，约定也随之结束。',
        ],
      ],
    },
  },
  privacy: {
    en: {
      title: 'Privacy Policy',
      headline: 'What we <em>know</em> of you',
      lead: 'As little as the clocks need.',
      sections: [
        [
          'With an account',
          'We keep your email address, your name if Google or Apple passes it on, the worlds on your shelf and the settings of your clocks. That is how your shelf finds you on another computer.',
        ],
        ['Without one', 'Your twists, your settings and the worlds you looked at stay on your computer.'],
        [
          'How the app is used',
          'The app reports which of its features are used, with its version and your system, under a random number or your account’s number. Never what is on your screen, and never what you type.',
        ],
        [
          'When something breaks',
          'Crash reports tell us where the app stopped. Email addresses and sign-in codes are taken out before a report leaves your computer. When you send feedback, its logs travel encrypted.',
        ],
        [
          'Getting rid of it',
          'Delete your account in the app, and your address, your shelf and your settings are gone at once. We sell nothing to anybody.',
        ],
      ],
    },
    zh: {
      title: '隐私政策',
      headline: '我们<em>知道</em>什么',
      lead: '只知道时钟需要的那一点。',
      sections: [
        [
          '有账户时',
          '我们保存你的邮箱地址、Google 或 Apple 提供的名字、架子上的世界和时钟的设置。换一台电脑，架子也能跟着你。',
        ],
        ['没有账户时', '拧过几次、怎么设置、看过哪些世界，都只留在你的电脑上。'],
        [
          '应用的使用情况',
          '应用会报告用到了哪些功能，附上版本和系统信息，以一个随机编号或你的账户编号标记。不会报告屏幕上的内容，也不会报告你输入的文字。',
        ],
        [
          '出错的时候',
          '崩溃报告告诉我们应用停在了哪里。邮箱地址和验证码在报告离开你的电脑之前就会去掉。你发送反馈时，日志会加密传输。',
        ],
        ['删除', '在应用里注销账户，邮箱地址、架子和设置会立即删除。我们不向任何人出售数据。'],
      ],
    },
  },
};

/**
 * Comes after the base style, so it wins where selectors weigh the same: the margin under `h1`
 * replaces the zero that the base gives to everything. A section shows its heading in one third
 * and its text in two thirds of the width left by the gap; up to 640px they stand one above the
 * other. The zero minimum lets a column get narrower than its longest word.
 */
const style = `
body { max-width: 1040px; margin: 0 auto; padding: 40px 32px 96px }
.back { text-decoration: none }
.back:hover { color: var(--ink) }
header { padding: 96px 0 64px }
h1 { margin-bottom: 20px }
header p { font-size: 18px }
section { display: grid; grid-template-columns: minmax(0, 1fr) minmax(0, 2fr); gap: 12px 40px; padding: 24px 0; border-top: 1px solid var(--line) }
h2 { font-size: 15px; font-weight: 700 }
section p { max-width: 62ch }
@media (max-width: 640px) { section { grid-template-columns: 1fr } header { padding: 56px 0 40px } }
`;

/**
 * For `privacy` and `zh` the browser's title becomes "隐私政策 · Brisquel" and the link back leads to
 * `/zh`, so the reader stays in the chosen language.
 */
export function renderLegalPage(page: LegalPage, language: PageLanguage): Answer {
  const text = texts[page][language];
  const sections = text.sections.map(([heading, words]) => `<section><h2>${heading}</h2><p>${words}</p></section>`);
  // The sections are joined explicitly, because an array put straight into a template string would
  // bring commas onto the page.
  const body = `
<a class="label back" href="/${language}">← Brisquel</a>
<header><h1>${text.headline}</h1><p>${text.lead}</p></header>
${sections.join('\n')}`;
  // No script is passed, and so the policy that `renderPage` sends along forbids scripts on these
  // pages altogether.
  return renderPage({ language, title: `${text.title} · Brisquel`, body, style });
}
