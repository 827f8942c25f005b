/** Letters alike but for their case or width fold to the same text; some to more than one letter, as ß does. */
const fold = (letter: string): string =>
  letter.normalize('NFKC').toLowerCase().toUpperCase().toLowerCase().replace('\u0307', '');

/** The text before the first match, the match itself, and what follows; all of it in the first part without one. */
export function splitMatch(text: string, query: string): readonly [before: string, match: string, after: string] {
  const wanted = Array.from(query.trim(), fold).join('');
  let folded = '';
  // For each place in the folded text, where its letter stands in the text as it is.
  const starts: number[] = [];
  const ends: number[] = [];
  let start = 0;
  for (const letter of text) {
    const end = start + letter.length;
    for (const unit of fold(letter).split('')) {
      folded += unit;
      starts.push(start);
      ends.push(end);
    }
    start = end;
  }
  const place = folded.indexOf(wanted);
  if (wanted === '' || place === -1) return [text, '', ''];
  const [from, to] = [starts[place], ends[place + wanted.length - 1]];
  return [text.slice(0, from), text.slice(from, to), text.slice(to)];
}
