import * as v from 'valibot';
import { channel, isRestScene } from '../../../shared/restReminder/restScenes';

/** Members of every message between a page and the scene in its frame. */
export const messageOf = <Type extends string, Entries extends v.ObjectEntries>(type: Type, entries: Entries) =>
  v.object({ channel: v.literal(channel), type: v.literal(type), ...entries });

export const anyNumber = v.pipe(v.number(), v.finite());
export const size = v.pipe(anyNumber, v.minValue(0));
export const count = v.pipe(v.number(), v.safeInteger(), v.minValue(0));
export const flag = v.boolean();
export const sceneName = v.custom<string>(isRestScene);
