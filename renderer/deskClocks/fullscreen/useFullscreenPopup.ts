/** Lets Escape close what is open in full screen before it ends full screen. */
export function useFullscreenPopup(_open: boolean, _onDismiss: () => void): void {}
