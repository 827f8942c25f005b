import type { Locale } from '../locales';

/** Bytes as they cross between processes: read exactly this view, never its whole buffer. */
export type Bytes = Uint8Array;

export interface Rect {
  x: number;
  y: number;
  width: number;
  height: number;
}

export type ShellTarget =
  'settings' | '/' | '/reminder' | '/wallpaper' | '/shelf' | '/flow' | '/arcade' | `/world/${number}`;

export interface ShellRequest {
  kind: 'navigate';
  target: ShellTarget;
}

export interface AppSystemSettings {
  openAtLogin: boolean;
  keepInTray: boolean;
  supported: boolean;
}

export interface RendererLogPayload {
  level: 'info' | 'warn' | 'error' | 'debug';
  scope: string;
  message: string;
  data?: unknown;
}

export type TokenType = 'access' | 'refresh';

export interface CoreCalls {
  'app-log-path': () => string;
  'app-log-export': () => { fileName: string; content: Bytes };
  'app-log-open': () => { success: true };
  'get-app-env': (name: string) => string | null;
  'secure-set-token': (entry: { token: string; type: TokenType }) => boolean;
  /** Null when there is none. Rejects while the stored ones can't be read. */
  'secure-get-token': (type: TokenType) => string | null;
  'secure-clear-tokens': () => boolean;
  'app-settings-get': () => AppSystemSettings;
  'app-settings-set': (change: { openAtLogin?: boolean; keepInTray?: boolean }) => AppSystemSettings;
  'stage-hints-used': () => boolean;
  'bundle-cache-read': (bundlePath: string) => { bundleBytes: Bytes } | null;
  'bundle-cache-save': (bundle: { bundlePath: string; bundleBytes: Bytes }) => { cachePath: string } | null;
  /** A refusal with status 429 is an answer, so that the caller can wait; every other failure rejects. */
  'bundle-download': (address: string) => { bundleBytes: Bytes } | { status: 429 };
  'resource-download': (address: string) => { bytes: Bytes; contentType: string | null };
  'open-external-url': (address: string) => { success: true };
  /** Empties the queue: the oldest request first, at most eight. */
  'shell-request-take': () => ShellRequest[];
}

export interface CoreMessages {
  'app-log': (line: RendererLogPayload) => void;
  'app-language-changed': (change: { language: Locale; preference: 'system' | Locale }) => void;
  'stage-hints-dismiss': () => void;
  'emoji-pack-open-in-app': () => void;
  'emoji-pack-enter-fullscreen': (windowId: number) => void;
  'window-close-ready': () => void;
}

export interface CoreEvents {
  /** Requests wait: take them with `shell-request-take`. */
  'shell-request': () => void;
  /** Play the closing animation, then send `window-close-ready`. */
  'window-close-request': () => void;
}
