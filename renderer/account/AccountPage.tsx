/*
 * Shows the signed-in user's account with its settings, and leads through signing out, feedback
 * and deleting the account. Buttons only open a dialog by its kind; useAccountModal holds which
 * one is open and its phase, and a single wrapper draws it. Confirming a sign-out and deleting the
 * account both end in requestSignOut, which closes the dialog and hands over to useSignOut.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { AppearanceSettingRow } from '../app/appearance/AppearanceSettingRow';
import { HomeThemeSettingRow } from '../app/appearance/HomeThemeSettingRow';
import { SectionLabel } from '../app/kit/SectionLabel';
import { logoutSession } from '../app/session/logoutSession';
import { LanguageSettingRow } from '../app/settings/LanguageSettingRow';
import { SystemSettingsRows } from '../app/settings/SystemSettingsRows';
import { useUser } from '../app/store/hooks';
import { ToastManager } from '../app/toast/ToastManager';
import { SoftwareUpdateSection } from '../updates/SoftwareUpdateSection';
import { AccountActions } from './window/AccountActions';
import { AccountCard } from './window/AccountCard';
import { AccountHelpSection } from './window/AccountHelpSection';
import { AccountStats } from './window/AccountStats';
import { DeleteAccountDialog } from './window/DeleteAccountDialog';
import { DeleteAccountRow } from './window/DeleteAccountRow';
import { FeedbackDialog } from './window/FeedbackDialog';
import { SignOutDialog } from './window/SignOutDialog';
import { useAccountModal } from './window/useAccountModal';
import './AccountPage.css';

/** Signs out once in the page's life: here, on the server if it answers in time, then in every other window. */
function useSignOut() {
  const { dispatch } = useUser();
  const navigate = useNavigate();
  // A ref changes at once, while loggingOut changes only with the next render, so a second call in
  // between is stopped too. It isn't set back, and neither is loggingOut.
  const hasBegun = useRef(false);
  const [loggingOut, setLoggingOut] = useState(false);
  const signOut = async () => {
    if (hasBegun.current) return;
    hasBegun.current = true;
    setLoggingOut(true);
    await dispatch(logoutSession());
    // Sent after the logout has been awaited. Where there is no desktop bridge, the message is
    // left out and the way home still follows.
    globalThis.desktopBridge?.ipc.sendMessage('app-logout');
    // Replaces the history entry, so that going back doesn't lead to the account of somebody who
    // has left.
    void navigate('/', { replace: true });
  };
  return { loggingOut, signOut };
}

/** The account window: who is signed in, what they prefer, and the ways out. */
export function AccountPage() {
  const { t } = useTranslation();
  const { currentUser, isLoading } = useUser();
  const { loggingOut, signOut } = useSignOut();
  const modal = useAccountModal();

  // Signing out is handed to closeThen instead of being called here, so it is tied to the dialog's
  // closing.
  const requestSignOut = () => modal.closeThen(() => void signOut());
  // The account is gone by now but its session isn't, here or in other windows, so it ends on the
  // same path as an ordinary sign-out.
  const onDeleted = () => {
    ToastManager.success('账户已注销');
    requestSignOut();
  };
  return (
    <div className="bq-account">
      <h1 className="bq-sr-only">{t('账户')}</h1>
      <span className="bq-account-word" aria-hidden="true">
        Account
      </span>
      <section className="bq-account-self" aria-label={t('账户')}>
        <AccountCard user={currentUser} loading={isLoading && !currentUser} />
        <AccountActions loggingOut={loggingOut} onLogout={() => modal.open('sign-out')} />
        <AccountStats />
        <DeleteAccountRow onDelete={() => modal.open('delete')} />
      </section>
      <div className="bq-account-settings">
        <SectionLabel>{t('偏好')}</SectionLabel>
        <HomeThemeSettingRow />
        <AppearanceSettingRow />
        <LanguageSettingRow />
        <SystemSettingsRows />
        <SoftwareUpdateSection />
        <AccountHelpSection onFeedback={() => modal.open('feedback')} />
      </div>
      {modal.kind && (
        <div className="bq-account-modal" data-phase={modal.phase}>
          <div onAnimationEnd={modal.onAnimationEnd}>
            {modal.kind === 'sign-out' && (
              <SignOutDialog busy={loggingOut} onCancel={modal.close} onConfirm={requestSignOut} />
            )}
            {modal.kind === 'feedback' && <FeedbackDialog onClose={modal.close} />}
            {modal.kind === 'delete' && (
              <DeleteAccountDialog email={currentUser?.email} onCancel={modal.close} onDeleted={onDeleted} />
            )}
          </div>
        </div>
      )}
    </div>
  );
}
