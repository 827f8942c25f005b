import { beforeEach, expect, it } from 'vitest';
import type { FlyReminderStatus, ReminderCommand } from '../../../shared/channels';
import { defaultFlySettings } from '../../../shared/restReminder/flySettings';
import { FlyReminderEngine } from './FlyReminderEngine';

const MINUTE = 60_000;
const WORK = 45 * MINUTE;
const REST = 8 * MINUTE;

let now: number;
let engine: FlyReminderEngine;
const use = (mode: 'fish' | 'miner') => {
  now = 1_000_000;
  engine = new FlyReminderEngine({ ...defaultFlySettings, mode }, now);
};
beforeEach(() => use('fish'));

const run = (...commands: ReminderCommand[]) => {
  for (const command of commands) engine.command(command, now);
};
/** One tick after all that time. */
const pass = (milliseconds: number, active = false) => {
  now += milliseconds;
  engine.tick(now, active);
};
const work = (seconds: number) => {
  for (let second = 0; second < seconds; second += 1) pass(1000, true);
};
const expectStatus = (part: Partial<FlyReminderStatus>) => expect(engine.snapshot(now)).toMatchObject(part);

it('takes work and rest by turns, each at its full length', () => {
  run('start');
  expectStatus({ phase: 'work', remainingMs: WORK, phaseDurationMs: WORK, visible: false });
  pass(WORK);
  expectStatus({ phase: 'rest', remainingMs: REST, restId: 1, visible: true });
  // The machine slept without a word.
  pass(10 * 60 * MINUTE);
  expectStatus({ phase: 'work', remainingMs: WORK, exitKind: 'complete', visible: false });
  run('stop');
  expectStatus({ phase: 'stopped', remainingMs: 0, phaseDurationMs: 0 });
});

it('begins with new lengths after the next rest', () => {
  run('start');
  engine.settings = { ...defaultFlySettings, workMinutes: 1, restMinutes: 1 };
  pass(WORK);
  expectStatus({ phase: 'rest', remainingMs: REST });
  pass(REST);
  expectStatus({ phase: 'work', remainingMs: MINUTE });
});

it('lets a miner who is chosen wait for the end of the fish, but not the other way round', () => {
  const modeAfter = (mode: 'fish' | 'miner') => {
    engine.settings = { ...engine.settings, mode };
    return engine.snapshot(now).settings.mode;
  };
  run('start', 'skip');
  expect(modeAfter('miner')).toBe('fish');
  work(10);
  expectStatus({ phase: 'rest', activeMs: 10_000 });
  run('preview');
  expect([modeAfter('miner'), modeAfter('fish')]).toEqual(['miner', 'fish']);
  run('end-preview');
  expect(modeAfter('miner')).toBe('fish');
  pass(REST);
  expect(modeAfter('miner')).toBe('miner');

  run('skip');
  engine.holdMinerRest(true, now);
  expect(modeAfter('fish')).toBe('fish');
  work(10);
  expectStatus({ remainingMs: REST - 10_000, activeMs: 10_000 });
});

it('stands still in a pause', () => {
  run('start');
  pass(MINUTE);
  run('pause');
  pass(REST);
  run('resume');
  pass(1000);
  expectStatus({ paused: false, remainingMs: WORK - MINUTE - 1000 });
  run('skip', 'pause');
  expectStatus({ phase: 'rest', paused: true, visible: false, exitKind: 'skip' });
});

it('skips the phase that the user saw, not the one that has just begun', () => {
  run('start');
  now += WORK;
  run('skip');
  expectStatus({ phase: 'rest', restId: 1 });
  now += REST;
  run('skip');
  expectStatus({ phase: 'work', restId: 1 });
});

it('counts how much the user works through a rest with fish', () => {
  run('start', 'skip');
  pass(10 * 1000, true);
  expectStatus({ activeMs: 1000 });
  work(59);
  expectStatus({ activeMs: MINUTE, intensity: 0.5 });
  pass(1000);
  expectStatus({ activeMs: MINUTE, intensity: 0 });
  work(120);
  expectStatus({ intensity: 1 });
});

it('a rest waits for the miner', () => {
  use('miner');
  run('start', 'skip');
  engine.holdMinerRest(true, now);
  pass(20 * MINUTE, true);
  pass(1000);
  expectStatus({ phase: 'rest', remainingMs: REST, activeMs: 0 });
  now += 500;
  engine.holdMinerRest(false, now);
  pass(2000);
  expectStatus({ remainingMs: REST - 2000 });
});

it('is put off twice before each rest, up to its last moment', () => {
  use('miner');
  run('start');
  now += WORK + 900;
  run('postpone');
  expectStatus({ phase: 'work', remainingMs: 5 * MINUTE - 900, phaseDurationMs: WORK + 5 * MINUTE });
  run('postpone', 'postpone');
  expectStatus({ postponeCount: 2, remainingMs: 10 * MINUTE - 900 });
  run('skip', 'skip', 'postpone');
  expectStatus({ postponeCount: 1 });
});

it.each<[string, () => void]>([
  ['fish', () => Object.assign(engine, { settings: defaultFlySettings })],
  ['a pause', () => run('pause')],
  ['nobody there', () => engine.leave(now)],
  ['a rest under way', () => run('skip')],
])('with %s there is nothing to put off', (_case, prepare) => {
  use('miner');
  run('start');
  prepare();
  run('postpone');
  expectStatus({ postponeCount: 0 });
});

it('a preview ends by itself, or by any word of the user’s', () => {
  run('preview');
  pass(10_000);
  expectStatus({ phase: 'stopped', preview: true, previewRemainingMs: 20_000, visible: true, previewId: 1 });
  pass(20_000);
  expectStatus({ preview: false, previewRemainingMs: 0, visible: false, exitKind: 'complete' });
  for (const command of ['end-preview', 'resume', 'start', 'stop'] as const) {
    run('preview', command);
    expectStatus({ preview: false, exitKind: 'skip' });
  }
  run('preview');
  engine.leave(now);
  run('preview');
  expectStatus({ preview: false, visible: false, previewId: 7 });
});

it.each<[string, number, Partial<FlyReminderStatus>]>([
  ['a short absence', 2 * MINUTE, { phase: 'rest', remainingMs: REST - MINUTE, visible: true }],
  ['one as long as a rest', REST, { phase: 'work', remainingMs: WORK }],
])('goes on after %s', (_case, absence, status) => {
  run('start', 'skip');
  pass(MINUTE);
  engine.leave(now);
  expectStatus({ away: true, visible: false });
  // The clock that only grows may have slept too.
  pass(1000);
  engine.returnFromAway(now, absence);
  expectStatus({ ...status, away: false });
});

it('a pause outlasts any absence', () => {
  run('start', 'pause');
  engine.leave(now);
  pass(60 * MINUTE);
  engine.returnFromAway(now);
  expectStatus({ phase: 'work', paused: true, remainingMs: WORK });
});
