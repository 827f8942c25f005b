/** The hosted verification page tells the outcome to its own window; this hands it on. */
const connector = globalThis.bridgeConnector;

addEventListener('message', ({ source, origin, data }) => {
  // Frames of the bot check speak to this window, too.
  if (source !== window || origin !== location.origin) return;
  connector?.invoke('email-verification-web-message', [data]).catch(() => {});
});
