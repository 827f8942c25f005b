import { Minimize2 } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '../../app/kit';
import { useControlsVisibility } from '../fullscreen/useControlsVisibility';
import type { DisplayWorld } from '../worlds/displayWorld';
import './BedsideSurroundings.css';

interface Props {
  readonly isFullscreen: boolean;
  /** The world on show; in full screen the last one that was known. */
  readonly world: DisplayWorld | null;
  /** The clock. */
  readonly children: ReactNode;
}

const leave = () => globalThis.desktopBridge?.ipc.sendMessage('emoji-pack-toggle-fullscreen');

/** The way back to the desktop for a hand on the mouse. */
function BedsideExit() {
  const { t } = useTranslation();
  const { controlsVisible } = useControlsVisibility();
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

/** What lies behind and over a clock that fills the screen. */
export const BedsideSurroundings = ({ isFullscreen, children }: Props) => (
  <>
    {isFullscreen && <div className="bq-bedside-ground" />}
    {children}
    {isFullscreen && <BedsideExit />}
  </>
);
