/*
 * Waits in the frame for one `load` message, runs the source in it as a script and tells the page
 * `loaded` or `error`.
 */
import { channel } from '../../../../shared/restReminder/restScenes';

const page = window.parent;
const tellPage = (message: object) => page.postMessage({ channel, ...message }, '*');

function run(source: string): void {
  const address = URL.createObjectURL(new Blob([source], { type: 'text/javascript' }));
  const script = document.createElement('script');
  // Keeps the first error; later ones often just follow from it.
  let fault: string | null = null;
  const onFault = ({ message }: ErrorEvent) => {
    fault ??= message;
  };
  // Stops listening, so errors after the start are no longer told from here, and frees the
  // address, which has served its purpose.
  const settle = (message: object) => {
    window.removeEventListener('error', onFault);
    URL.revokeObjectURL(address);
    tellPage(message);
  };
  window.addEventListener('error', onFault);
  // A script that breaks off has "loaded" all the same, and nobody would answer.
  script.onload = () => settle(fault === null ? { type: 'loaded' } : { type: 'error', message: fault });
  script.onerror = () => settle({ type: 'error', message: 'plugin load' });
  script.src = address;
  document.body.append(script);
}

window.addEventListener('message', function onMessage({ source, data }) {
  if (source !== page || data?.channel !== channel || data.type !== 'load' || typeof data.source !== 'string') return;
  // One source for each frame: a second `load` goes unheard.
  window.removeEventListener('message', onMessage);
  run(data.source);
});
