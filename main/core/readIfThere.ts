import { readFileSync } from 'node:fs';
import { isNoSuchFile } from './isNoSuchFile';

/** The file's text, or "" without one. Throws while another program holds it: nobody knows then what it says. */
export function readIfThere(path: string): string {
  try {
    return readFileSync(path, 'utf8');
  } catch (error) {
    if (isNoSuchFile(error)) return '';
    throw error;
  }
}
