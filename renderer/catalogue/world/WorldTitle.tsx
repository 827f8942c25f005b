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

/** Between tight capitals a comma would run into the next line. */
const leadingOf = (title: string): number | undefined => (title.includes(',') ? 1.02 : undefined);

const isEnglish = (title: string): boolean => !/[^\p{ASCII}\p{P}]/u.test(title);

/** A world's name, as large as fits on two lines. English ones wear the display face in every language. */
export function WorldTitle({ as: Heading, children, width, largest }: Props) {
  const english = isEnglish(children);
  return (
    <Heading
      className="bq-title bq-world-title"
      lang={english ? 'en' : undefined}
      style={{
        fontSize: `calc(${titleSize(children, width, largest)} * var(--px))`,
        lineHeight: leadingOf(children),
      }}
    >
      {english ? children : <ZhWrapText title>{children}</ZhWrapText>}
    </Heading>
  );
}
