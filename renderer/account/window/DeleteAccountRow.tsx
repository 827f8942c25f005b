/*
 * Renders the settings row for deleting the account; its button only calls `onDelete`, and nothing
 * is deleted or asked here, which is left to the parent.
 */
import { Trash2 } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Button } from '../../app/kit';
import { SettingRow } from '../../app/kit/SettingRow';

export function DeleteAccountRow({ onDelete }: { readonly onDelete: () => void }) {
  const { t } = useTranslation();
  return (
    <SettingRow
      className="bq-delete-row"
      label={
        <>
          <Trash2 size={16} />
          {t('注销账户')}
        </>
      }
      description={t('账户和架子会立刻删除，无法撤销。')}
    >
      <Button size="sm" variant="outline" onClick={onDelete}>
        {t('注销…')}
      </Button>
    </SettingRow>
  );
}
