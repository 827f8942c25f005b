/*
 * Puts the parts of the UI kit on one page, with an index and switches for theme, appearance and
 * language beside them. SECTIONS sets the order for both the index and the content, so their
 * numbers agree. ShowcasePage holds the chosen look and gives the switches a function that takes
 * partial changes, while the provider hands the showcase's own translator to everything inside.
 */
import { I18nextProvider } from 'react-i18next';
import { CONTENT_LOCALES } from '../../../shared/locales';
import { Crown, MonoLabel } from '../../app/kit';
import { RichText } from '../../app/kit/RichText';
import { prefersReducedMotion } from '../../app/motion/reducedMotion';
import { Choice } from './Choice';
import { APPEARANCES, showcaseI18n, THEMES, useLook } from './look';
import { Section } from './Section';
import { Buttons } from './sections/Buttons';
import { Colors } from './sections/Colors';
import { Labels } from './sections/Labels';
import { LineBreaks } from './sections/LineBreaks';
import { Motion } from './sections/Motion';
import { Placeholder } from './sections/Placeholder';
import { Settings } from './sections/Settings';
import { States } from './sections/States';
import { Tiles } from './sections/Tiles';
import { Type } from './sections/Type';
import { Waiting } from './sections/Waiting';
import { Worlds } from './sections/Worlds';
import './ShowcasePage.css';
import { useShowcaseText } from './useShowcaseText';

/**
 * Each title is a translation key and a React key at once, so it must be unique. The position
 * gives the number: the first entry becomes part-1 and the twelfth part-12, and moving an entry
 * renumbers those after it. The const assertion keeps the titles as literals, which Section's
 * title type asks for.
 */
const SECTIONS = [
  ['颜色', Colors],
  ['文字', Type],
  ['按钮', Buttons],
  ['标签与数字', Labels],
  ['色块', Tiles],
  ['世界卡片', Worlds],
  ['等待', Waiting],
  ['空与错', States],
  ['设置', Settings],
  ['换行', LineBreaks],
  ['动作', Motion],
  ['占位', Placeholder],
] as const;

function Head() {
  const t = useShowcaseText();
  return (
    <header className="bq-showcase-head bq-tone bq-tone--acc">
      <MonoLabel>Brisquel · UI kit</MonoLabel>
      <h1 className="bq-title">
        <RichText>{t('拆开来看，<em>一件</em>一件')}</RichText>
      </h1>
      <Crown size={420} />
    </header>
  );
}

/** The keyboard goes on from there, too. */
function goTo(no: number): void {
  // Should there be no such part, the optional calls below do nothing.
  const part = document.getElementById(`part-${no}`);
  // Focusing would normally scroll at once and leave nothing for the smooth movement, so that is
  // turned off here and the next line does the scrolling.
  part?.focus({ preventScroll: true });
  part?.scrollIntoView({ behavior: prefersReducedMotion() ? 'auto' : 'smooth' });
}

/**
 * Positions count from 0 and ids from 1, hence index + 1, the same sum that ShowcasePage passes to
 * Section. The last button stands apart from the list: it changes the hash and so leaves for
 * another page.
 */
function Index() {
  const t = useShowcaseText();
  return (
    <nav>
      {SECTIONS.map(([title], index) => (
        <button key={title} type="button" onClick={() => goTo(index + 1)}>
          {t(title)}
        </button>
      ))}
      <button type="button" onClick={() => window.location.assign('#/showcase/worlds')}>
        {t('所有世界')} →
      </button>
    </nav>
  );
}

/** Every piece of the kit in every state: to look at while building it, in development builds only. */
export function ShowcasePage() {
  // Each switch sends one field and useLook keeps the other two. The language also becomes the
  // wrapper's lang, which the browser can use to choose glyphs and line breaks.
  const [look, change] = useLook();
  return (
    <I18nextProvider i18n={showcaseI18n}>
      <div className="bq-showcase" lang={look.language}>
        <aside>
          <Choice name="Theme" options={THEMES} value={look.theme} onChange={(theme) => change({ theme })} />
          <Choice
            name="Appearance"
            options={APPEARANCES}
            value={look.appearance}
            onChange={(appearance) => change({ appearance })}
          />
          <Choice
            name="Language"
            options={CONTENT_LOCALES}
            value={look.language}
            onChange={(language) => change({ language })}
          />
          <Index />
        </aside>
        <main>
          <Head />
          {SECTIONS.map(([title, Content], index) => (
            <Section key={title} no={index + 1} title={title}>
              <Content />
            </Section>
          ))}
        </main>
      </div>
    </I18nextProvider>
  );
}
