import type { WorldCardRecord } from '../../../shared/channels';

/** What an action that needs an account hands to the sign-in sheet. */
export interface SignInRequest {
  /** Picks the sheet's words. */
  readonly reason?: string;
  /** The method that the sheet starts by itself. */
  readonly method?: 'email' | 'google' | 'apple';
  readonly world?: WorldCardRecord;
  readonly onSignedIn?: () => void;
}
