/*
 * Turns the moments a placement has passed into lengths of time, and those into one line for
 * people to read. Some figures count from the request, while the stages count from one mark to the
 * next. A flight may break off anywhere, so each figure is worked out by itself and a missing mark
 * blanks just those that need it.
 */
import type { CreateImageWindowRequest, PlacementReason } from '../../../shared/channels';
import { reasonText } from './placementReasons';

/** What a placement passes on its way; the first time counts. */
export type PlacementMark =
  'created' | 'start' | 'domReady' | 'finishLoad' | 'ready' | 'local' | 'loaded' | 'media' | 'slide' | 'land';

/** On a clock that only ever grows. */
export type PlacementMarks = ReadonlyMap<PlacementMark, number>;

/**
 * Compares with undefined, so a mark at 0 still counts. From 100 to 250.4 gives 150; from 250 to
 * 100 would be negative and gives 0.
 */
const between = (from: number | undefined, to: number | undefined): number | null =>
  from === undefined || to === undefined ? null : Math.max(0, Math.round(to - from));

/**
 * Needs no end time, so it also works on marks that are still incomplete.
 */
export const flightLoadTimings = (start: number, marks: PlacementMarks) => ({
  startMs: between(start, marks.get('start')),
  domReadyMs: between(start, marks.get('domReady')),
  finishLoadMs: between(start, marks.get('finishLoad')),
  readyMs: between(start, marks.get('ready')),
});

/** Milliseconds since the request; `stages` are lengths. Null for what never came. */
export const placementTimings = (
  start: number,
  marks: PlacementMarks,
  end: number,
  access: CreateImageWindowRequest['deskAccess'],
) => ({
  accessMs: between(access?.clickedAt, access?.accessibleAt),
  localMs: between(start, marks.get('local')),
  createdMs: between(start, marks.get('created')),
  loadedMs: between(start, marks.get('loaded')),
  mediaMs: between(start, marks.get('media')),
  slideMs: between(start, marks.get('slide')),
  landMs: between(start, marks.get('land')),
  totalMs: between(start, end),
  flightLoad: flightLoadTimings(start, marks),
  stages: {
    loadMs: between(marks.get('created'), marks.get('loaded')),
    decodeMs: between(marks.get('loaded'), marks.get('media')),
    relayMs: between(marks.get('media'), marks.get('slide')),
    slideToLandMs: between(marks.get('slide'), marks.get('land')),
  },
});

/** `interrupted`: the main window had lifted its picture already. */
export function placementMessage(
  code: PlacementReason,
  { accessMs, stages }: Pick<ReturnType<typeof placementTimings>, 'accessMs' | 'stages'>,
  interrupted: boolean,
): string {
  // A placement that broke off may lack the later marks, so it gets a reason and no figures.
  if (code !== 'played') return `${interrupted ? '过场中断' : '过场未播放'}：${reasonText[code]}`;
  // A played flight has passed 'media', 'slide' and 'land', so its stages are known. Access is
  // optional in the request and gets a dash when absent.
  return `${reasonText.played} · 访问 ${accessMs ?? '—'}ms · 接力 ${stages.relayMs}ms · 飞行至落位 ${stages.slideToLandMs}ms`;
}
