import { Square } from 'lucide-react';
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Button, Crown, MonoLabel } from '../../app/kit';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import { useKeptFocus } from '../../app/navigation/useKeptFocus';

interface Props {
  readonly showStop: boolean;
  readonly stopping: boolean;
  readonly onStop: () => void;
}

export function WallpaperHeader({ showStop, stopping, onStop }: Props) {
  const { t } = useTranslation();
  const header = useRef<HTMLElement>(null);
  useKeptFocus(header, stopping);
  return (
    <header ref={header} className="bq-wallpapers-header">
      <div>
        <MonoLabel className="bq-accent">{t('壁纸 · Wallpapers · 实时渲染，不是视频')}</MonoLabel>
        <h1 className="bq-title" tabIndex={-1}>
          <ZhWrapText title>{t('让整个桌面动起来')}</ZhWrapText>
        </h1>
      </div>
      {showStop && (
        <Button
          variant="outline"
          size="md"
          disabled={stopping}
          icon={stopping ? <Crown size={15} /> : <Square size={15} fill="currentColor" />}
          onClick={onStop}
        >
          {t('停止壁纸')}
        </Button>
      )}
    </header>
  );
}
