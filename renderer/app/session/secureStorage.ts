import type { TokenType } from '../../../shared/channels';

/** The tokens that all windows share. They lie with the main process, never in the page's own storage. */
export const secureStorage = {
  setToken: async (token: string, type: TokenType): Promise<boolean> =>
    (await globalThis.desktopBridge?.ipc.invoke('secure-set-token', { token, type })) ?? false,
  getToken: async (type: TokenType): Promise<string | null> =>
    (await globalThis.desktopBridge?.ipc.invoke('secure-get-token', type)) ?? null,
  clearTokens: async (): Promise<boolean> =>
    (await globalThis.desktopBridge?.ipc.invoke('secure-clear-tokens')) ?? true,
};
