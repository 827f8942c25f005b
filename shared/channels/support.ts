export interface FeedbackReply {
  success: boolean;
  message?: string;
  feedbackId?: unknown;
  feedbackLogId?: unknown;
  /** With a new token the server may take it. */
  isTokenRefused?: boolean;
}

export interface AppUpdateState {
  status: 'disabled' | 'idle' | 'checking' | 'downloading' | 'downloaded' | 'not-available' | 'error';
  currentVersion: string;
  version?: string;
  /** By language code. */
  releaseNotes?: Record<string, string>;
  mandatory: boolean;
  /** It isn't offered again before the next launch. */
  putOffVersion?: string;
  percent?: number;
  transferred?: number;
  total?: number;
}

export interface SupportCalls {
  'feedback-send': (text: string) => FeedbackReply;
  'app-update-get-state': () => AppUpdateState;
  'app-update-check': () => AppUpdateState;
  /** True when the application restarts. */
  'app-update-install': () => boolean;
}

export interface SupportMessages {
  'app-update-put-off': () => void;
}

export interface SupportEvents {
  'app-update-state-changed': (state: AppUpdateState) => void;
}
