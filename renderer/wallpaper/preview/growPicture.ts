import { prefersReducedMotion } from '../../app/motion/reducedMotion';

const TIMING = { duration: 420, easing: 'cubic-bezier(0.2, 0.8, 0.2, 1)' } as const;

const frameOf = (animationId: string): HTMLElement | null =>
  document.querySelector<HTMLElement>(`[data-wallpaper="${CSS.escape(animationId)}"]`);

type Box = Pick<DOMRect, 'x' | 'y' | 'width' | 'height'>;

/** The large picture as it looks in its frame on the wall: smaller, and cut to its shape. */
function inFrame(frame: Box, picture: Box, corner: number): Keyframe {
  const scale = Math.max(frame.width / picture.width, frame.height / picture.height);
  const across = frame.x + frame.width / 2 - (picture.x + picture.width / 2);
  const down = frame.y + frame.height / 2 - (picture.y + picture.height / 2);
  const [top, side] = [picture.height - frame.height / scale, picture.width - frame.width / scale];
  return {
    transform: `translate(${across}px, ${down}px) scale(${scale})`,
    clipPath: `inset(${top / 2}px ${side / 2}px round ${corner / scale}px)`,
  };
}

const whole: Keyframe = { transform: 'none', clipPath: 'inset(0px 0px round 0px)' };

/** From the wall to the whole window, in that order; null where nothing may move, or the frame isn't there. */
function wayOf(picture: HTMLElement, animationId: string): Keyframe[] | null {
  const frame = frameOf(animationId);
  const box = frame?.getBoundingClientRect();
  if (!frame || !box?.width || prefersReducedMotion()) return null;
  const corner = Number.parseFloat(getComputedStyle(frame).borderRadius) || 0;
  return [inFrame(box, picture.getBoundingClientRect(), corner), whole];
}

/** The picture comes out of its frame. */
export function growPicture(picture: HTMLElement, animationId: string): void {
  const way = wayOf(picture, animationId);
  if (way) picture.animate(way, TIMING);
}

/** It goes back there, and everything before it fades; done when it has arrived. */
export async function shrinkPicture(animationId: string): Promise<void> {
  const dialog = document.querySelector<HTMLElement>('.bq-preview');
  const picture = dialog?.querySelector<HTMLElement>('.bq-preview-picture');
  const way = picture && wayOf(picture, animationId);
  if (!dialog || !way) return;
  dialog.inert = true;
  const timing = { ...TIMING, duration: 300, fill: 'forwards' } as const;
  for (const other of dialog.children)
    if (other !== picture) other.animate({ opacity: 0 }, { ...timing, duration: 120 });
  await picture.animate(way.toReversed(), timing).finished;
}
