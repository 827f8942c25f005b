import './Wordmark.css';

export const Wordmark = () => (
  <span className="bq-wordmark">
    Bris<span>quel</span>
  </span>
);
