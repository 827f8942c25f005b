/*
 * Names the three pictures of the owl clock and has them decoded together: all arrive or the
 * promise fails.
 */
import { type ClockPictures, decodePictures } from '../shared/clockPictures';
import body from './body.webp';
import glasses from './glasses.webp';
import owl from './owl.webp';

export type Pictures = ClockPictures<'body' | 'glasses' | 'owl'>;

export const loadPictures = (): Promise<Pictures> => decodePictures({ body, glasses, owl });
