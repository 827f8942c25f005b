import { useEffect, useState } from 'react';
import { ToastManager } from '../app/toast/ToastManager';
import { MandatoryUpdateBlocker } from './screens/MandatoryUpdateBlocker';
import { UpdateReadyDialog } from './screens/UpdateReadyDialog';
import { useAppUpdateState } from './state/useAppUpdateState';
import { useRestart } from './state/useRestart';

/** In the window's own storage it outlives a reload, which another home theme brings. */
const PUT_OFF_KEY = 'brisquel.update-put-off';

/** What a window has to say about updates by itself: nothing, mostly. */
export function AppUpdatePrompt({ showReadyDialog }: { readonly showReadyDialog: boolean }) {
  const state = useAppUpdateState();
  const [putOff, setPutOff] = useState(() => sessionStorage.getItem(PUT_OFF_KEY));
  const { isRestarting, restart, giveUp } = useRestart();
  const hasFailed = isRestarting && state?.status === 'error';
  useEffect(() => {
    if (!hasFailed) return;
    // The offer has gone with the update.
    ToastManager.error('更新安装失败，请稍后重试');
    giveUp();
  }, [hasFailed, giveUp]);
  if (state?.mandatory) return <MandatoryUpdateBlocker state={state} />;
  if (!showReadyDialog || state?.status !== 'downloaded' || !state.version || state.version === putOff) return null;

  const { version, releaseNotes } = state;
  const putOffVersion = () => {
    sessionStorage.setItem(PUT_OFF_KEY, version);
    setPutOff(version);
  };
  return (
    <UpdateReadyDialog
      version={version}
      releaseNotes={releaseNotes}
      isRestarting={isRestarting}
      onRestart={restart}
      onLater={putOffVersion}
    />
  );
}
