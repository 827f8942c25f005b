/*
 * Wraps its content in a div and, through an effect, calls onViewed when that div comes into view.
 */
import { type ReactNode, useEffect, useRef } from 'react';
import { useInView } from './useInView';

interface Props {
  readonly onViewed: () => void;
  readonly className?: string;
  readonly children?: ReactNode;
}

/** Reports each time its content comes into view. */
export function ViewedSentinel({ onViewed, className, children }: Props) {
  const element = useRef<HTMLDivElement>(null);
  const inView = useInView(element);
  // A new onViewed is called at once if the content is in view already.
  useEffect(() => {
    if (inView) onViewed();
  }, [inView, onViewed]);
  return (
    <div ref={element} className={className}>
      {children}
    </div>
  );
}
