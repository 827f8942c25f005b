/*
 * Lays out email sign-in as two panels, one for the address and one for the code, both mounted
 * from the start and fed by the same `actions` object. The screen keeps no step of its own:
 * `actions.emailCodeSent` alone decides which panel is at hand. The header holds the way back and
 * shows either the step marks or, while a verification page is open, a button that cancels it.
 */
import { ArrowRight, ChevronLeft, X } from 'lucide-react';
import type { AnimationEvent, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { AntonNumber, MonoLabel } from '../../app/kit';
import { Wordmark } from '../../app/kit/Wordmark';
import type { LoginActions } from '../useLoginActions';
import { EmailCodeStep } from './EmailCodeStep';
import { EmailStepForm } from './EmailStepForm';
import './EmailSignInScreen.css';

type StepState = 'now' | 'done' | 'later';

interface Props {
  readonly actions: LoginActions;
  readonly onBack: () => void;
  /** On its way out, for the sheet or with the whole dialog. */
  readonly exiting: boolean;
  /**
   * Counts only while `exiting`: true then writes "closing" to `data-exiting`, false writes
   * "switching". Without `exiting` the attribute is left out.
   */
  readonly closing: boolean;
  /**
   * Also called for animations that end inside the panels, because the event bubbles; the receiver
   * has to tell them apart by the event.
   */
  readonly onExitEnd: (event: AnimationEvent) => void;
}

interface PanelProps {
  readonly no: number;
  readonly state: StepState;
  readonly children: ReactNode;
}

/**
 * The big number is for the eye only; screen readers skip it and get the content alone.
 */
const Panel = ({ no, state, children }: PanelProps) => (
  <section className="bq-email-panel" data-state={state}>
    <span aria-hidden="true">
      <AntonNumber value={no} digits={2} outline className="bq-email-panel-no" />
    </span>
    <div className="bq-email-panel-content">{children}</div>
  </section>
);

/** Both steps side by side, the one at hand in front. Its header stands where the window's title bar was. */
export function EmailSignInScreen({ actions, onBack, exiting, closing, onExitEnd }: Props) {
  const { t } = useTranslation();
  const isSent = actions.emailCodeSent;
  // Feeds the header's marks and has to agree with the `state` given to each panel below.
  const steps: readonly StepState[] = isSent ? ['done', 'now'] : ['now', 'later'];
  return (
    <div
      className="bq-email"
      data-system={globalThis.desktopBridge?.platform}
      data-exiting={exiting ? (closing ? 'closing' : 'switching') : undefined}
      inert={exiting}
      onAnimationEnd={onExitEnd}
    >
      <header className="bq-email-header">
        <button type="button" onClick={onBack}>
          <ChevronLeft size={18} />
          {t('返回')}
        </button>
        <Wordmark />
        {actions.isVerificationOpen ? (
          <button type="button" onClick={() => void actions.handleCancelVerification()}>
            {t('关闭安全验证')}
            <X size={18} />
          </button>
        ) : (
          <span className="bq-email-steps">
            {steps.map((state, index) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: a fixed list
              <i key={index} data-state={state} />
            ))}
            <MonoLabel>{t('邮箱登录 · 2 步')}</MonoLabel>
          </span>
        )}
      </header>
      <div className="bq-email-panels">
        <Panel no={1} state={isSent ? 'done' : 'now'}>
          <EmailStepForm actions={actions} />
        </Panel>
        <span className="bq-email-arrow">
          <ArrowRight size={20} />
        </span>
        <Panel no={2} state={isSent ? 'now' : 'later'}>
          <EmailCodeStep actions={actions} />
        </Panel>
      </div>
    </div>
  );
}
