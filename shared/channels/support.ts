export interface FeedbackReply {
  success: boolean;
  message?: string;
  feedbackId?: unknown;
  feedbackLogId?: unknown;
}

export interface AppUpdateState {
  status: 'disabled' | 'idle' | 'checking' | 'downloading' | 'downloaded' | 'not-available' | 'error';
  currentVersion: string;
  version?: string;
  /** By language code. */
  releaseNotes?: Record<string, string>;
  mandatory: boolean;
  percent?: number;
  transferred?: number;
  total?: number;
}

export interface SupportCalls {
  /** Null when the server's reply was no JSON: a failure. */
  'feedback-send': (text: string) => FeedbackReply | null;
  'app-update-get-state': () => AppUpdateState;
  'app-update-check': () => AppUpdateState;
  /** True when the application restarts. */
  'app-update-install': () => boolean;
}

export interface SupportEvents {
  'app-update-state-changed': (state: AppUpdateState) => void;
}
