/*
 * Lets the user write feedback and send it to the main process. Each change goes through `write`,
 * which keeps the module's `draft` and the state in step; the draft outlives the dialog, the state
 * doesn't. `submit` sends the trimmed text, then empties the draft and closes, whereas a failure
 * keeps both text and dialog. While sending, the field and both buttons are disabled.
 */
import { Clock3, LockKeyhole } from 'lucide-react';
import { useId, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { LONGEST_FEEDBACK } from '../../../shared/longestFeedback';
import { errorMessageOf } from '../../app/http/clientErrors';
import { Button } from '../../app/kit';
import { localLogger } from '../../app/log/localLogger';
import { useDialogFocus } from '../../app/motion/useDialogFocus';
import { ToastManager } from '../../app/toast/ToastManager';
import { sendFeedback } from './sendFeedback';
import './AlertCard.css';
import './FeedbackDialog.css';

/** What hasn't been sent yet: whoever closes the dialog finds it there again. */
let draft = '';

export function FeedbackDialog({ onClose }: { readonly onClose: () => void }) {
  const { t } = useTranslation();
  const [titleId, noteId] = [useId(), useId()];
  // Reads the draft on mounting only; later changes come through `write`.
  const [text, setText] = useState(draft);
  const [isSending, setSending] = useState(false);
  const card = useDialogFocus<HTMLDivElement>(isSending, onClose);
  // Blanks alone count as empty and keep the send button disabled.
  const message = text.trim();

  const write = (next: string) => {
    draft = next;
    setText(next);
  };
  const submit = async () => {
    // The field's maxLength limits typing, not a value set by code, so the length is checked here
    // too.
    if (message === '' || message.length > LONGEST_FEEDBACK || isSending) return;
    setSending(true);
    try {
      await sendFeedback(message);
      // Has to come before closing, or the next dialog would open with the text already sent.
      write('');
      ToastManager.success('反馈已发送');
      onClose();
    } catch (error) {
      localLogger.warn('account', 'feedback not sent', error);
      ToastManager.error(errorMessageOf(error) ?? '反馈发送失败，请重试');
    } finally {
      // Runs after a failure too, so that the kept text can be edited and sent again.
      setSending(false);
    }
  };
  return (
    <div
      ref={card}
      className="bq-alert bq-feedback"
      role="dialog"
      aria-modal="true"
      aria-labelledby={titleId}
      aria-describedby={noteId}
      aria-busy={isSending}
      tabIndex={-1}
    >
      <span className="bq-feedback-stamp" aria-hidden="true">
        <Clock3 size={24} />
      </span>
      <h2 id={titleId} className="bq-title">
        {t('意见反馈')}
      </h2>
      <textarea
        aria-label={t('反馈内容')}
        placeholder={t('请描述遇到的问题或建议')}
        maxLength={LONGEST_FEEDBACK}
        value={text}
        disabled={isSending}
        onChange={({ target }) => write(target.value)}
      />
      <span className="bq-feedback-count">
        {text.length}/{LONGEST_FEEDBACK}
      </span>
      <p id={noteId}>
        <LockKeyhole size={15} />
        {t('发送时会附带加密的客户端运行日志，帮助我们排查问题。')}
      </p>
      <div className="bq-alert-answers">
        <Button size="md" variant="outline" disabled={isSending} onClick={onClose}>
          {t('取消')}
        </Button>
        <Button size="md" disabled={isSending || message === ''} onClick={() => void submit()}>
          {isSending ? t('正在发送…') : t('发送反馈')}
        </Button>
      </div>
    </div>
  );
}
