/*! Inter Tight. Copyright 2022 The Inter Project Authors. SIL Open Font License 1.1 */
import type { Face } from './Face';
import data200 from './inter-tight-200.woff2';
import data300 from './inter-tight-300.woff2';
import data400 from './inter-tight-400.woff2';
import data600 from './inter-tight-600.woff2';

/**
 * Weight and data go together: the weight is what a card's CSS asks for, so each entry must point
 * at the file of that same weight.
 */
export const sans200: Face = { role: 'sans', weight: 200, style: 'normal', data: data200 };
export const sans300: Face = { role: 'sans', weight: 300, style: 'normal', data: data300 };
export const sans400: Face = { role: 'sans', weight: 400, style: 'normal', data: data400 };
export const sans600: Face = { role: 'sans', weight: 600, style: 'normal', data: data600 };
