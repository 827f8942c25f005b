/** No page opens a window or moves the whole tab: the address goes to the main process instead. */
export function reportNewWindows(report: (address: string) => void): void {
  window.open = (address) => {
    if (address) report(new URL(address, document.baseURI).href);
    return null;
  };
  const follow = (event: MouseEvent) => {
    const link = event.composedPath().find((one) => one instanceof HTMLAnchorElement);
    if (event.defaultPrevented || !link?.href || link.hasAttribute('download')) return;
    const wantsNewWindow =
      event.button === 1 || event.ctrlKey || event.metaKey || event.shiftKey || !['', '_self'].includes(link.target);
    if (!wantsNewWindow) return;
    event.preventDefault();
    // For a page, "top" is itself.
    if (event.button === 0 && ['_top', '_parent'].includes(link.target)) location.assign(link.href);
    else report(link.href);
  };
  addEventListener('click', follow);
  addEventListener('auxclick', follow);
}
