/*
 * Draws the search's key hints as things to click. It listens to no keys itself: every click goes
 * to a function handed in, most of them from the search panel.
 */
import { useTranslation } from 'react-i18next';
import { Kbd } from '../../app/kit/Kbd';
import { isMac, placeKeys } from './placeKeys';
import type { SearchPanel } from './useSearchPanel';
import './SearchFooter.css';

interface Props extends Pick<SearchPanel, 'step' | 'enter' | 'toActions'> {
  readonly onFocus: () => void;
}

/** The keys that the search listens to; they can be clicked too. */
export function SearchFooter({ step, enter, toActions, onFocus }: Props) {
  const { t } = useTranslation();
  // With tabIndex -1 the hints stay out of the Tab order, as Tab is itself shown as a key for
  // reaching the actions. `enter` is wrapped so that the click event doesn't arrive as its
  // argument, where `true` stands for placing.
  return (
    <footer className="bq-search-footer">
      <span>
        <Kbd label={t('上一个')} tabIndex={-1} onClick={() => step(-1)}>
          ↑
        </Kbd>
        <Kbd label={t('下一个')} tabIndex={-1} onClick={() => step(1)}>
          ↓
        </Kbd>
        {t('选择')}
      </span>
      <button type="button" tabIndex={-1} onClick={() => enter()}>
        <Kbd>↵</Kbd>
        {t('打开')}
      </button>
      <button type="button" tabIndex={-1} onClick={() => enter(true)}>
        <Kbd>{placeKeys()}</Kbd>
        {t('放到桌面')}
      </button>
      <button type="button" tabIndex={-1} onClick={toActions}>
        <Kbd>Tab</Kbd>
        {t('切到动作')}
      </button>
      <button type="button" tabIndex={-1} className="bq-search-anytime" onClick={onFocus}>
        <Kbd>{isMac() ? '⌘' : 'Ctrl'}</Kbd>
        <Kbd>K</Kbd>
        {t('随时唤起')}
      </button>
    </footer>
  );
}
