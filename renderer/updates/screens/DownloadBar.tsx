import './DownloadBar.css';

/** The words beside it say the same. */
export const DownloadBar = ({ percent = 0 }: { readonly percent?: number }) => (
  <div className="bq-download-bar" aria-hidden="true">
    <i style={{ width: `${percent}%` }} />
  </div>
);
