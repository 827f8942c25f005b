import { mountAlone } from './mountAlone';

/** Plays the plugin text that its page posts, in a frame with nothing else in it. */
window.addEventListener('message', async ({ data }) => {
  const address = URL.createObjectURL(new Blob([data], { type: 'text/javascript' }));
  mountAlone((await import(address)).default, document.body);
  window.parent.postMessage('playing', '*');
});
