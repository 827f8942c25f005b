/*
 * Renders a small label whose classes and dots depend on the interface language: in Chinese the
 * text goes through `ZhLabelText`, otherwise through `keepDots`.
 */
import { Children, type HTMLAttributes, isValidElement, type ReactNode } from 'react';
import { cn } from './cn';
import { useIsCjk, useIsZh } from './interfaceLanguage';
import { keepDots } from './keepDots';
import { ZhLabelText } from './ZhLabelText';
import './MonoLabel.css';

const HAN = /[\u3400-\u9fff]/;

/**
 * Searches nested elements through their `children` prop, so text that a component makes itself
 * isn't found. Without children the answer is false.
 */
const holdsHan = (node: ReactNode): boolean =>
  Children.toArray(node).some((child) =>
    isValidElement<{ children?: ReactNode }>(child) ? holdsHan(child.props.children) : HAN.test(String(child)),
  );

/** The small label: monospaced capitals, or the calmer form that Chinese, Japanese and Korean need. */
export function MonoLabel({ className, children, ...rest }: HTMLAttributes<HTMLSpanElement>) {
  const isCjk = useIsCjk();
  const isZh = useIsZh();
  // Latin text alone, such as "GMT", doesn't get the Chinese class even in a Chinese interface.
  const isZhLabel = isZh && holdsHan(children);
  return (
    <span {...rest} className={cn('bq-label', isCjk && 'bq-label--cjk', isZhLabel && 'bq-label--zh', className)}>
      {isZh ? <ZhLabelText>{children}</ZhLabelText> : keepDots(children)}
    </span>
  );
}
