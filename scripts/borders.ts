import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path/posix';
import { projectRoot } from './project';

/** Where a file lives: the house's folders, with a subject each below `main/` and `renderer/`. */
interface Place {
  readonly side: string;
  /** "" for files that stand directly in `main/`. */
  readonly subject: string;
  /** Directly in the subject's folder: what the subject offers to others. */
  readonly isOffered: boolean;
}

const SIDES = ['main', 'renderer', 'shared', 'content-server', 'side-cards', 'onboarding'];
const IMPORT = /(?:^import|\bfrom|\bimport\()\s*['"](?:inline-script:)?([^'"\n]+)['"]/gm;
/** Outside the real runtime these can't even be loaded. */
const RUNTIME_PACKAGE = /^(electron|electron-updater|@sentry\/electron\/(main|preload))(\/|$)/;

function placeOf(file: string): Place {
  const [side = '', second = '', third] = file.split('/');
  const isSplit = side === 'main' || side === 'renderer';
  if (!isSplit) return { side, subject: '', isOffered: true };
  if (third === undefined) return { side, subject: '', isOffered: true };
  return { side, subject: second, isOffered: file.split('/').length === 3 };
}

const isHostFile = (file: string) => /^main\/platform\/[^/]+\//.test(file);

/** Why the import is wrong, or null. What is imported is a file of the project, or a package. */
export function borderFault(from: string, to: string): string | null {
  if (RUNTIME_PACKAGE.test(to)) {
    return from.startsWith('main/platform/electron/') ? null : 'only its own host knows the real runtime';
  }
  const source = placeOf(from);
  const target = placeOf(to);
  if (target.side === 'shared') return null;
  if (source.side === 'shared') return 'shared/ imports nothing outside itself';
  if (source.side === 'content-server') {
    // The clocks that the application carries are worlds like any other.
    if (from.startsWith('content-server/plugins/') && to.startsWith('renderer/codeClock/plugins/')) return null;
    return target.side === 'content-server' ? null : 'the content server knows nothing of the application';
  }
  if (source.side === 'onboarding') {
    // The story plays the real thing: the application's clocks, a side card, and the miner with his shutter.
    const isPlayed = /^(side-cards|renderer\/codeClock\/plugins|renderer\/restReminder)\//.test(to);
    if (isPlayed) return null;
  }
  if (source.side !== target.side) return `${source.side}/ never imports ${target.side}/`;
  if (isHostFile(from)) {
    const sameHost = dirname(from).split('/')[2] === to.split('/')[2];
    return !isHostFile(to) || sameHost ? null : 'a host never imports another host';
  }
  if (isHostFile(to)) return 'the application knows the desktop by its contract, never a host';
  if (source.subject === target.subject || source.subject === '' || source.subject === 'entry') return null;
  if (target.subject === '') return `files directly in ${target.side}/ stand above every subject`;
  if (source.side === 'main') {
    if (target.subject === 'platform' || target.subject === 'core') return null;
    if (source.subject === 'core') return 'main/core/ stands below every subject';
    if (source.subject === 'platform') return 'the contract imports nothing';
  } else {
    if (target.subject === 'app') return null;
    if (source.subject === 'app') return 'renderer/app/ stands below every subject';
    if (target.subject === 'entry') return 'only the entry sees all pages';
  }
  return target.isOffered
    ? null
    : `${to} is ${target.subject}'s own business; import what stands directly in its folder`;
}

const sourceFiles = (): string[] =>
  SIDES.filter((side) => existsSync(join(projectRoot, side))).flatMap((side) =>
    readdirSync(join(projectRoot, side), { recursive: true, encoding: 'utf8' })
      .map((path) => `${side}/${path.replaceAll('\\', '/')}`)
      .filter((path) => /\.tsx?$/.test(path) && !path.endsWith('.d.ts')),
  );

/** The files that a file imports, and what it takes of the real runtime. */
export const importsIn = (file: string, text: string): string[] =>
  [...text.matchAll(IMPORT)].flatMap(([, name = '']) => {
    if (name.startsWith('.')) return normalize(join(dirname(file), name));
    return RUNTIME_PACKAGE.test(name) ? name : [];
  });

const importsOf = (file: string): string[] => importsIn(file, readFileSync(join(projectRoot, file), 'utf8'));

/** Raw messages have no sender check: every handler registers through `main/core/messages.ts`. */
const RAW_MESSAGES = { name: /\bmessageHub\b/, users: ['main/core/messages.ts', 'main/platform/platform.ts'] };

const usesRawMessages = (file: string): boolean =>
  file.startsWith('main/') &&
  !RAW_MESSAGES.users.includes(file) &&
  RAW_MESSAGES.name.test(readFileSync(join(projectRoot, file), 'utf8'));

const isTestGround = (file: string) => /\.test\.tsx?$|\/testing\//.test(file);

/** Subjects that import each other in a ring, as "a → b → a". */
function findRing(edges: ReadonlyMap<string, ReadonlySet<string>>): string | null {
  const done = new Set<string>();
  const visit = (subject: string, path: readonly string[]): string | null => {
    const start = path.indexOf(subject);
    if (start >= 0) return [...path.slice(start), subject].join(' → ');
    if (done.has(subject)) return null;
    for (const next of edges.get(subject) ?? []) {
      const ring = visit(next, [...path, subject]);
      if (ring) return ring;
    }
    done.add(subject);
    return null;
  };
  for (const subject of edges.keys()) {
    const ring = visit(subject, []);
    if (ring) return ring;
  }
  return null;
}

/** Holds the imports against the house's borders; returns one line a fault. */
export function checkBorders(): string[] {
  const faults: string[] = [];
  const edges = new Map<string, Set<string>>();
  for (const file of sourceFiles()) {
    if (isTestGround(file)) continue;
    if (usesRawMessages(file)) faults.push(`${file}: uses raw messages; register through main/core/messages.ts`);
    for (const target of importsOf(file)) {
      const fault = borderFault(file, target);
      if (fault) faults.push(`${file}: imports ${target}: ${fault}`);
      const [from, to] = [placeOf(file), placeOf(target)];
      const isBetweenSubjects =
        from.side === to.side &&
        from.subject !== to.subject &&
        from.subject !== '' &&
        to.subject !== '' &&
        !isHostFile(file);
      if (isBetweenSubjects) {
        const name = `${from.side}/${from.subject}`;
        edges.set(name, (edges.get(name) ?? new Set()).add(`${to.side}/${to.subject}`));
      }
    }
  }
  const ring = findRing(edges);
  return ring ? [...faults, `subjects import each other in a ring: ${ring}`] : faults;
}
