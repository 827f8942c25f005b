/*! Instrument Serif. Copyright 2022 The Instrument Serif Project Authors. SIL Open Font License 1.1 */
import type { Face } from './Face';
import upright from './instrument-serif-400.woff2';
import slanted from './instrument-serif-400-italic.woff2';

export const serif: Face = { role: 'serif', weight: 400, style: 'normal', data: upright };
export const serifItalic: Face = { role: 'serif', weight: 400, style: 'italic', data: slanted };
