/*
 * Shows who is signed in: an avatar letter, a name, the address with the way of signing in, and a
 * button that copies the user id. The name falls back step by step, from first and last name to
 * the front part of the address to a general text. While `loading` is set, a crown and a loading
 * text stand in for letter and name.
 */
import { Copy } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Crown } from '../../app/kit';
import type { TextKey } from '../../app/languages/resources';
import { localLogger } from '../../app/log/localLogger';
import type { CurrentUser } from '../../app/session/currentUser';
import { ToastManager } from '../../app/toast/ToastManager';
import './AccountCard.css';

/**
 * A provider that isn't listed here gives undefined, and the card then shows the address without a
 * method.
 */
const METHODS: Readonly<Record<string, TextKey>> = {
  email: '邮箱登录',
  google: 'Google 登录',
  apple: 'Apple 登录',
};

/**
 * Handles its own failure with a log entry and a toast, so the click handler can drop the promise.
 */
async function copyId(id: CurrentUser['id']): Promise<void> {
  try {
    await navigator.clipboard.writeText(String(id));
    ToastManager.success('User ID copied');
  } catch (error) {
    localLogger.warn('account', 'user id not copied', error);
    ToastManager.error('Failed to copy User ID');
  }
}

/** Nothing for somebody without any name. */
function nameOf({ firstName, lastName, email }: Partial<CurrentUser>): string {
  // Trims before it filters, so blanks don't count as a name: ' Ann ' and '  ' give 'Ann', without
  // a trailing space.
  const names = [firstName, lastName].map((name) => name?.trim()).filter(Boolean);
  return names.join(' ') || (email?.split('@')[0] ?? '');
}

interface Props {
  readonly user: CurrentUser | null;
  readonly loading: boolean;
}

export function AccountCard({ user, loading }: Props) {
  const { t } = useTranslation();
  const { id, email, provider } = user ?? {};
  // `nameOf` gives an empty string rather than null, hence `||`.
  const name = nameOf(user ?? {}) || t('Brisquel User');
  const method = METHODS[provider ?? ''];
  return (
    <div className="bq-account-card">
      <span className="bq-account-avatar" aria-hidden="true">
        {loading ? <Crown size={30} /> : [...name][0]?.toUpperCase()}
      </span>
      <p>
        <strong>{loading ? t('Loading account...') : name}</strong>
        <span>
          {email || t('No email available')}
          {/* The dot stays with the address when the line breaks. */}
          {method && `\u00a0· ${t(method)}`}
        </span>
      </p>
      <button
        type="button"
        aria-label={t('Copy user ID')}
        title={t('Copy user ID')}
        disabled={loading || !id}
        onClick={() => id && void copyId(id)}
      >
        <Copy size={17} />
      </button>
    </div>
  );
}
