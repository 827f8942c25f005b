/*
 * Sets the reason for signing in beside the ways to do it, and passes each choice upward without
 * starting anything itself. `waiting` and `finishing` add a status line and lock the buttons;
 * `closing` makes the whole pane inert while it leaves. The end of an animation goes to
 * `onExitEnd`, so the owner can wait for the exit.
 */
import { ArrowDownToLine } from 'lucide-react';
import type { AnimationEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { MonoLabel } from '../../app/kit';
import { useIsSpaced } from '../../app/kit/interfaceLanguage';
import type { BrowserProvider } from '../browser/openLogin';
import type { SignInCopy } from './getSignInCopy';
import { LegalConsentLine } from './LegalConsentLine';
import { SignInProviderButtons } from './SignInProviderButtons';
import { SignInStatus } from './SignInStatus';
import './SignInSheet.css';

export type SignInMethod = BrowserProvider | 'email';

/**
 * The capture group makes `split` keep the marked part: a title with "here" between the tags gives
 * the text before, "here" and the text after.
 */
const ACCENT = /<accent>([\s\S]*?)<\/accent>/;

interface Props {
  readonly copy: SignInCopy;
  /** The provider whose answer the browser is to bring. */
  readonly waiting: BrowserProvider | null;
  /**
   * Wins over `waiting`: the status then names no provider and offers no cancel button.
   */
  readonly finishing: boolean;
  readonly closing: boolean;
  readonly onSelect: (method: SignInMethod) => void;
  readonly onCancelWaiting: () => void;
  readonly onClose: () => void;
  readonly onExitEnd: (event: AnimationEvent) => void;
}

/** Rises from the window's lower edge and says why an account is asked for. */
export function SignInSheet({
  copy,
  waiting,
  finishing,
  closing,
  onSelect,
  onCancelWaiting,
  onClose,
  onExitEnd,
}: Props) {
  const { t } = useTranslation();
  // Adds the space between the two sentences only if the language needs one and `copy.sub` doesn't
  // bring it.
  const gap = useIsSpaced() && !copy.sub.endsWith(' ') ? ' ' : '';
  const isBusy = waiting !== null || finishing;
  const isOff = isBusy || closing;
  // A title without the tags comes back as one piece, and the other two are undefined and draw
  // nothing.
  const [before, accent, after] = copy.title.split(ACCENT);
  // `|| undefined` leaves the attribute out; a plain false would be written as "false" and still
  // match a selector for its presence.
  return (
    <div className="bq-sheet-pane" data-closing={closing || undefined} inert={closing}>
      <div className="bq-sheet" role="dialog" aria-modal="true" aria-label={t('登录')} onAnimationEnd={onExitEnd}>
        <span className="bq-sheet-grab" />
        <div className="bq-sheet-columns" data-busy={isBusy || undefined}>
          <div>
            <MonoLabel className="bq-sheet-kicker bq-accent">
              <ArrowDownToLine size={15} />
              {copy.kicker}
            </MonoLabel>
            <h2 className="bq-sheet-title">
              {before}
              {accent && <span className="bq-accent">{accent}</span>}
              {after}
            </h2>
            <p>
              {copy.sub}
              {gap}
              <strong>{t('第一次登录自动建账号。')}</strong>
            </p>
          </div>
          <div className="bq-sheet-methods">
            <SignInProviderButtons disabled={isOff} onSelect={onSelect} />
            <LegalConsentLine disabled={isOff} />
          </div>
        </div>
        {isBusy && <SignInStatus provider={finishing ? null : waiting} onCancel={onCancelWaiting} />}
      </div>
      {/* After the sheet: the keyboard comes to the ways in first. */}
      <button
        type="button"
        className="bq-sheet-backdrop bq-no-drag"
        aria-label={copy.skip}
        disabled={isOff}
        onClick={onClose}
      />
    </div>
  );
}
