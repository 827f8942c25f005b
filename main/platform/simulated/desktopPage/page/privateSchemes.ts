const PRIVATE = /^([a-z][a-z0-9]*-[a-z0-9-]+):\/\/([a-z0-9.-]+)/;

/** Private schemes are unknown to a browser: a host of the desktop's own stands for each of their hosts. */
const toHost = (address: string): string => address.replace(PRIVATE, `http://$2.$1.${location.host}`);

function toScheme(origin: string): string {
  const suffix = `.${location.host}`;
  if (!origin.endsWith(suffix)) return origin;
  // The last label is the scheme; dots before it belong to the host.
  const [, host, scheme] = /^http:\/\/(.+)\.([^.]+)$/.exec(origin.slice(0, -suffix.length)) ?? [];
  return host ? `${scheme}://${host}` : origin;
}

export function installPrivateSchemes(): void {
  const frame = HTMLIFrameElement.prototype;
  const source = Object.getOwnPropertyDescriptor(frame, 'src');
  Object.defineProperty(frame, 'src', {
    ...source,
    set(this: HTMLIFrameElement, address: string) {
      source?.set?.call(this, toHost(String(address)));
    },
  });
  frame.setAttribute = function setAttribute(this: HTMLIFrameElement, name: string, value: string) {
    // `setAttribute` doesn't pass through the `src` setter, so it needs the same change.
    Element.prototype.setAttribute.call(this, name, name.toLowerCase() === 'src' ? toHost(String(value)) : value);
  };

  const origin = Object.getOwnPropertyDescriptor(MessageEvent.prototype, 'origin');
  Object.defineProperty(MessageEvent.prototype, 'origin', {
    ...origin,
    get(this: MessageEvent) {
      return toScheme(origin?.get?.call(this) ?? '');
    },
  });
}
