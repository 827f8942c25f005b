/** Whether this clock window fills the screen. */
export const useImageWindowFullscreen = (): boolean => false;
