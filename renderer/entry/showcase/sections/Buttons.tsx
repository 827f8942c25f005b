/*
 * Shows the kit's buttons for comparison: a row for each variant with different sizes, icons and
 * shortcuts and one disabled button, then small ones on each tone. No button has a handler, so a
 * press changes nothing here.
 */
import { Monitor, Plus, RotateCw, Search } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Button } from '../../../app/kit';
import { type Tone, toneClass } from '../../../app/kit/tone';

const VARIANTS = ['primary', 'ink', 'outline'] as const;
/**
 * Three variants on four tones make twelve small buttons, which show whether a variant still
 * stands out from a coloured ground.
 */
const TONES: readonly Tone[] = ['ink', 'acc', 'sun', 'cob'];

export function Buttons() {
  // Takes the translator of the nearest provider, so inside ShowcasePage these labels follow the
  // language chosen there and not the application's.
  const { t } = useTranslation();
  return (
    <div className="bq-showcase-stack">
      {VARIANTS.map((variant) => (
        <div key={variant} className="bq-showcase-row">
          <Button variant={variant} icon={<Monitor />}>
            {t('放到桌面')}
          </Button>
          <Button variant={variant} size="md" icon={<RotateCw />} shortcut="Space">
            {t('再拧一次')}
          </Button>
          <Button variant={variant} size="sm" icon={<Plus />}>
            {t('收进架子')}
          </Button>
          <Button variant={variant} size="md" disabled>
            {t('全屏')}
          </Button>
          <Button variant={variant} size="sm" icon={<Search />} shortcut="⌘K">
            {t('搜索')}
          </Button>
        </div>
      ))}
      <div className="bq-showcase-on-tones">
        {TONES.map((tone) => (
          <div key={tone} className={toneClass(tone)}>
            {VARIANTS.map((variant) => (
              <Button key={variant} size="sm" variant={variant}>
                {t('放到桌面')}
              </Button>
            ))}
          </div>
        ))}
      </div>
    </div>
  );
}
