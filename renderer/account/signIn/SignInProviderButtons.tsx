/*
 * Draws one button for each entry of `METHODS` and reports the choice through `onSelect`; it
 * starts no sign-in itself.
 */
import { Mail } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { MonoLabel } from '../../app/kit';
import { GoogleIcon } from './GoogleIcon';
import type { SignInMethod } from './SignInSheet';
import './SignInProviderButtons.css';

/**
 * The order here is the order on screen. `as const` keeps each `method` a literal type, without
 * which it would widen to string and no longer fit `SignInMethod`.
 */
const METHODS = [
  { method: 'google', icon: <GoogleIcon />, label: '用 Google 继续', hint: '系统浏览器授权' },
  { method: 'email', icon: <Mail size={20} />, label: '用邮箱继续', hint: '不用密码 · 6 位验证码' },
] as const;

interface Props {
  readonly disabled: boolean;
  readonly onSelect: (method: SignInMethod) => void;
}

export function SignInProviderButtons({ disabled, onSelect }: Props) {
  const { t } = useTranslation();
  return (
    <div className="bq-providers">
      {METHODS.map(({ method, icon, label, hint }) => (
        <button
          key={method}
          type="button"
          className="bq-provider bq-no-drag"
          data-method={method}
          disabled={disabled}
          onClick={() => onSelect(method)}
        >
          {icon}
          <strong>{t(label)}</strong>
          <MonoLabel>{t(hint)}</MonoLabel>
        </button>
      ))}
    </div>
  );
}
