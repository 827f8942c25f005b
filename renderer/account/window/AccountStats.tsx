/*
 * Shows three counts of the account side by side: worlds on the shelf, on the desk and twisted
 * today. Each comes from a hook of its own: the shelf is asked for once per mount, the desk
 * follows its hook, and today's result is read again on each render, which a focus of the window
 * brings about.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { getShelfIds } from '../../app/api/endpoints';
import { useDeskWorldIds } from '../../app/desk/deskWorlds';
import { MonoLabel } from '../../app/kit';
import { localLogger } from '../../app/log/localLogger';
import { stageOwner } from '../../app/session/stageOwner';
import { useAppSelector } from '../../app/store/hooks';
import { readTodayResult } from '../../stage/todayResult';
import './AccountStats.css';

/** Null until the answer is there, and for good when there is none. */
function useShelfCount(): number | null {
  const [count, setCount] = useState<number | null>(null);
  useEffect(() => {
    // An answer that arrives after unmounting is dropped instead of setting state.
    let isCurrent = true;
    // A failure is only logged; the count stays null and the page shows a dash.
    getShelfIds().then(
      (ids) => isCurrent && setCount(ids.length),
      (error) => localLogger.warn('account', 'shelf not counted', error),
    );
    return () => {
      isCurrent = false;
    };
  }, []);
  return count;
}

/** The main window counts the twists; whoever comes back from there sees the new number. */
function useTwistCount(): number {
  const owner = useAppSelector(({ auth }) => stageOwner(auth));
  // The number itself is of no interest: changing it forces a render, and that render reads
  // today's result anew.
  const [, setReadings] = useState(0);
  useEffect(() => {
    const readAgain = () => setReadings((readings) => readings + 1);
    window.addEventListener('focus', readAgain);
    return () => window.removeEventListener('focus', readAgain);
  }, []);
  return readTodayResult(owner)?.twists ?? 0;
}

export function AccountStats() {
  const { t } = useTranslation();
  // The hooks run inside this array, so its entries must stay unconditional and in order. Only
  // null becomes a dash; an empty shelf shows 0.
  const counts = [
    [useShelfCount() ?? '–', '在架子上'],
    [useDeskWorldIds().deskIds.size, '正在桌面上'],
    [useTwistCount(), '今天拧过'],
  ] as const;
  return (
    <section className="bq-account-stats">
      {counts.map(([count, label]) => (
        <p key={label}>
          <span className="bq-number">{count}</span>
          <MonoLabel>{t(label)}</MonoLabel>
        </p>
      ))}
      <p className="bq-muted">{t('揭晓过或放到过桌面的都算收集，跟着账号走。')}</p>
    </section>
  );
}
