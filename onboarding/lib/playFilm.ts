/** Starts a film that may refuse to play: its poster stands in for it. */
export const playFilm = (video: HTMLVideoElement): void => void video.play().catch(() => undefined);
