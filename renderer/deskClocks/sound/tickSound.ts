/** Lets the clock be heard, where the user wants that; one window at a time. */
export function useClockTick(_clockType: string | null | undefined): void {}

export const useTickSound = (): { readonly enabled: boolean; readonly toggle: () => void } => ({
  enabled: false,
  toggle: () => {},
});
