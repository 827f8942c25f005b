import type { ClockManifest, ClockValues } from '../format';

/** Marks the window messages between a host document and its owner. */
export const CHANNEL = 'code-clock';

export const RUNNING_FAILED = '代码时钟运行失败';

export type HostReport =
  | { readonly type: 'host-ready' }
  | { readonly type: 'manifest'; readonly manifest: ClockManifest }
  | { readonly type: 'ready' }
  | { readonly type: 'introEnd'; readonly mountedMs: number }
  | { readonly type: 'error'; readonly message: string };

export interface StartOptions {
  readonly fill?: boolean;
  readonly intro?: boolean;
  /** Waits with the first mount of a plugin that has an opening animation until "begin". */
  readonly deferIntro?: boolean;
}

export type OwnerRequest =
  | ({
      readonly type: 'start';
      readonly source: string;
      readonly params?: ClockValues;
      readonly timeZone?: string | null;
    } & StartOptions)
  | { readonly type: 'begin'; readonly intro: boolean }
  | { readonly type: 'set-fill'; readonly fill: boolean }
  | { readonly type: 'set-frame-rate'; readonly fps: number }
  | { readonly type: 'pause'; readonly paused: boolean }
  | { readonly type: 'update-params'; readonly params: ClockValues };
