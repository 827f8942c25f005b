import { mix, progress, smoothstep } from '../../../../renderer/codeClock/plugins/cat/easing';

/** Where something has got to at a moment, and how it comes there from the last one. */
export type Key<Values extends readonly number[]> = readonly [
  second: number,
  values: Values,
  ease?: (share: number) => number,
];

/** The values at `second` between the keys around it; before the first and after the last they stand still. */
export function track<Values extends readonly number[]>(keys: readonly Key<Values>[], second: number): Values {
  const next = keys.findIndex(([at]) => at > second);
  const [from, to] = [keys[next < 0 ? keys.length - 1 : Math.max(0, next - 1)], keys[next]];
  if (!from) throw new Error('A track needs keys.');
  if (!to || from === to) return from[1];
  const share = (to[2] ?? smoothstep)(progress(second, from[0], to[0]));
  return from[1].map((value, index) => mix(value, to[1][index] ?? value, share)) as unknown as Values;
}
