import { Square } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Button, Crown, MonoLabel } from '../../app/kit';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import { isFocusFree } from '../../app/navigation/isFocusFree';

interface Props {
  readonly showStop: boolean;
  readonly stopping: boolean;
  readonly onStop: () => void;
}

/** A button that goes dead loses the focus. It gets it back, or the title does when nothing is left to stop. */
function useFocusAfterStop(stopping: boolean) {
  const header = useRef<HTMLElement>(null);
  const isPressed = useRef(false);
  useEffect(() => {
    if (stopping || !isPressed.current) return;
    isPressed.current = false;
    const next = header.current?.querySelector('button') ?? header.current?.querySelector('h1');
    if (isFocusFree()) next?.focus({ preventScroll: true });
  }, [stopping]);
  return { header, isPressed };
}

export function WallpaperHeader({ showStop, stopping, onStop }: Props) {
  const { t } = useTranslation();
  const { header, isPressed } = useFocusAfterStop(stopping);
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
          onClick={() => {
            isPressed.current = true;
            onStop();
          }}
        >
          {t('停止壁纸')}
        </Button>
      )}
    </header>
  );
}
