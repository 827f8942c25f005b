/*
 * Keeps the single concept that a page registers and gives each screen a copy of it. register must
 * run before the director builds its screens, because create and info throw while nothing is
 * registered.
 */
import { copyConcept } from '../../../../renderer/restReminder/scene/copyConcept';
import type { ActorState, ConceptCopy, SceneConcept } from '../../../../renderer/restReminder/scene/RestScene';

interface NamedConcept extends SceneConcept {
  readonly name: string;
}

const HOOKS = ['reset', 'cover', 'rest', 'uncover', 'fastUncover', 'support', 'render'] as const;

let registered: NamedConcept | null = null;

function current(): NamedConcept {
  if (!registered) throw new Error("Register a concept before the page's start script runs.");
  return registered;
}

/** The one concept that the page plays. */
export const RestConcept = {
  register(spec: NamedConcept): void {
    if (registered) throw new Error('Register one concept per page.');
    if (!spec.id || !spec.name) throw new Error('A concept needs id and name.');
    // The hooks are checked here, so a missing one is named at load and not in the middle of a
    // break.
    const missing = HOOKS.find((hook) => typeof spec[hook] !== 'function');
    if (missing) throw new Error(`Missing concept hook: ${missing}`);
    registered = spec;
  },

  create: (screen: { readonly actor: ActorState; readonly primary: boolean; readonly index: number }): ConceptCopy =>
    copyConcept(current(), screen.actor, screen.primary, screen.index),

  info: (): { readonly id: string; readonly name: string } => ({ id: current().id, name: current().name }),
};
