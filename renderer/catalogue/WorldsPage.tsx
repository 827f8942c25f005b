/*
 * Shows the recommended worlds in a grid that grows as the user scrolls, with one button to the
 * full list and one that opens a random world. A single paged list feeds everything: its items go
 * to the grid and to the random jump, its loadMore to the sentinel at the end, and its status to
 * the refresh on activation and to the status line.
 */
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { TITLE_BAR_HEIGHT } from '../../shared/windowChrome';
import { Button } from '../app/kit';
import { useLoadMoreSentinel } from '../app/motion/useLoadMoreSentinel';
import { PATHS } from '../app/navigation/paths';
import { useActivationRefresh } from '../app/navigation/useActivationRefresh';
import { useAutoHideOnScroll } from '../app/navigation/useAutoHideOnScroll';
import { ExploreGrid } from './homes/ExploreGrid';
import { ListStatus } from './homes/ListStatus';
import { useWorldPages } from './lists/useWorldPages';
import { useOpenWorld } from './useOpenWorld';
import './WorldsPage.css';

/**
 * Stands outside the component, so that each render hands the hook the same object.
 */
const EVERYTHING = { sort: 'recommended' } as const;

/** The immersive home: nothing but worlds. */
export function WorldsPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const open = useOpenWorld('grid');
  const scroller = useRef<HTMLDivElement>(null);
  useAutoHideOnScroll(scroller);
  const pages = useWorldPages(EVERYTHING);
  const { items, status, loadMore, retry, refresh, loadedAt } = pages;
  useActivationRefresh({ failed: status === 'error', retry, refresh, loadedAt });
  const sentinel = useLoadMoreSentinel(loadMore);
  const jump = () => {
    // The product stays below the length, so the index is in range: 40 items and a draw of 0.99
    // give 39. An empty list gives 0, where there is no world and nothing opens.
    const position = Math.floor(Math.random() * items.length);
    const world = items[position];
    if (world) open(world, position);
  };
  const isEmpty = items.length === 0;
  return (
    <div ref={scroller} className="bq-explore" style={{ paddingTop: TITLE_BAR_HEIGHT }}>
      <div className="bq-explore-ways">
        <Button variant="outline" size="sm" onClick={() => void navigate(PATHS.category('all'))}>
          {t('全部世界 →')}
        </Button>
        <Button variant="ink" size="sm" disabled={isEmpty} onClick={jump}>
          {t('随机跳一个世界')}
        </Button>
      </div>
      <ExploreGrid worlds={items} />
      {(isEmpty || status === 'error') && <ListStatus pages={pages} isAlone={isEmpty} />}
      <i ref={sentinel} className="bq-explore-end" />
    </div>
  );
}
