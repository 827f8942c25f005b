import type { Point } from './curve';
import type { FishPen } from './FishPen';

export interface Fin {
  /** Where it grows from the body, front to rear. */
  readonly base: readonly Point[];
  /** Its free edge, front to rear. */
  readonly edge: readonly Point[];
  /** From the body to the edge. */
  readonly tones: readonly [string, string];
  readonly rays: number;
  /** How deep the edge is cut between two rays. */
  readonly notch?: number;
  /** The body's pattern goes on over it. */
  readonly isPatterned?: boolean;
}

/**
 * A fish from the side, swimming to the left, in pixels of the largest picture; y 0 is the line from its eye to its
 * tail.
 */
export interface Fish {
  /** Of its picture, in pixels; the fish keep their sizes beside each other. */
  readonly width: number;
  /** Outline from the snout to the root of the tail, above and below. */
  readonly back: readonly Point[];
  readonly belly: readonly Point[];
  /** Back, flank and belly. */
  readonly tones: readonly [string, string, string];
  /** Back to front, all behind the body. */
  readonly fins: readonly Fin[];
  /** The one that lies over the flank. */
  readonly pectoral: Fin;
  /** Streamers and the like. */
  readonly behind?: (pen: FishPen) => void;
  /** What the fish wears, over its body and its patterned fins. */
  readonly pattern: (pen: FishPen) => void;
  /** Drawn over everything but the eye. */
  readonly face?: (pen: FishPen) => void;
  readonly eye: { readonly at: Point; readonly radius: number; readonly iris: string; readonly ring?: string };
  /** The rear edge of the gill cover, from above. */
  readonly gill: readonly Point[];
  readonly mouth: readonly Point[];
  readonly scales: { readonly size: number; readonly depth: number; readonly rim?: string };
  /** 0 is velvet, 1 is a mirror. */
  readonly gloss: number;
}
