import { splitMatch } from './splitMatch';

interface Props {
  readonly text: string;
  readonly query: string;
}

/** A name with what was searched for in it. */
export function MatchedText({ text, query }: Props) {
  const [before, match, after] = splitMatch(text, query);
  return (
    <>
      {before}
      {match && <mark>{match}</mark>}
      {after}
    </>
  );
}
