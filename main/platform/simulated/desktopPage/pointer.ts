/*
 * Gathers pointer reports from the tab's own events and from callers of `moved`, keeps just the
 * latest, and sends it once per animation frame as a cursor message in desktop coordinates. During
 * a drag the same flush also tells how far the cursor is from where the drag began. Starting and
 * ending a drag flush first, so that messages leave in the order in which things happened.
 */
import type { Point } from '../../platform';
import type { Edge } from '../model/userResize';
import type { FromUser } from '../wire/protocol';
import type { PointerReport } from './pageContract';
import type { Stage } from './stage';

interface Drag {
  readonly on: string;
  readonly from: Point;
  readonly edge?: Edge;
}

/** Follows the cursor over the whole desktop, and what it drags. Reports go out once a frame. */
export class Pointer {
  readonly #stage: Stage;
  readonly #tell: (message: FromUser) => void;
  readonly #passed: (at: Point, report: PointerReport) => void;
  #drag: Drag | null = null;
  #report: PointerReport | null = null;
  #frame = 0;

  constructor(stage: Stage, tell: (message: FromUser) => void, passed: (at: Point, report: PointerReport) => void) {
    this.#stage = stage;
    this.#tell = tell;
    this.#passed = passed;
    const note = (event: PointerEvent) => {
      const report = {
        screen: { x: event.screenX, y: event.screenY },
        client: { x: event.clientX, y: event.clientY },
        altKey: event.altKey,
        isHeld: event.buttons !== 0,
      };
      stage.noteViewport(report.screen, report.client);
      this.moved(report);
    };
    addEventListener('pointermove', note, true);
    addEventListener('pointerdown', note, true);
    addEventListener('pointerup', () => this.released(), true);
    addEventListener('pointercancel', () => this.released(), true);
  }

  moved(report: PointerReport): void {
    this.#report = report;
    // A nonzero id means that a flush is already booked; further moves then just replace the
    // report.
    this.#frame ||= requestAnimationFrame(() => this.flush());
  }

  /** What was reported last goes out now, before something that depends on it. */
  flush(): void {
    cancelAnimationFrame(this.#frame);
    this.#frame = 0;
    const report = this.#report;
    this.#report = null;
    if (!report) return;
    const at = this.#stage.toDesktop(report.screen);
    this.#tell({ kind: 'cursor', at, isHeld: report.isHeld });
    const drag = this.#drag;
    if (drag) {
      // Counted from the start of the drag, so a report that was overwritten loses no distance:
      // from x 100 to 130.4 gives 30.
      const by = { x: Math.round(at.x - drag.from.x), y: Math.round(at.y - drag.from.y) };
      this.#tell({ kind: 'drag', phase: 'move', by, on: drag.on, ...(drag.edge && { edge: drag.edge }) });
    }
    this.#passed(at, report);
  }

  startDrag(on: string, screen: Point, edge?: Edge): void {
    // Goes out before the drag is set, so that an earlier move isn't sent as part of it.
    this.flush();
    this.#drag = { on, from: this.#stage.toDesktop(screen), ...(edge && { edge }) };
    this.#tell({ kind: 'drag', phase: 'start', by: { x: 0, y: 0 }, on });
  }

  released(): void {
    this.flush();
    const drag = this.#drag;
    // Cleared after the flush, which still sends the last move of the drag.
    this.#drag = null;
    if (drag) this.#tell({ kind: 'drag', phase: 'end', by: { x: 0, y: 0 }, on: drag.on });
  }
}
