import { useLayoutEffect, useRef } from 'react';
import { keepFitted } from '../../app/kit/keepFitted';
import { tightenLines } from '../../app/kit/tightenLines';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import { titleSize } from './titleSize';
import './WorldTitle.css';

interface Props {
  readonly as: 'h1' | 'h2';
  readonly children: string;
  /** Of its column, and the most that the letters may grow to; both in the page's `--px`. */
  readonly width: number;
  readonly largest: number;
}

const isEnglish = (title: string): boolean => !/[^\p{ASCII}\p{P}]/u.test(title);

/** A world's name, as large as fits on two lines. English ones wear the display face in every language. */
export function WorldTitle({ as: Heading, children, width, largest }: Props) {
  const english = isEnglish(children);
  const size = titleSize(children, width, largest);
  const element = useRef<HTMLHeadingElement>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another name has other letters
  useLayoutEffect(() => {
    const { current: title } = element;
    return title?.parentElement ? keepFitted(() => tightenLines(title), title.parentElement) : undefined;
  }, [children, size]);
  return (
    <Heading
      ref={element}
      className="bq-title bq-world-title"
      lang={english ? 'en' : undefined}
      style={{ fontSize: `calc(${size} * var(--px))` }}
    >
      {english ? children : <ZhWrapText title>{children}</ZhWrapText>}
    </Heading>
  );
}
