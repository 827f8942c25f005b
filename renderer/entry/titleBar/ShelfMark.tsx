/** A round clock and a house clock side by side on their board. */
export const ShelfMark = () => (
  <svg className="bq-shelf-mark" width="26" height="26" viewBox="0 0 26 26" aria-hidden="true" focusable="false">
    <circle className="bq-shelf-mark-disc" cx="13" cy="13" r="13" />
    <path d="M5 18.4h16" />
    <circle className="bq-shelf-mark-clock" cx="9.4" cy="13.6" r="3.9" />
    <path className="bq-shelf-mark-clock" d="M14.7 17.5V11l3-3.2 3 3.2v6.5z" />
    <path className="bq-shelf-mark-hands" d="M9.4 11.5v2.1l1.5.9M17.7 11v2.2l-1.2 1" />
  </svg>
);
