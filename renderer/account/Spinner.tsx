/*
 * Draws the loading mark as a bare span whose look comes from the stylesheet.
 */
import './Spinner.css';

export const Spinner = () => <span className="bq-spinner" />;
