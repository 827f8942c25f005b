import * as v from 'valibot';
import type { ReminderAnimation, ReminderCatalog, ReminderFish } from '../../../shared/channels';
import { membersOf } from '../../../shared/membersOf';
import { isFishId } from '../../../shared/restReminder/flySettings';
import { isRestScene } from '../../../shared/restReminder/restScenes';

/** Part of a file's name, like the ids. */
export const DIGEST = /^[\da-f]{64}$/i;

const isWebAddress = (text: string) => URL.canParse(text) && /^https?:$/.test(new URL(text).protocol);

const address = v.pipe(v.string(), v.check(isWebAddress));

const shown = {
  name: v.string(),
  labels: v.record(v.string(), v.string()),
  coverUrl: address,
  revision: v.pipe(v.number(), v.safeInteger(), v.minValue(1)),
};

const file = { fileUrl: address, sha256: v.pipe(v.string(), v.regex(DIGEST)) };

const animation = v.variant('type', [
  v.looseObject({
    ...shown,
    key: v.literal('fish'),
    type: v.literal('fish'),
    params: v.looseObject({}),
  }),
  v.looseObject({
    ...shown,
    ...file,
    key: v.custom<string>(isRestScene),
    type: v.literal('scene'),
    params: v.looseObject({ apiVersion: v.literal(1), restBadge: v.optional(v.boolean()) }),
  } satisfies Record<keyof ReminderAnimation, v.GenericSchema>),
]);

const fish = v.looseObject({
  ...shown,
  ...file,
  sourceId: v.custom<string>(isFishId),
  kind: v.literal('fish'),
  animationKey: v.literal('fish'),
  params: v.looseObject({
    length: v.pipe(v.number(), v.minValue(0.3), v.maxValue(3)),
    speed: v.optional(v.pipe(v.number(), v.finite(), v.gtValue(0))),
  }),
} satisfies Record<keyof ReminderFish, v.GenericSchema>);

const catalog = v.object({ animations: v.array(animation), fish: v.array(fish) });

/** The content server's answer, in its envelope or without. One bad item spoils it: half an offer would look like all. */
export function parseCatalog(body: unknown): ReminderCatalog {
  const answer = membersOf(body);
  const offer = membersOf('data' in answer ? answer.data : answer);
  if (!Array.isArray(offer.animations) || !Array.isArray(offer.fish)) throw new Error('Invalid reminder catalog');
  const read = v.safeParse(catalog, offer);
  if (!read.success) throw new Error('Invalid reminder catalog item');
  const { animations } = read.output;
  return { animations, fish: animations.some(({ type }) => type === 'fish') ? read.output.fish : [] };
}
