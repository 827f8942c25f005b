import type { BrowserProvider } from '../browser/openLogin';
import type { SignInCopy } from './getSignInCopy';

export type SignInMethod = BrowserProvider | 'email';

interface Props {
  readonly copy: SignInCopy;
  /** The provider whose answer the browser is to bring. */
  readonly waiting: BrowserProvider | null;
  readonly finishing: boolean;
  readonly closing: boolean;
  readonly onSelect: (method: SignInMethod) => void;
  readonly onCancelWaiting: () => void;
  readonly onClose: () => void;
  readonly onExitEnd: () => void;
}

export const SignInSheet = (_props: Props) => null;
