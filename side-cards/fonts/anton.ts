/*! Anton. Copyright 2020 The Anton Project Authors. SIL Open Font License 1.1 */
import data from './anton-400.woff2';
import type { Face } from './Face';

export const display: Face = { role: 'display', weight: 400, style: 'normal', data };
