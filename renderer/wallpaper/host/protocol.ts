/** Marks the window messages between a background's frame and its page. */
export const CHANNEL = 'fullscreen-dynamic-background';

export interface RenderOptions {
  readonly maxFramesPerSecond?: number | undefined;
  readonly maxPixelCount?: number | undefined;
}

export interface StartRequest {
  readonly type: 'start';
  readonly source: string;
  readonly params: Readonly<Record<string, unknown>>;
  readonly renderOptions: RenderOptions;
}

/** The picture stays as it is, until it is let go or another background starts. */
export interface HoldRequest {
  readonly type: 'hold';
  readonly held: boolean;
}

export type HostReport =
  | { readonly type: 'host-ready' }
  /** The background has taken over. Where nobody can see it, it may draw much later. */
  | { readonly type: 'mounted' }
  /** It is on screen. */
  | { readonly type: 'ready' }
  /** It can't begin, or has stopped; told once for each start. */
  | { readonly type: 'error'; readonly message: string };
