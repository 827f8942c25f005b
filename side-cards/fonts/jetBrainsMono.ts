/*! JetBrains Mono. Copyright 2020 The JetBrains Mono Project Authors. SIL Open Font License 1.1 */
import type { Face } from './Face';
import data from './jetbrains-mono-400.woff2';

export const mono: Face = { role: 'mono', weight: 400, style: 'normal', data };
