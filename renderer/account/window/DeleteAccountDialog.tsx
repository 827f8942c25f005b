/*
 * Asks for a typed phrase before it deletes the account for good. The typed text decides whether
 * `AlertCard` allows confirming, and both its button and the Enter key end in `submit`. A success
 * is handed to `onDeleted`; a failure is logged, shown under the field and leaves the dialog ready
 * for another try.
 */
import { Trash2 } from 'lucide-react';
import { type KeyboardEvent, useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { deleteAccount } from '../../app/api/endpoints';
import { localLogger } from '../../app/log/localLogger';
import { useDialogFocus } from '../../app/motion/useDialogFocus';
import { AlertCard } from './AlertCard';
import './DeleteAccountDialog.css';

interface Props {
  readonly email: string | null | undefined;
  readonly onCancel: () => void;
  /** The server has deleted the account; the dialog stays as it is until it is closed. */
  readonly onDeleted: () => void;
}

export function DeleteAccountDialog({ email, onCancel, onDeleted }: Props) {
  const { t } = useTranslation();
  const fieldId = useId();
  const [typed, setTyped] = useState('');
  const [busy, setBusy] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  // Without an address the user types DELETE, so the phrase is never empty and an untouched field
  // never matches.
  const phrase = email?.trim() || 'DELETE';
  // Case and outer blanks don't matter: ' delete ' matches 'DELETE'.
  const isMatch = typed.trim().toLowerCase() === phrase.toLowerCase();

  const submit = async () => {
    // Enter in the field gets here without passing the disabled button, so the match has to be
    // checked again.
    if (!isMatch || busy) return;
    setBusy(true);
    setHasFailed(false);
    try {
      await deleteAccount();
      // `busy` stays true after this, so a deleted account can't be sent for deletion again; only
      // a failure resets it.
      onDeleted();
    } catch (error) {
      localLogger.warn('account', 'account not deleted', error);
      setHasFailed(true);
      setBusy(false);
    }
  };
  const press = ({ key, nativeEvent }: KeyboardEvent) => {
    // While an input method is composing, Enter accepts the suggested characters and must not
    // submit.
    if (key === 'Enter' && !nativeEvent.isComposing) void submit();
  };
  return (
    <AlertCard
      cardRef={useDialogFocus<HTMLDivElement>(busy, onCancel)}
      icon={<Trash2 size={28} />}
      title={t('注销账户？')}
      text={t('账户和架子会立刻删除，无法恢复，也不能再用这个账户登录。')}
      busy={busy}
      confirmLabel={t('永久注销')}
      canConfirm={isMatch}
      isDangerous
      onCancel={onCancel}
      onConfirm={() => void submit()}
    >
      <div className="bq-delete-proof">
        <label htmlFor={fieldId}>{t('输入 {{phrase}} 确认注销', { phrase })}</label>
        <input
          id={fieldId}
          type="text"
          autoComplete="off"
          spellCheck={false}
          value={typed}
          disabled={busy}
          onChange={({ target }) => setTyped(target.value)}
          onKeyDown={press}
        />
        {hasFailed && <p role="alert">{t('注销没有成功，请稍后再试')}</p>}
      </div>
    </AlertCard>
  );
}
