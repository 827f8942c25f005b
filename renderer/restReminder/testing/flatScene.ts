/*
 * Builds a director around a scene whose hooks do nothing, so a test supplies just the hooks it
 * wants to watch. The concept, a fresh pixel canvas and the display index go through
 * `instantiate`.
 */
import { instantiate } from '../scene/instantiate';
import { MinerDirector } from '../scene/MinerDirector';
import { RestActor } from '../scene/RestActor';
import type { SceneConcept } from '../scene/RestScene';
import { PixelCanvas } from './pixelCanvas';

const nothing = () => {};

/** A scene that is nothing but a floor, with the hooks that a test needs. */
export function flatScene(
  hooks: Partial<SceneConcept> = {},
  { primary = true, cancel = nothing }: { readonly primary?: boolean; readonly cancel?: () => void } = {},
): MinerDirector {
  const still = { reset: nothing, cover: nothing, rest: nothing, uncover: nothing, fastUncover: nothing };
  // `hooks` is spread last, so a test's own `support` or `render` replaces the default here.
  const concept: SceneConcept = { id: 'flat', ...still, support: () => 119, render: nothing, ...hooks };
  const { context } = new PixelCanvas();
  return new MinerDirector(
    instantiate(concept, context, primary, primary ? 0 : 1, RestActor.update, RestActor.render, cancel),
  );
}
