/*
 * Shows what to search for beside the results: the recent terms handed in by the parent, and
 * suggestions fetched for the current language. Both become buttons that give their own term to
 * onPick. The suggested heading stands while the fetch is pending and goes only when the list
 * turns out empty, so null and an empty list must stay distinct.
 */
import { History } from 'lucide-react';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getSearchSuggestions } from '../../app/api/endpoints';
import { MonoLabel } from '../../app/kit';
import './SearchSidePanel.css';

interface Props {
  readonly recent: readonly string[];
  readonly onPick: (term: string) => void;
}

/** The server's ideas for this language; null until they are there, none after a failure. */
function useSuggestions(): readonly string[] | null {
  const { language } = useTranslation().i18n;
  const [suggestions, setSuggestions] = useState<readonly string[] | null>(null);
  useEffect(() => {
    // Each run of the effect has its own flag, which its cleanup lowers. An answer for the
    // previous language that comes late is dropped instead of replacing the newer one; until then
    // the old suggestions stay.
    let isCurrent = true;
    const show = (next: readonly string[]) => {
      if (isCurrent) setSuggestions(next);
    };
    getSearchSuggestions(language).then(show, () => show([]));
    return () => {
      isCurrent = false;
    };
  }, [language]);
  return suggestions;
}

/**
 * Terms double as React keys, so repeats are taken out first: a, b, a gives the two buttons a and
 * b.
 */
function Chips({ terms, onPick }: { readonly terms: readonly string[]; readonly onPick: Props['onPick'] }) {
  return (
    <div className="bq-search-chips">
      {[...new Set(terms)].map((term) => (
        <button key={term} type="button" title={term} onClick={() => onPick(term)}>
          {term}
        </button>
      ))}
    </div>
  );
}

export function SearchSidePanel({ recent, onPick }: Props) {
  const { t } = useTranslation();
  const suggestions = useSuggestions();
  return (
    <aside className="bq-search-side">
      {recent.length > 0 && (
        <section>
          <h2>
            <History size={14} />
            <MonoLabel>{t('最近搜索')}</MonoLabel>
          </h2>
          <Chips terms={recent} onPick={onPick} />
        </section>
      )}
      {suggestions?.length !== 0 && (
        <section className="bq-search-suggested">
          <h2>
            <MonoLabel>{t('推荐')}</MonoLabel>
          </h2>
          {suggestions && <Chips terms={suggestions} onPick={onPick} />}
        </section>
      )}
      <footer>
        <p>{t('按名字、类别、心情都能搜。')}</p>
        <p>{t('输入法确认中的字不会触发搜索。')}</p>
      </footer>
    </aside>
  );
}
