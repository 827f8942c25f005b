/*
 * Offers what can be done with a revealed world: one main button and a row of secondary ones.
 * Sign-in state splits the row, so guests get keeping, full screen, a trial and another twist,
 * while members get full screen and keeping with its progress. The same props go to the main
 * button and to the chosen row, and each takes what it needs. Nothing is stored here; status comes
 * in through props and clicks go out through callbacks.
 */
import { Archive, Check, Maximize, Monitor, RotateCw } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Button } from '../../app/kit';
import type { KeepStatus } from './useRevealKeep';
import './RevealActions.css';

interface Props {
  readonly signedIn: boolean;
  readonly hasTrial?: boolean;
  /** The world has a clock on the desktop. */
  readonly onDesk: boolean;
  readonly keepStatus: KeepStatus;
  readonly onPlace: () => void;
  /** Absent for a clock that can't go full screen. */
  readonly onFullscreen?: () => void;
  readonly onShowDesk: () => void;
  readonly onTrial: () => void;
  readonly onKeep: () => void;
  readonly onAgain: () => void;
}

type SecondaryProps = Omit<Parameters<typeof Button>[0], 'variant' | 'className'>;

/**
 * Variant and class come after the spread, so they hold whatever is passed in.
 */
const Secondary = (props: SecondaryProps) => <Button {...props} variant="outline" className="bq-reveal-secondary" />;

function FullscreenButton({ onClick }: { readonly onClick: () => void }) {
  const { t } = useTranslation();
  return (
    <Secondary icon={<Maximize />} onClick={onClick}>
      {t('全屏')}
    </Secondary>
  );
}

/**
 * The keys are the values of KeepStatus, so a status can look up its text directly; the texts are
 * themselves keys for t.
 */
const KEEP_TEXTS = { kept: '在架子上', pending: '正在收进架子', none: '这款收不进架子', idle: '收进架子' } as const;

/**
 * Without a desktopBridge the platform is undefined and the hint falls back to Ctrl+D.
 */
const placeKeys = (): string => (globalThis.desktopBridge?.platform === 'darwin' ? '⌘D' : 'Ctrl+D');

/** One button for all that it says: signing in or placing the world leaves the focus on it. */
function MainButton({ signedIn, onDesk, onPlace, onShowDesk }: Props) {
  const { t } = useTranslation();
  // Both branches return a Button without a key in the same position, so React updates the one
  // that is there instead of mounting another. That is what keeps the focus.
  if (signedIn && onDesk) {
    return (
      <Button
        variant="ink"
        className="bq-reveal-main"
        icon={<Check />}
        shortcut="→"
        data-desk-place-button
        onClick={onShowDesk}
      >
        {t('已在桌面上 · 去桌面看看')}
      </Button>
    );
  }
  // For a guest the shortcut is left out and the data attribute is undefined, which React doesn't
  // write to the element.
  return (
    <Button
      className="bq-reveal-main"
      icon={<Monitor />}
      shortcut={signedIn ? `${t('直接上桌')} · ${placeKeys()}` : undefined}
      data-desk-place-button={signedIn || undefined}
      onClick={onPlace}
    >
      {t('放到桌面')}
    </Button>
  );
}

/**
 * A trial is offered unless hasTrial is explicitly false; leaving it out counts as true.
 */
function GuestActions({ hasTrial = true, keepStatus, onFullscreen, onTrial, onKeep, onAgain }: Props) {
  const { t } = useTranslation();
  const canBeKept = keepStatus !== 'none';
  return (
    <>
      <Secondary icon={<Archive />} disabled={!canBeKept} onClick={onKeep}>
        {t(canBeKept ? '收进我的架子' : KEEP_TEXTS.none)}
      </Secondary>
      {onFullscreen && <FullscreenButton onClick={onFullscreen} />}
      {hasTrial && <Secondary onClick={onTrial}>{t('试看')}</Secondary>}
      <Secondary icon={<RotateCw />} shortcut="Space" onClick={onAgain}>
        {t('再拧一次')}
      </Secondary>
    </>
  );
}

/**
 * The keep button takes clicks only while idle: pending, kept and none all disable it, and the
 * text tells which of them it is.
 */
function MemberActions({ keepStatus, onFullscreen, onKeep }: Props) {
  const { t } = useTranslation();
  const isKept = keepStatus === 'kept';
  return (
    <>
      {onFullscreen && <FullscreenButton onClick={onFullscreen} />}
      <Secondary
        icon={isKept ? <Check /> : <Archive />}
        disabled={keepStatus !== 'idle'}
        data-kept={isKept}
        data-none={keepStatus === 'none'}
        onClick={onKeep}
      >
        {t(KEEP_TEXTS[keepStatus])}
      </Secondary>
    </>
  );
}

/** What to do with the world that has just been revealed. */
export const RevealActions = (props: Props) => (
  <>
    <MainButton {...props} />
    <div className="bq-reveal-more">{props.signedIn ? <MemberActions {...props} /> : <GuestActions {...props} />}</div>
  </>
);
