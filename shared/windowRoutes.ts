/** What the address of a window's page says behind its "#". The main window's address begins without. */
export const WINDOW_ROUTES = {
  clock: '/image-viewer',
  account: '/my',
  trial: '/trial',
  reminder: '/fly-reminder',
  wallpaper: '/desktop-wallpaper',
} as const;

export type RoutedWindow = keyof typeof WINDOW_ROUTES;

/** What a window can be told on its way. */
export type WindowQuery = Readonly<
  Partial<Record<'cover' | 'deskPlace' | 'toolbarEdge' | 'restored' | 'mode' | 'display' | 'primary', string>>
>;
