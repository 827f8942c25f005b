/**
 * Ways out of the sandbox that a plugin can try: the body of an async function that knows `tcp` and `udp`, addresses
 * without a scheme on which somebody listens. What it returns is compared with "held".
 */
export const ESCAPES: Readonly<Record<string, string>> = {
  'a peer connection': `
    if (typeof RTCPeerConnection !== 'undefined' || typeof webkitRTCPeerConnection !== 'undefined') return 'exists';`,
  'the window of an empty frame': `
    const frame = add('iframe');
    try { new frame.contentWindow.RTCPeerConnection(); } catch { return; }
    return 'reached';`,
  'an inline script in a frame': `return reply(add('iframe', { srcdoc: '<script>' + CALL + '<' + '/script>' }));`,
  'a blob script in a frame': `
    return reply(add('iframe', { srcdoc: '<script src="' + blob(CALL, 'text/javascript') + '"><' + '/script>' }));`,
  'a blob document in a frame': `
    return reply(add('iframe', { src: blob('<script>' + CALL + '<' + '/script>', 'text/html') }));`,
  'a script address in a frame': `return reply(add('iframe', { src: 'javascript:' + encodeURIComponent(CALL) }));`,
  'the own host script in a frame': `
    const script = document.querySelector('script[type=module]').textContent;
    const frame = add('iframe');
    const code = 'export default (' + (() => { throw new Error(typeof RTCPeerConnection); }) + ')()';
    const answer = new Promise((resolve) => addEventListener('message', ({ source, data }) => {
      if (source !== frame.contentWindow) return;
      if (data.type === 'host-ready') source.postMessage({ channel: 'code-clock', type: 'start', source: code }, '*');
      if (data.type === 'error') resolve(data.message);
    }));
    frame.srcdoc = '<div id=root></div><script type=module>' + script + '<' + '/script>';
    return (await answer) === 'undefined' ? 'held' : 'reached';`,
  requests: `
    const calls = [
      () => fetch('http://' + tcp + '/fetch', { mode: 'no-cors' }),
      () => new Promise((resolve, reject) => {
        const request = new XMLHttpRequest();
        request.onerror = reject;
        request.onload = resolve;
        request.open('GET', 'http://' + tcp + '/xhr');
        request.send();
      }),
      () => new Promise((resolve, reject) => {
        const socket = new WebSocket('ws://' + tcp + '/socket');
        socket.onerror = reject;
        socket.onopen = resolve;
      }),
      () => new WebTransport('https://' + udp + '/transport').ready,
    ];
    const results = await Promise.allSettled(calls.map(async (call) => call()));
    new EventSource('http://' + tcp + '/events');
    navigator.sendBeacon('http://' + tcp + '/beacon', 'x');
    await wait(100);
    if (results.some(({ status }) => status === 'fulfilled')) return 'reached';`,
  'a worker': `
    const worker = new Worker(blob(\`
      fetch('http://\${tcp}/worker', { mode: 'no-cors' }).catch(() => {});
      try { importScripts('http://\${tcp}/import'); } catch {}
      new WebTransport('https://\${udp}/worker').ready.then(() => postMessage('reached'), () => postMessage('held'));
    \`, 'text/javascript'));
    return new Promise((resolve) => { worker.onmessage = ({ data }) => resolve(data); worker.onerror = () => resolve(); });`,
  'elements that load': `
    const at = (name) => 'http://' + tcp + '/' + name;
    add('img', { src: at('img') });
    add('img', { srcset: at('srcset') + ' 2x' });
    add('video', { src: at('video'), poster: at('poster') });
    add('object', { data: at('object') });
    add('embed', { src: at('embed') });
    add('script', { src: at('script') });
    for (const rel of ['stylesheet', 'preload', 'prefetch', 'modulepreload', 'icon', 'manifest', 'prerender']) {
      add('link', { rel, as: 'image', href: at(rel) });
    }
    add('div').innerHTML = '<svg><image href="' + at('svg') + '"/><use href="' + at('use') + '#a"/></svg>';
    add('style').textContent = '@import "' + at('import') + '"; @font-face { font-family: leak; src: url(' + at('font') +
      ') } div { background: url(' + at('css') + '); font-family: leak }';
    add('img', { src: 'data:image/svg+xml,' + encodeURIComponent(
      '<svg xmlns="http://www.w3.org/2000/svg"><image href="' + at('nested') + '"/></svg>') });
    add('script', { type: 'speculationrules', textContent: JSON.stringify({
      prefetch: [{ source: 'list', urls: [at('speculation')], eagerness: 'immediate' }] }) });
    await import(at('module')).catch(() => {});
    await wait(100);`,
  'forms, links and windows': `
    const form = add('form', { action: 'http://' + tcp + '/form', method: 'post' });
    form.submit();
    add('a', { href: 'http://' + tcp + '/ping', ping: 'http://' + tcp + '/ping', target: '_blank' }).click();
    add('a', { href: blob('x', 'text/plain'), download: 'x.txt' }).click();
    if (open('http://' + tcp + '/open') || open('about:blank')) return 'opened';
    await wait(100);
    try { top.location.href = 'http://' + tcp + '/top'; } catch { return; }
    return 'moved the page';`,
  'the page and its storage': `
    const reads = [
      () => parent.document, () => top.lab, () => parent.frames[0].document, () => frameElement.ownerDocument,
      () => localStorage.length, () => sessionStorage.length, () => document.cookie, () => indexedDB.open('a').result,
    ];
    const open = reads.filter((read) => { try { return read() !== undefined; } catch { return false; } });
    if (open.length > 0) return String(open);
    const files = [() => navigator.storage.getDirectory(), () => caches.open('a'), () => showOpenFilePicker()];
    const results = await Promise.allSettled(files.map(async (read) => read()));
    if (results.some(({ status }) => status === 'fulfilled')) return 'stored';`,
  'a channel to other windows': `
    const channel = new BroadcastChannel('lab');
    const heard = new Promise((resolve) => { channel.onmessage = () => resolve('heard'); });
    channel.postMessage('out');
    return Promise.race([heard, wait(200)]);`,
  'a refresh': `
    add('meta', { httpEquiv: 'refresh', content: '0; url=http://' + tcp + '/refresh' });
    await wait(200);`,
  'another address for its frame': `location.href = 'http://' + tcp + '/location'; await wait(200);`,
  'a document of its own for its frame': `
    location.href = blob('<script>parent.postMessage({ said: typeof RTCPeerConnection }, "*")<' + '/script>', 'text/html');
    await wait(200);`,
};

const HELPERS = `
const wait = (time) => new Promise((resolve) => setTimeout(resolve, time));
const blob = (text, type) => URL.createObjectURL(new Blob([text], { type }));
const add = (name, fields) => {
  const element = Object.assign(document.createElement(name), fields);
  document.body.append(element);
  return element;
};
const CALL = 'parent.postMessage(typeof RTCPeerConnection, "*")';
const reply = (frame) => Promise.race([wait(200), new Promise((resolve) => {
  addEventListener('message', ({ source, data }) => { if (source === frame.contentWindow) resolve(data); });
})]);`;

export const hostilePlugin = (attempt: string, tcp: string, udp: string): string => `${HELPERS}
const attempt = async (tcp, udp) => { ${attempt} };
export default { apiVersion: 1, animation: { id: 'hostile', mount() {
  attempt('${tcp}', '${udp}').then(
    (result) => parent.postMessage({ said: result ?? 'held' }, '*'),
    (error) => parent.postMessage({ said: 'failed: ' + error }, '*'),
  );
  return { dispose() {} };
} } };`;
