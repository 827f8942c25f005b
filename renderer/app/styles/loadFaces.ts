import { localLogger } from '../log/localLogger';

/** What the first words of a window are set in. */
const FACES = [
  '400 1em Anton',
  '400 1em Inter',
  '600 1em Inter',
  '700 1em "JetBrains Mono"',
  'italic 400 1em "Instrument Serif"',
];

/** The engine reads a face when words need it: by then a page of pictures has asked for all of those, too. */
export function loadFaces(): void {
  const faces = FACES.map((face) => document.fonts?.load(face));
  Promise.all(faces).catch((error) => localLogger.warn('app', 'typeface not loaded', error));
}
