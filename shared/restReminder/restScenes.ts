/** Marks every message between a miner window and the scene in its frame. */
export const channel = 'bq-rest-scene';
export const apiVersion = 1;

/** The scenes that the application plays itself, and up to which revision. */
export const bundledRevisions = { wall: 1, shutter: 1, lights: 1, blanket: 1 } as const;

export type SceneKey = keyof typeof bundledRevisions;

export const isSceneKey = (value: unknown): value is SceneKey =>
  typeof value === 'string' && Object.hasOwn(bundledRevisions, value);

/** Of a scene that comes from outside, or one of the application's own. */
export const isRestScene = (value: unknown): value is string =>
  typeof value === 'string' && value.length <= 60 && (isSceneKey(value) || /^scene-[a-z\d-]+$/.test(value));

export const encode = <Message extends object>(message: Message) => ({ ...message, channel });
