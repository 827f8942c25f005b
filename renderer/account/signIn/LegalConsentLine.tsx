/*
 * Shows the consent sentence with two buttons in it that open the legal pages outside the app.
 * `disabled` reaches both, so neither opens while the sheet is busy or closing.
 */
import { useTranslation } from 'react-i18next';
import { type LegalPage, openLegalPage } from '../legalPages';
import './LegalConsentLine.css';

interface LinkProps {
  readonly page: LegalPage;
  readonly disabled: boolean;
  readonly children: string;
}

const LegalLink = ({ page, disabled, children }: LinkProps) => (
  <button type="button" className="bq-no-drag" disabled={disabled} onClick={() => openLegalPage(page)}>
    {children}
  </button>
);

export function LegalConsentLine({ disabled }: { readonly disabled: boolean }) {
  const { t } = useTranslation();
  // JSX drops whitespace around line breaks, hence the written-out spaces.
  return (
    <p className="bq-consent">
      {t('继续即表示同意')}{' '}
      <LegalLink page="terms" disabled={disabled}>
        {t('服务条款')}
      </LegalLink>{' '}
      {t('与')}{' '}
      <LegalLink page="privacy" disabled={disabled}>
        {t('隐私政策')}
      </LegalLink>
    </p>
  );
}
