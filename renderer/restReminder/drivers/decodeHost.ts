/*
 * Checks what arrives in a scene's frame before anything there acts on it. The schema picks the
 * kind by `type` and tests each member, and the type of the messages is derived from it, so the
 * two can not drift apart.
 */
import * as v from 'valibot';
import { anyNumber, count, flag, messageOf, sceneName, size } from './messageParts';
import type { SceneInit } from './sceneDriver';

const positive = v.pipe(anyNumber, v.gtValue(0));

/**
 * `satisfies` makes a new member of SceneInit an error here until it has a check.
 */
const init = {
  apiVersion: v.pipe(v.number(), v.integer()),
  key: sceneName,
  primary: flag,
  index: count,
  delay: size,
  maxDelay: size,
  duration: positive,
  maxFps: positive,
} satisfies Record<keyof SceneInit, v.GenericSchema>;

const hostMessage = v.variant('type', [
  messageOf('init', init),
  messageOf('state', {
    stage: v.picklist(['peek', 'active', 'exit', 'hidden']),
    elapsed: size,
    timer: size,
    fast: flag,
    started: flag,
    paused: flag,
    preview: flag,
    epoch: count,
    sentAt: v.optional(size),
    replay: v.optional(v.literal(true)),
  }),
  messageOf('pointer', {
    action: v.picklist(['down', 'move', 'up', 'cancel']),
    x: anyNumber,
    y: anyNumber,
    moveId: v.optional(count),
  }),
  messageOf('release', {}),
]);

/** What a page says to the scene in its frame, once that has loaded. */
export type HostMessage = v.InferOutput<typeof hostMessage>;

/** The message itself, or null when it is none. */
export function decodeHost(message: unknown): HostMessage | null {
  // Tests without copying: the caller gets the very object that came in.
  if (!v.is(hostMessage, message)) return null;
  // A rule between two members, which the schema does not hold: a delay of 0.3 with a maximum of
  // 0.3 passes, 0.6 does not.
  return message.type === 'init' && message.delay > message.maxDelay ? null : message;
}
