/*
 * Chooses what an update puts in front of the window: the blocker for a mandatory one, the dialog
 * for one that is ready, or nothing. The update state decides, and a failed restart adds a toast.
 */
import { useEffect } from 'react';
import { ToastManager } from '../app/toast/ToastManager';
import { MandatoryUpdateBlocker } from './screens/MandatoryUpdateBlocker';
import { UpdateReadyDialog } from './screens/UpdateReadyDialog';
import { putOffAppUpdate } from './state/updateRequests';
import { useAppUpdateState } from './state/useAppUpdateState';
import { useRestart } from './state/useRestart';

/** What a window has to say about updates by itself: nothing, mostly. */
export function AppUpdatePrompt({ showReadyDialog }: { readonly showReadyDialog: boolean }) {
  const state = useAppUpdateState();
  const { isRestarting, restart, giveUp } = useRestart();
  // An error counts here only after a restart was asked for; one from an ordinary check brings no
  // toast.
  const hasFailed = isRestarting && state?.status === 'error';
  useEffect(() => {
    if (!hasFailed) return;
    // The offer has gone with the update.
    ToastManager.error('更新安装失败，请稍后重试');
    giveUp();
  }, [hasFailed, giveUp]);
  // Comes before the other conditions, so neither `showReadyDialog` nor a version put off earlier
  // can hide it.
  if (state?.mandatory) return <MandatoryUpdateBlocker state={state} />;
  if (!showReadyDialog || state?.status !== 'downloaded') return null;

  const { version, putOffVersion, releaseNotes } = state;
  // Putting off holds for one version: with 2.1.0 put off, 2.1.1 is offered again.
  if (!version || version === putOffVersion) return null;
  return (
    <UpdateReadyDialog
      version={version}
      releaseNotes={releaseNotes}
      isRestarting={isRestarting}
      onRestart={restart}
      onLater={putOffAppUpdate}
    />
  );
}
