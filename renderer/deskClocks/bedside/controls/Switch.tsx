import './Switch.css';

/** Shows whether the button around it is on. */
export const Switch = ({ on }: { readonly on: boolean }) => (
  <span className="bq-bedside-switch" data-on={on} aria-hidden="true" />
);
