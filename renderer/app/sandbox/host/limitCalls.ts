// The build puts this module in front of every script that runs foreign code. Each line for the console goes through the
// engine's main process, and whatever the sandbox refuses writes one: a loop of such calls would hold up every window,
// and Escape with them.
const NOISY: readonly (readonly [owner: object, names: readonly string[]])[] = [
  // These two write nothing, and whoever calls them needs what they return.
  [console, Object.keys(console).filter((name) => name !== 'context' && name !== 'createTask')],
  [globalThis, ['alert', 'confirm', 'focus', 'open', 'print', 'prompt']],
  [HTMLElement.prototype, ['click', 'focus']],
  [SVGElement.prototype, ['focus']],
  [MathMLElement.prototype, ['focus']],
  [HTMLInputElement.prototype, ['select']],
  [HTMLTextAreaElement.prototype, ['select']],
  [HTMLFormElement.prototype, ['requestSubmit', 'submit']],
];

/** More than a plugin says that tells of every frame. */
const MOST_CALLS = 1000;
const SPAN_MS = 10_000;

// Taken before any plugin runs, which may replace them.
const { apply } = Reflect;
const now = performance.now.bind(performance);
let spanStart = now();
let count = 0;

function mayCall(): boolean {
  const time = now();
  if (time - spanStart > SPAN_MS) {
    spanStart = time;
    count = 0;
  }
  count += 1;
  return count <= MOST_CALLS;
}

for (const [owner, names] of NOISY) {
  for (const name of names) {
    const call = Reflect.get(owner, name);
    if (typeof call !== 'function') continue;
    const value = function (this: unknown, ...values: unknown[]) {
      return mayCall() ? apply(call, this, values) : undefined;
    };
    Object.defineProperty(owner, name, { value });
  }
}
