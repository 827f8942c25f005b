/*
 * Shows a modal dialog with a given title, one fixed notice and an OK button that calls onClose.
 * The title is a text key, translated here for both the heading and the label.
 */
import { useTranslation } from 'react-i18next';
import { Button } from '../app/kit';
import type { TextKey } from '../app/languages/resources';
import { useDialogFocus } from '../app/motion/useDialogFocus';
import './LaterDialog.css';

interface Props {
  readonly title: TextKey;
  readonly onClose: () => void;
}

/** Stands where an overlay will open, and closes like one. */
export function LaterDialog({ title, onClose }: Props) {
  const { t } = useTranslation();
  // The ref goes on the inner element, which tabIndex -1 makes focusable by script.
  const dialog = useDialogFocus<HTMLDivElement>(false, onClose);
  return (
    <div className="bq-later">
      <div ref={dialog} role="dialog" aria-modal="true" aria-label={t(title)} tabIndex={-1}>
        <h2 className="bq-title">{t(title)}</h2>
        <p>{t('这一页正在重做')}</p>
        <Button size="md" variant="ink" onClick={onClose}>
          OK
        </Button>
      </div>
    </div>
  );
}
