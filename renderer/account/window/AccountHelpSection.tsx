/*
 * Lists the ways to help and legal texts, with the app's version at the end. Feedback is handed to
 * the parent through `onFeedback`, whereas the legal pages and the local log are opened from here
 * directly. The log button is rendered in test versions only; elsewhere it is absent from the
 * page, not just disabled.
 */
import { FileText, MessageCircle } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { SectionLabel } from '../../app/kit/SectionLabel';
import { openLocalLog } from '../../app/log/openLocalLog';
import { appVersion, isTestVersion } from '../../app/version';
import { openLegalPage } from '../legalPages';
import './AccountHelpSection.css';

export function AccountHelpSection({ onFeedback }: { readonly onFeedback: () => void }) {
  const { t } = useTranslation();
  return (
    <section className="bq-account-help">
      <SectionLabel>{t('帮助与关于')}</SectionLabel>
      <div>
        <button type="button" onClick={onFeedback}>
          <MessageCircle size={15} />
          {t('帮助与反馈')}
        </button>
        <button type="button" onClick={() => openLegalPage('privacy')}>
          {t('隐私政策')}
        </button>
        <button type="button" onClick={() => openLegalPage('terms')}>
          {t('服务条款')}
        </button>
        {isTestVersion && (
          <button type="button" onClick={() => void openLocalLog()}>
            <FileText size={15} />
            {t('查看本地日志')}
          </button>
        )}
        <span>v{appVersion}</span>
      </div>
    </section>
  );
}
