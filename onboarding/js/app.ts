import { COPY } from './copy';
import { SC, U } from './core';
import { HOST } from './host';

const { E, P, clamp, el, seg } = U;

/** How long pages take to change. */
const CHANGE = 0.42;
/** With less motion every page stands at its end at once. */
const AT_END = 60;
const SMALLEST_TITLE = 56;

interface Page {
  readonly layer: HTMLElement;
  readonly lines: readonly HTMLElement[];
  /** The label, then the subtitle. */
  readonly texts: readonly HTMLElement[];
  readonly textAt: number;
  render(T: number): void;
}

/** How far to the right a page stands, and how much of it shows. */
interface Look {
  readonly x: number;
  readonly opacity: number;
}

const COMING: Look = { x: 40, opacity: 0 };
const AT_REST: Look = { x: 0, opacity: 1 };

document.documentElement.lang = P.lang === 'zh' ? 'zh-CN' : 'en';
document.body.classList.add(P.dev, P.lang, 'bare');

const LIGHTS = '<span class="lights"><i></i><i></i><i></i></span>';

const shell = el('div', 'win', el('div', 'host', document.body));
const device = el('div', 'device', shell);
// The keyboard finds the way out before anything that a page holds.
const bar = el(
  'header',
  'bar',
  device,
  `${LIGHTS}<b class="mark" role="img" aria-label="Brisquel">BRIS<em>QUEL</em></b>`,
);
const skipButton = el('button', 'skip', bar, COPY.skip);
const stage = el('main', 'stage', device);
const nav = el('nav', 'nav', device);
const mainButton = el('button', 'go', nav);
const dots = el('div', 'dots', nav);
const marks = COPY.order.map(() => el('i', '', dots));
const spoken = el('p', 'spoken', device);
spoken.role = 'status';
HOST.fit(shell);

const last = COPY.order.length - 1;
let current: Page | null = null;
let outgoing: { readonly page: Page; readonly leftAt: number; readonly from: Look } | null = null;
let look = AT_REST;
let step = 0;
let desired = 0;
let enteredAt = 0;
let isLeaving = false;

const report = (type: Parameters<typeof HOST.emit>[0]): void => HOST.emit(type, { step, total: COPY.order.length });

/** The host gives up a page that falls silent: it died, or nobody heard that the user wants to leave it. */
function showLife(): void {
  if (!isLeaving) report('ready');
  setTimeout(showLife, 1000);
}

function buildPage(index: number): Page {
  const key = COPY.order[index] ?? '';
  const sub = COPY.subOf(index);
  const layer = el('section', sub ? 'layer' : 'layer nosub');
  // The page that goes fades out above it.
  stage.prepend(layer);
  const block = el('div', `text s${index} k-${key}`, layer);
  const number = String(index + 1).padStart(2, '0');
  const label = el('p', 'label', block, `<b>${number}</b> / 0${COPY.order.length} · ${COPY.tag[index]}`);
  const title = el('h1', 'title', block);
  const lines = COPY.head(index).map(([markup, kind]) => el('span', `ln ${kind}`, title, markup));
  const texts = sub ? [label, el('p', 'sub', block, sub)] : [label];
  const art = el('div', 'art', layer);
  const scene = SC[key];
  const render = scene?.build(art, layer);
  // A picture of a desktop is nothing to be read out.
  art.ariaHidden = String(!art.querySelector('button'));
  const length = scene?.dur ?? 0;
  return {
    layer,
    lines,
    texts,
    textAt: scene?.textAt ?? 0,
    render: (T) => render?.(Math.min(T, length), T),
  };
}

const wordsOf = ({ lines, texts: [label, ...subtitle] }: Page): string =>
  `${label?.textContent}. ${[...lines, ...subtitle].map((node) => node.textContent).join(' ')}`;

/** Makes title lines smaller until they fit. */
function fitTitle({ lines }: Page): void {
  for (const line of lines) {
    line.style.fontSize = '';
    const width = (line.parentElement?.clientWidth ?? 0) + 1;
    let size = Number.parseFloat(getComputedStyle(line).fontSize);
    while (line.offsetWidth > width && size > SMALLEST_TITLE) {
      size -= 2;
      line.style.fontSize = `${size}px`;
    }
  }
}

function removePage({ layer }: Page): void {
  layer.dispatchEvent(new Event('story-dispose'));
  U.releaseMedia(layer);
  for (const video of layer.querySelectorAll('video')) {
    video.pause();
    video.removeAttribute('src');
    // Frees its decoder.
    video.load();
  }
  layer.remove();
}

function showStep(): void {
  for (const [index, mark] of marks.entries()) mark.classList.toggle('on', index === step);
  const text = step === last ? COPY.go : COPY.next;
  mainButton.innerHTML = `<span>${text}</span><i class="arrow">→</i><kbd>Enter</kbd>`;
  mainButton.ariaLabel = text;
  mainButton.classList.toggle('hot', step === last);
  device.dataset.step = String(step);
  report('step');
}

function go(index: number): void {
  if (index < 0 || index > last) return;
  const now = performance.now();
  if (outgoing) removePage(outgoing.page);
  // Somebody in a hurry may leave a page that is still coming.
  outgoing = current && { page: current, leftAt: now, from: look };
  look = outgoing ? COMING : AT_REST;
  if (current) U.releaseMedia(current.layer);
  step = index;
  desired = index;
  enteredAt = now;
  // First: whatever happens to the scene, the host knows which page people leave.
  showStep();
  current = buildPage(index);
  fitTitle(current);
  // The first page is read out with its window.
  if (outgoing) spoken.textContent = wordsOf(current);
}

function move(by: 1 | -1): void {
  if (isLeaving) return;
  desired = clamp(desired + by, 0, last);
  if (desired !== step) go(desired);
}

function leave(how: 'skip' | 'finish'): void {
  if (isLeaving) return;
  isLeaving = true;
  report(how);
}

function goOn(): void {
  if (step === last && desired === last) leave('finish');
  else move(1);
}

const rise = (node: HTMLElement, k: number, from: number): void => {
  node.style.transform = `translateY(${(1 - k) * from}px)`;
  node.style.opacity = String(k);
};

function shift({ layer }: Page, { x, opacity }: Look): void {
  layer.style.transform = x === 0 ? '' : `translateX(${x}px)`;
  layer.style.opacity = String(opacity);
}

function enterTexts({ lines, texts, textAt }: Page, T: number): void {
  const u = T - textAt;
  for (const [k, line] of lines.entries()) rise(line, E.outQuint(seg(u, 0.1 + 0.12 * k, 0.62 + 0.12 * k)), 24);
  for (const [k, text] of texts.entries()) {
    const late = k === 0 ? 0 : 0.28 + 0.06 * k;
    rise(text, E.outQuint(seg(k === 0 ? T : u, 0.1 + late, 0.62 + late)), 12);
  }
}

function tick(now: number): void {
  requestAnimationFrame(tick);
  if (!current) return;
  const T = P.reduce ? AT_END : Math.max(0, now - enteredAt) / 1000;
  current.render(T);
  enterTexts(current, T);
  if (!outgoing) return;
  const { page, leftAt, from } = outgoing;
  const gone = E.outCubic(seg((now - leftAt) / 1000, 0, CHANGE));
  const come = E.outCubic(seg(T, 0, CHANGE));
  look = gone < 1 ? { x: (1 - come) * COMING.x, opacity: come } : AT_REST;
  shift(current, look);
  shift(page, { x: from.x - gone * COMING.x, opacity: from.opacity * (1 - gone) });
  if (gone < 1) return;
  removePage(page);
  outgoing = null;
}

mainButton.addEventListener('click', ({ detail }) => {
  // Who clicks twice on the page before wants to see the last one.
  if (step < last || detail < 2) goOn();
});
skipButton.addEventListener('click', () => leave('skip'));
HOST.swipes(device, move);
addEventListener('keydown', (event) => {
  if (event.altKey || event.ctrlKey || event.metaKey || event.isComposing) return;
  if (!['ArrowRight', 'ArrowLeft', 'Enter'].includes(event.key)) return;
  event.preventDefault();
  if (isLeaving || event.repeat) return;
  if (event.key === 'ArrowRight') move(1);
  else if (event.key === 'ArrowLeft') move(-1);
  else if (document.activeElement === skipButton) leave('skip');
  else goOn();
});
addEventListener('onboarding-retry-exit', () => {
  isLeaving = false;
});

// Films rest while nobody sees them, and so does the scene they play in.
let hiddenAt = 0;
document.addEventListener('visibilitychange', () => {
  const now = performance.now();
  if (document.hidden) hiddenAt = now;
  else enteredAt += now - Math.max(hiddenAt, enteredAt);
});

go(0);
report('ready');
setTimeout(showLife);
requestAnimationFrame(tick);
void document.fonts.ready.then(() => current && fitTitle(current));
