/*
 * Checks what a scene's frame says before the page uses it, and derives the type of these messages
 * from the same schema. The loader's `loaded` is not among them and yields null.
 */
import * as v from 'valibot';
import type { ScenePhase } from '../scene/RestScene';
import { anyNumber, count, flag, messageOf, sceneName, size } from './messageParts';

/**
 * The type catches a wrong name but not a forgotten one: a new phase has to be added here, or its
 * frames are dropped.
 */
const PHASES: readonly ScenePhase[] = ['idle', 'peek', 'cover', 'rest', 'uncover', 'fastUncover', 'bye'];

const pluginMessage = v.variant('type', [
  messageOf('ready', { apiVersion: v.pipe(v.number(), v.integer()), key: sceneName }),
  messageOf('frame', {
    epoch: count,
    moveId: v.optional(count),
    phase: v.picklist(PHASES),
    age: size,
    busy: flag,
    timer: v.optional(size),
    actor: v.object({
      x: anyNumber,
      y: anyNumber,
      visible: flag,
      drag: flag,
      recovery: v.nullable(v.picklist(['fall', 'walk', 'climb'])),
    }),
  }),
  messageOf('error', { message: v.string() }),
  messageOf('skip', {}),
]);

/** What a scene says to its page. */
export type SceneMessage = v.InferOutput<typeof pluginMessage>;

/** The message itself, or null when it is none. */
export const decodePlugin = (message: unknown): SceneMessage | null => (v.is(pluginMessage, message) ? message : null);
