/**
 * Draws nothing, whatever the value of showReadyDialog.
 */
export const AppUpdatePrompt = (_props: { readonly showReadyDialog: boolean }) => null;
