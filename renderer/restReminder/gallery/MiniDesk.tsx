/*
 * Draws a fixed little desktop as SVG, with a table in one window and a list of letters in
 * another. Later shapes cover earlier ones, so the second window must follow the first, which it
 * overlaps from x 98 to 113. The first width of each letter is also its React key, so those widths
 * must differ.
 */
import './MiniDesk.css';

/**
 * Cells start at x 20, 38, 56, 74 and 92. Widths beyond the first column vary from 9 to 14 without
 * chance: row 3, column 2 gives 9 + 19 % 6 = 10.
 */
const COLUMNS = [0, 1, 2, 3, 4];
/**
 * The last row starts at y 82.2, which keeps it above the window's lower edge at 93.
 */
const ROWS = [0, 1, 2, 3, 4, 5, 6, 7];
/** Widths of the lines in the letters. */
const LETTERS = [
  [22, 34],
  [27, 30],
  [18, 36],
  [25, 33],
];

/** A desktop in the middle of work: what a break lies down over. */
export const MiniDesk = () => (
  <svg className="bq-desk" viewBox="0 0 192 120" preserveAspectRatio="xMidYMid slice" aria-hidden="true">
    <path className="bq-desk-hill" d="M0 92c30-16 58-14 84-4s62 12 108-14v46H0Z" />
    <circle className="bq-desk-sun" cx="164" cy="26" r="13" />
    <path className="bq-desk-bar" d="M0 0h192v5H0Z" />
    <g className="bq-desk-window">
      <rect x="15" y="15" width="98" height="78" rx="4" />
      <path className="bq-desk-line" d="M15 24h98" />
      {[20, 25, 30].map((x) => (
        <circle key={x} className="bq-desk-dot" cx={x} cy="19.5" r="1.3" />
      ))}
      {ROWS.map((row) =>
        COLUMNS.map((column) => (
          <rect
            key={`${row} ${column}`}
            className={row === 3 && column === 2 ? 'bq-desk-cell bq-desk-cell--chosen' : 'bq-desk-cell'}
            x={20 + 18 * column}
            y={29 + 7.6 * row}
            width={column === 0 ? 14 : 9 + ((row * 3 + column * 5) % 6)}
            height="2.6"
            rx="1"
          />
        )),
      )}
    </g>
    <g className="bq-desk-window">
      <rect x="98" y="42" width="78" height="62" rx="4" />
      <path className="bq-desk-line" d="M98 51h78" />
      {[103, 108, 113].map((x) => (
        <circle key={x} className="bq-desk-dot" cx={x} cy="46.5" r="1.3" />
      ))}
      {LETTERS.map(([subject, text], letter) => (
        <g key={subject}>
          <circle className="bq-desk-face" cx="107" cy={58.5 + 12 * letter} r="3.4" />
          <rect className="bq-desk-cell" x="114" y={55.4 + 12 * letter} width={subject} height="2.6" rx="1" />
          <rect className="bq-desk-faint" x="114" y={60 + 12 * letter} width={text} height="2" rx="1" />
        </g>
      ))}
    </g>
  </svg>
);
