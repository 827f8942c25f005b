import { Minimize2 } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { Button } from '../../../app/kit';
import { useControlsVisibility } from '../../fullscreen/useControlsVisibility';
import type { SideCards } from '../cards/useSideCards';
import './BedsideControls.css';

interface Props {
  readonly isFullscreen: boolean;
  readonly sideCards: SideCards;
}

const leave = () => globalThis.desktopBridge?.ipc.sendMessage('emoji-pack-toggle-fullscreen');

/** The bar with everything that can be changed at the bedside. */
export function BedsideControls({ isFullscreen }: Props) {
  const { t } = useTranslation();
  const { controlsVisible } = useControlsVisibility();
  if (!isFullscreen) return null;
  return (
    <Button
      variant="outline"
      size="md"
      className="bq-bedside-exit"
      data-visible={controlsVisible}
      icon={<Minimize2 />}
      onClick={leave}
    >
      {t('退出全屏')}
    </Button>
  );
}
