import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { projectRoot } from '../scripts/project';
import { SHARED_BUILD } from './journeyBuild';

/** Runs once before the tests of a run, and returns what follows them. */
export default function shareBuild(): () => void {
  const output = join(projectRoot, 'build');
  mkdirSync(output, { recursive: true });
  const folder = mkdtempSync(join(output, 'shared-'));
  process.env[SHARED_BUILD] = folder;
  return () => rmSync(folder, { recursive: true, force: true });
}
