import './DragHeader.css';

/** Stands in for the title bar of the account window: a transparent strip to drag it by. */
export const DragHeader = () => <div className="bq-drag-header" data-system={globalThis.desktopBridge?.platform} />;
