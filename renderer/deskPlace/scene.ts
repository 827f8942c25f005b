import type { DeskPlaceScene, FlightSize, PlacementSample, Rect } from '../../shared/channels';
import { FIRST_RADIUS } from '../../shared/clockSizes';
import { motionTime, relativeRect } from '../../shared/placementMotion';
import { type Area, containedRect, validBounds } from '../../shared/rectangles';
import { box, createCopy, easeOut, raisedShadow } from './copy';

type Preparation = Extract<DeskPlaceScene, [string, 'prepare', unknown]>[2];
type Medium = HTMLVideoElement | HTMLImageElement;

/** The main window has lifted its picture by so much. */
const LIFT = 1.02;
const FLIGHT_MS = motionTime.ripple - motionTime.slide;
const FLIGHT_EASING = 'cubic-bezier(.6, 0, .15, 1)';

const isMedium = (element: unknown): element is Medium =>
  element instanceof HTMLVideoElement || element instanceof HTMLImageElement;

const intrinsic = (media: Medium): Pick<Rect, 'width' | 'height'> =>
  media instanceof HTMLVideoElement
    ? { width: media.videoWidth, height: media.videoHeight }
    : { width: media.naturalWidth, height: media.naturalHeight };

const centre = ({ x, y, width, height }: Area) => ({ x: x + width / 2, y: y + height / 2 });

/** Takes a medium from its place in the card to the canvas of the clock; null where the two have other shapes. */
export function landingKeyframes(
  fit: string,
  target: Area,
  size: Pick<Rect, 'width' | 'height'>,
  canvas: Area,
): Keyframe[] | null {
  if (!validBounds({ ...target, ...size })) return null;
  const inFace = containedRect(target, size);
  const scale = canvas.width / inFace.width;
  if (Math.abs(inFace.height * scale - canvas.height) > 2) return null;
  const [to, from] = [centre(canvas), centre(target)];
  const x = ((to.x - from.x) / target.width) * 100;
  const y = ((to.y - from.y) / target.height) * 100;
  return [{ transform: fit }, { transform: `translate(${x}%, ${y}%) scale(${scale})` }];
}

/** What flies over the desktop: the picture, its shadow, and the ring that spreads from where it lands. */
export function makeScene(root: HTMLElement, { work, source, target }: Preparation) {
  const stage = root.appendChild(document.createElement('div'));
  stage.className = 'desk-placement';
  // A unit is a point of the screen.
  Object.assign(stage.style, {
    width: `${work.width}px`,
    height: `${work.height}px`,
    transform: `scale(${window.innerWidth / work.width})`,
  });
  const copy = createCopy();
  const { clock, shadow } = copy;
  clock.style.visibility = 'hidden';
  const ring = document.createElement('div');
  ring.className = 'desk-placement-ring';
  box(ring, target);
  stage.append(clock, ring);

  let path: Keyframe[] = [];
  /** For a card that isn't square like the face. */
  let reshaping: Keyframe[] | null = null;
  let flight: Animation | null = null;
  let canvas: Area | null = null;
  /** The clock's corners, in the copy's own measure. */
  let radius = 0;

  /** The clock draws without the frame that the card gives its picture. Also for a medium that joins the flight late. */
  function alignMountedMedia(media: unknown): void {
    if (!flight || !isMedium(media)) return;
    const size = intrinsic(media);
    const keyframes = landingKeyframes(source.fit, target, size, canvas ?? containedRect(target, size));
    if (!keyframes) return;
    const [card, clockFace] = keyframes;
    const rounded = [
      { ...card, borderRadius: '0px' },
      { ...clockFace, borderRadius: `${radius}px` },
    ];
    const animation = media.animate(rounded, { duration: FLIGHT_MS, easing: FLIGHT_EASING, fill: 'forwards' });
    if (flight.startTime !== null) animation.startTime = flight.startTime;
  }

  return {
    copy,
    alignMountedMedia,
    /** Lays the picture exactly over the one that the main window holds. */
    position({ bounds, zoom }: PlacementSample): void {
      const from = relativeRect(bounds, work);
      const lift = LIFT * zoom;
      const [width, height] = [from.width / lift, from.height / lift];
      box(clock, { x: from.x, y: from.y, width, height });
      const scale = target.width / width;
      radius = FIRST_RADIUS / scale;
      const start = `scale(${lift})`;
      const end = `translate(${target.x - from.x}px, ${target.y - from.y}px) scale(${scale})`;
      path = [{ transform: start }, { transform: end }];
      const landingHeight = target.height / scale;
      const isReshaped = Math.abs(height - landingHeight) > 0.01;
      reshaping = isReshaped ? [{ height: `${height}px` }, { height: `${landingHeight}px` }] : null;
      clock.style.transform = start;
      Object.assign(shadow.style, raisedShadow);
      clock.style.visibility = '';
    },
    play(landingCanvas?: Area): void {
      const timing = { duration: FLIGHT_MS, easing: FLIGHT_EASING, fill: 'forwards' } as const;
      flight = clock.animate(path, timing);
      if (reshaping) clock.animate(reshaping, timing);
      canvas = landingCanvas ? relativeRect(landingCanvas, work) : null;
      for (const media of clock.children) alignMountedMedia(media);
      shadow.animate([raisedShadow, { opacity: 0, transform: 'translateY(24px) scale(.85)' }], {
        duration: motionTime.ripple - motionTime.return,
        delay: motionTime.return - motionTime.slide,
        easing: easeOut,
        fill: 'forwards',
      });
      ring.animate(
        [
          { opacity: 0, transform: 'scale(.82)' },
          { opacity: 0.85, transform: 'scale(.96)', offset: 0.15 },
          { opacity: 0, transform: 'scale(1.45)' },
        ],
        {
          duration: motionTime.rippleDuration,
          delay: FLIGHT_MS,
          easing: 'cubic-bezier(.2, .7, .3, 1)',
          fill: 'forwards',
        },
      );
    },
    /** Where the picture has come down on the screen. */
    size(): FlightSize | null {
      const media = clock.lastElementChild;
      if (!isMedium(media)) return null;
      const size = intrinsic(media);
      const { x, y, width, height } = media.getBoundingClientRect();
      const scale = work.width / window.innerWidth;
      const rect = { x: work.x + x * scale, y: work.y + y * scale, width: width * scale, height: height * scale };
      if (![rect, { ...rect, ...size }].every(validBounds)) return null;
      const kind = media instanceof HTMLVideoElement ? 'clip' : 'poster';
      return { media: kind, intrinsic: size, rect: containedRect(rect, size) };
    },
    /** Stays until the clock has faded in above, so that nothing shines through the two. */
    land(): void {
      // On a busy machine the last frames are still to come.
      for (const motion of clock.getAnimations({ subtree: true })) motion.finish();
      const timing = { delay: motionTime.fade, duration: motionTime.fade, fill: 'forwards' } as const;
      clock.animate([{ opacity: 1 }, { opacity: 0 }], timing);
    },
  };
}
