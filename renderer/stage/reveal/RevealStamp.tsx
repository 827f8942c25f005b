/*
 * Prints a stamp with the day and, if a twist brought the world, its number.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import './RevealStamp.css';

interface Props {
  readonly twist: number | null;
}

/**
 * Months count from 0, hence the 1: 21 December gives "12.21".
 */
const dateOf = (date: Date): string => `${date.getMonth() + 1}.${date.getDate()}`;

/** Which day this world belongs to, and which twist brought it. */
export function RevealStamp({ twist }: Props) {
  const { t } = useTranslation();
  // Read once on mounting, so a render after midnight keeps the day.
  const [date] = useState(() => dateOf(new Date()));
  return (
    <div className="bq-reveal-stamp">
      <span>{t('印章今日世界')}</span>
      <b>{date}</b>
      {twist !== null && <span>{t('印章第 {{n}} 拧', { n: twist })}</span>}
    </div>
  );
}
