/*
 * Lays out a modal question with an icon, a title, a text, optional content and two buttons. It
 * holds no state: the caller decides when it is busy, whether confirming is allowed and what
 * either answer does. The ids made here tie title and text to the dialog role for screen readers.
 */
import { type ReactNode, type RefObject, useId } from 'react';
import { useTranslation } from 'react-i18next';
import { Button, Crown } from '../../app/kit';
import './AlertCard.css';

interface Props {
  /**
   * Sits on the outer element, whose tabIndex of -1 lets a script focus it without making it a tab
   * stop.
   */
  readonly cardRef: RefObject<HTMLDivElement | null>;
  readonly icon: ReactNode;
  readonly title: string;
  readonly text: string;
  /**
   * Disables both answers and puts a crown in place of the confirm label; the aria-label keeps the
   * button's name meanwhile.
   */
  readonly busy: boolean;
  readonly confirmLabel: string;
  /**
   * False blocks confirming alone; cancelling stays possible.
   */
  readonly canConfirm?: boolean;
  /** What it does can't be undone. */
  readonly isDangerous?: boolean;
  readonly onCancel: () => void;
  readonly onConfirm: () => void;
  readonly children?: ReactNode;
}

/** A question with two answers. */
export function AlertCard({
  cardRef,
  icon,
  title,
  text,
  busy,
  confirmLabel,
  canConfirm = true,
  isDangerous = false,
  onCancel,
  onConfirm,
  children,
}: Props) {
  const { t } = useTranslation();
  const [titleId, textId] = [useId(), useId()];
  return (
    <div
      ref={cardRef}
      className="bq-alert"
      data-dangerous={isDangerous || undefined}
      role="alertdialog"
      aria-modal="true"
      aria-labelledby={titleId}
      aria-describedby={textId}
      aria-busy={busy}
      tabIndex={-1}
    >
      {icon}
      <h2 id={titleId} className="bq-title">
        {title}
      </h2>
      <p id={textId}>{text}</p>
      {children}
      <div className="bq-alert-answers">
        <Button size="md" variant="outline" disabled={busy} onClick={onCancel}>
          {t('取消')}
        </Button>
        <Button size="md" variant="ink" disabled={busy || !canConfirm} aria-label={confirmLabel} onClick={onConfirm}>
          {busy ? <Crown size={20} /> : confirmLabel}
        </Button>
      </div>
    </div>
  );
}
