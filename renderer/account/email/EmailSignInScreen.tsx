import type { LoginActions } from '../useLoginActions';

interface Props {
  readonly actions: LoginActions;
  readonly onBack: () => void;
  /** On its way out, for the sheet or with the whole dialog. */
  readonly exiting: boolean;
  readonly closing: boolean;
  readonly onExitEnd: () => void;
}

export const EmailSignInScreen = (_props: Props) => null;
