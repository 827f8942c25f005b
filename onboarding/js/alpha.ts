import { createClearer } from '../lib/clearFilm';
import { MASKED } from '../lib/maskedClocks';
import { playFilm } from '../lib/playFilm';
import { U } from './core';

/** A clock's film. */
export interface StoryVideo extends HTMLVideoElement {
  /** Until the page it stands on is left. */
  storyActive: boolean;
  /** Goes on with another film, over and over. */
  storyLoop(base: string): void;
}

export interface StoryMedia {
  /** Adds the film at `base` to a clock's box, under the picture's class and rectangle; it loads once the box shows. */
  vid(box: HTMLElement, className: string, base: string, rectangle: string): StoryVideo;
  /** Plays on from `seconds`, as soon as the film can. */
  playFrom(video: StoryVideo, seconds: number): void;
  /** Stops all films in `container` where they are. */
  releaseMedia(container: Element): void;
}

interface Film {
  readonly box: HTMLElement;
  readonly video: StoryVideo;
  readonly poster: HTMLImageElement | null;
  /** Where a film that carries its alpha is drawn; the others show by themselves, clipped by a mask. */
  readonly canvas: HTMLCanvasElement | null;
  readonly context: CanvasRenderingContext2D | null;
  base: string;
  /** The film's own second that was drawn last. */
  drawnTime: number;
  drawnAt: number;
  /** How many frames were decoded by then; -1 when that says nothing. */
  decoded: number;
  hasFailed: boolean;
  /** It played when the window was hidden. */
  isWaiting: boolean;
}

/** Films are shot at 30 frames a second. */
const FRAME = 32;
/** Milliseconds of a frame that drawing may take. */
const DRAWING = 6;

/** Milliseconds after which nobody waits for an entrance. */
const LATE = 400;

/** The films that play, in the order in which they came. */
const live = new Set<Film>();

const clearer = createClearer({
  onLost() {
    for (const film of live) if (film.canvas) showPoster(film);
  },
  onRestored() {
    for (const film of live) Object.assign(film, { drawnTime: -1, decoded: -1 });
  },
});

function showPoster({ canvas, video, poster }: Film): void {
  (canvas ?? video).style.visibility = 'hidden';
  if (poster) poster.style.visibility = '';
}

function showFilm({ canvas, video, poster }: Film): void {
  (canvas ?? video).style.visibility = '';
  // A masked film covers its poster exactly.
  if (poster && canvas) poster.style.visibility = 'hidden';
}

function attach(film: Film, base: string): void {
  film.base = base;
  showPoster(film);
  setTimeout(() => {
    if (film.poster) film.poster.style.opacity = '';
  }, LATE);
  if (!film.canvas) film.video.style.mask = `url("${base}.mask.png") center / 100% 100% no-repeat`;
  film.video.src = film.canvas ? `${base}.a.mp4` : `${base}.mp4`;
}

function vid(box: HTMLElement, className: string, base: string, rectangle: string): StoryVideo {
  const isMasked = MASKED.some((id) => base.split('/').includes(id));
  const poster = box.querySelector('img');
  const canvas = isMasked ? null : U.el('canvas', className, box);
  const video: StoryVideo = Object.assign(document.createElement('video'), {
    storyActive: true,
    storyLoop(next: string) {
      if (!live.has(film)) return;
      attach(film, next);
      video.loop = true;
      playFilm(video);
    },
  });
  const film: Film = {
    box,
    video,
    poster,
    canvas,
    context: canvas?.getContext('2d') ?? null,
    base,
    drawnTime: -1,
    drawnAt: Number.NEGATIVE_INFINITY,
    decoded: -1,
    hasFailed: false,
    isWaiting: false,
  };
  video.muted = true;
  video.setAttribute('muted', '');
  video.playsInline = true;
  video.preload = 'auto';
  // An entrance begins without its clock: the picture of it stands in only for a film that is late.
  if (poster && base.endsWith('/intro') && !U.P.reduce) poster.style.opacity = '0';
  else if (poster) video.poster = poster.src;
  if (canvas) {
    canvas.style.cssText = rectangle;
    video.style.cssText = 'position: absolute; width: 2px; height: 2px; opacity: 0; pointer-events: none';
    video.crossOrigin = 'anonymous';
    video.addEventListener('seeked', () => {
      film.decoded = -1;
    });
  } else {
    video.className = className;
    video.style.cssText = rectangle;
    for (const event of ['loadeddata', 'seeked', 'playing']) {
      video.addEventListener(event, () => {
        if (live.has(film) && video.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA) showFilm(film);
      });
    }
  }
  video.addEventListener('error', () => {
    if (live.has(film)) showPoster(film);
  });
  box.append(video);
  showPoster(film);
  live.add(film);
  return video;
}

function playFrom(video: StoryVideo, seconds: number): void {
  const asked = performance.now();
  const start = (waited: number): void => {
    if (!video.storyActive) return;
    const second = Math.max(0, seconds + waited);
    // Played at its end, a film would begin again.
    if (!video.loop && second >= video.duration) {
      video.dispatchEvent(new Event('ended'));
      return;
    }
    video.currentTime = second;
    playFilm(video);
  };
  // The scene doesn't wait for the film, which comes in where the scene is by then.
  const startLate = () => start((performance.now() - asked) / 1000);
  if (video.readyState >= HTMLMediaElement.HAVE_METADATA) start(0);
  else video.addEventListener('loadedmetadata', startLate, { once: true });
}

function releaseMedia(container: Element): void {
  for (const film of live) {
    if (!container.contains(film.video)) continue;
    live.delete(film);
    film.video.storyActive = false;
    film.video.autoplay = false;
    film.video.pause();
  }
}

Object.assign(U, { vid, playFrom, releaseMedia } satisfies StoryMedia);

async function draw(film: Film, now: number): Promise<void> {
  const { video, canvas, context } = film;
  if (!canvas || !context) return;
  if (video.readyState < HTMLMediaElement.HAVE_CURRENT_DATA || video.videoWidth === 0) return;
  if (video.currentTime === film.drawnTime || now - film.drawnAt < FRAME) return;
  const decoded = video.getVideoPlaybackQuality().totalVideoFrames;
  if (decoded > 0 && decoded === film.decoded) return;
  film.drawnAt = now;
  film.decoded = decoded;
  try {
    const time = video.currentTime;
    if (!(await clearer.draw(video, context))) return;
    film.drawnTime = time;
    showFilm(film);
  } catch (error) {
    console.warn('onboarding clock poster', film.base, error instanceof Error ? error.message : error);
    film.hasFailed = true;
    video.pause();
    showPoster(film);
  }
}

function tick(now: number): void {
  requestAnimationFrame(tick);
  if (document.hidden) return;
  const shown = [...live].filter(({ box, hasFailed }) => box.style.opacity !== '0' && !hasFailed);
  // Decoders start one after the other.
  const next = shown.find(({ video }) => !video.hasAttribute('src'));
  const films = shown.filter(({ video }) => video.hasAttribute('src')).sort((a, b) => a.drawnAt - b.drawnAt);
  if (next) attach(next, next.base);
  const start = performance.now();
  for (const film of films) {
    void draw(film, now);
    // Where drawing is slow, clocks take turns.
    if (performance.now() - start > DRAWING) break;
  }
}
requestAnimationFrame(tick);
// The first clocks come with a bang: there is no time for this then.
requestIdleCallback(clearer.prepare);

document.addEventListener('visibilitychange', () => {
  for (const film of live) {
    if (document.hidden) {
      film.isWaiting = !film.video.paused;
      film.video.pause();
    } else if (film.isWaiting) playFilm(film.video);
  }
});
