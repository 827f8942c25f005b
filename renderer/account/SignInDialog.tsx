import type { SignInRequest } from '../app/contexts/SignInRequest';
import { LaterDialog } from '../later/LaterDialog';

interface Props {
  readonly request: SignInRequest;
  readonly onClose: () => void;
}

export const SignInDialog = ({ onClose }: Props) => <LaterDialog title="登录" onClose={onClose} />;
