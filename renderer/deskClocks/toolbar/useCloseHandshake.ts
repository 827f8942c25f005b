/** Lets the page leave before its window closes. */
export const useCloseHandshake = (_skipAnimation: boolean): { closing: boolean; completeClose: () => void } => ({
  closing: false,
  completeClose: () => {},
});
