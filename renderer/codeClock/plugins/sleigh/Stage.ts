import type { EventScheduler } from './EventScheduler';
import { arc } from './easing';
import { type Hop, hopPose } from './hop';
import { moved, type Place, type Sprites } from './Sprites';
import type { CellName } from './sheets';

/** What the actors of one frame need to know, and how they get drawn. */
export class Stage {
  constructor(
    readonly context: CanvasRenderingContext2D,
    readonly sprites: Sprites,
    private readonly events: EventScheduler,
    /** Milliseconds that the clock has played. */
    readonly time: number,
    /** Milliseconds since the full hour struck, if it has. */
    readonly celebration: number | null,
  ) {}

  draw(cell: CellName, place: Place, substitute?: CellName): void {
    this.sprites.draw(this.context, cell, place, substitute);
  }

  /** How long ago the latest event of a track began, and the chance that came with it. */
  since(track: string, minGap: number, maxGap: number): { readonly elapsed: number; readonly value: number } | null {
    const event = this.events.latest(track, this.time, minGap, maxGap);
    return event && { elapsed: this.time - event.start, value: event.value };
  }

  /** The jump that each actor adds to the wave through the scene at the full hour. */
  celebrationHop(delay: number): Hop {
    return hopPose(this.celebration === null ? null : this.celebration - delay, 450, 14);
  }

  hopNowAndThen(track: string, height: number, minGap = 5000, maxGap = 11000): Hop {
    return hopPose(this.since(track, minGap, maxGap)?.elapsed ?? null, 450, height);
  }

  /** Eyes close for a moment, sometimes twice. */
  isBlinking(track: string, minGap: number, maxGap: number): boolean {
    const event = this.since(track, minGap, maxGap);
    if (!event) return false;
    const { elapsed, value } = event;
    return elapsed < 140 || (value < 0.3 && elapsed >= 260 && elapsed < 400);
  }

  sparkle(track: string, x: number, y: number): void {
    const share = (this.since(track, 2500, 5000)?.elapsed ?? 600) / 600;
    if (share >= 1) return;
    const { context } = this;
    const radius = 14 * arc(share);
    moved(context, { x, y, turn: 45 * share }, () => {
      context.globalAlpha = 0.8 * arc(share);
      context.globalCompositeOperation = 'lighter';
      context.fillStyle = '#ffffff';
      context.beginPath();
      for (let corner = 0; corner < 8; corner += 1) {
        const reach = corner % 2 ? radius * 0.18 : radius;
        context.lineTo(reach * Math.sin((corner * Math.PI) / 4), -reach * Math.cos((corner * Math.PI) / 4));
      }
      context.fill();
    });
  }
}
