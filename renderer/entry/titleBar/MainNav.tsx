/*
 * Draws the row of page links and one shared indicator under the active link. The router's active
 * state becomes a class on the link; after a change of path or language a layout effect finds that
 * class in the DOM and copies the link's offset and width to the indicator. A ResizeObserver
 * repeats this when sizes change without a render.
 */
import { type RefObject, useLayoutEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { NavLink, useLocation } from 'react-router';
import { MonoLabel } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { PATHS } from '../../app/navigation/paths';
import { pageVariant } from '../pageVariant';
import { useGatedLink } from './useGatedLink';
import './MainNav.css';

/**
 * The order sets the columns: the link at index n takes grid column 2n + 1, so the calendar at
 * index 2 stands in column 5 and the even columns stay free.
 */
const NAV_ITEMS = [
  { key: 'today', path: PATHS.today, label: pageVariant === 'control' ? '今日' : '发现' },
  { key: 'flow', path: PATHS.flow, label: '世界流' },
  { key: 'calendar', path: PATHS.calendar, label: '日历' },
  { key: 'decor', path: PATHS.decor, label: '装饰' },
  { key: 'wallpaper', path: PATHS.wallpaper, label: '壁纸' },
  { key: 'reminder', path: PATHS.reminder, label: '提醒' },
  { key: 'shelf', path: PATHS.shelf, label: '架子' },
] as const;

/** Puts the bar under the active link. It slides there, but for the first time. */
function placeIndicator(nav: HTMLElement, bar: HTMLElement): void {
  const link = nav.querySelector<HTMLElement>('.is-active');
  if (link) {
    // Has to run before the width is set below: an empty width is the sign of the first placement.
    bar.classList.toggle('is-animated', bar.style.width !== '');
    bar.style.translate = `${link.offsetLeft}px`;
    bar.style.width = `${link.offsetWidth}px`;
  }
  // Without an active link the bar only turns transparent and keeps its last place and width.
  bar.style.opacity = link ? '1' : '0';
}

function useIndicator(nav: RefObject<HTMLElement | null>): RefObject<HTMLElement | null> {
  const bar = useRef<HTMLElement>(null);
  const { pathname } = useLocation();
  const { i18n } = useTranslation();

  // biome-ignore lint/correctness/useExhaustiveDependencies: another link, or other words in it
  useLayoutEffect(() => {
    if (nav.current && bar.current) placeIndicator(nav.current, bar.current);
  }, [nav, pathname, i18n.language]);

  // Fonts and the window's width change the sizes of links and of the space between them.
  useLayoutEffect(() => {
    const sizes = new ResizeObserver(() => {
      if (nav.current && bar.current) placeIndicator(nav.current, bar.current);
    });
    // The bar itself is left out, since placing it changes its width and would call the observer
    // again.
    for (const element of [nav.current, ...(nav.current?.children ?? [])])
      if (element && element !== bar.current) sizes.observe(element);
    return () => sizes.disconnect();
  }, [nav]);
  return bar;
}

export function MainNav() {
  const { t } = useTranslation();
  const gate = useGatedLink();
  const nav = useRef<HTMLElement>(null);
  const bar = useIndicator(nav);
  return (
    <nav ref={nav} className="bq-nav" aria-label={t('主导航')}>
      {NAV_ITEMS.map(({ key, path, label }, index) => (
        <NavLink
          key={key}
          to={path}
          end={path === PATHS.today}
          draggable={false}
          style={{ gridColumn: 2 * index + 1 }}
          className={({ isActive }) => cn('bq-nav-link', 'bq-no-drag', isActive && 'is-active')}
          onClick={gate(path)}
        >
          <MonoLabel>{t(label)}</MonoLabel>
        </NavLink>
      ))}
      <i ref={bar} className="bq-nav-indicator" />
    </nav>
  );
}
