import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { ReminderAnimation } from '../../../../shared/channels';
import { bundledAnimations } from '../../../../shared/restReminder/animations';
import { bundledRevisions } from '../../../../shared/restReminder/restScenes';
import { failureOf } from '../../../testing/failureOf';
import { loadAsset } from '../../catalog/loadAsset';
import { createMinerDesk, type MinerDesk } from '../../testing/minerDesk';
import { createPilotPolicy } from './createPilotPolicy';
import { createSceneSelector } from './createSceneSelector';

vi.mock('../../catalog/loadAsset', () => ({ loadAsset: vi.fn(async () => new TextEncoder().encode('// tide, 潮')) }));

const scene = (key: string, revision = 1, more: Partial<ReminderAnimation> = {}): ReminderAnimation => ({
  key,
  type: 'scene',
  name: key,
  labels: {},
  coverUrl: '',
  revision,
  fileUrl: `/scenes/${key}.js`,
  sha256: 'a'.repeat(64),
  params: {},
  ...more,
});

describe('a scene is chosen', () => {
  it.each<[string, wanted: string, offered: readonly ReminderAnimation[] | undefined, chance: number, string | null]>([
    ['as the settings name it', 'lights', undefined, 0, 'lights'],
    ['by chance from those of the application', 'random', undefined, 0.99, 'blanket'],
    ['from what is offered', 'random', [scene('scene-tide')], 0.5, 'scene-tide'],
    ['by chance when the wanted one is not offered', 'wall', [scene('scene-tide')], 0.5, 'scene-tide'],
    [
      'and never one without a script, nor fish',
      'random',
      [scene('scene-tide', 1, { fileUrl: null }), ...bundledAnimations.slice(0, 1)],
      0,
      null,
    ],
  ])('%s', (_how, wanted, offered, chance, expected) => {
    expect(createSceneSelector(() => chance)(wanted, offered)).toBe(expected);
  });

  it('another one each time, while there is another', () => {
    const select = createSceneSelector(() => 0);
    expect([select('random'), select('random'), select('random')]).toEqual(['wall', 'shutter', 'wall']);
    expect([select('random', [scene('wall')]), select('random', [scene('wall')])]).toEqual(['wall', 'wall']);
  });
});

describe('the plan', () => {
  const plan = createPilotPolicy(() => 0.3).plan;
  it.each<[string, ReturnType<typeof plan>, object]>([
    [
      'a scene of its own',
      plan('lights', scene('lights'), 'off'),
      { driver: 'local', revision: 1, remote: null, restBadge: false },
    ],
    [
      'a newer revision',
      plan('wall', scene('wall', 2), 'off'),
      { driver: 'sandbox', revision: 2, fallbackScene: 'wall' },
    ],
    [
      'a scene from outside',
      plan('scene-tide', scene('scene-tide', 3), 'off'),
      { driver: 'sandbox', fallbackScene: 'shutter', restBadge: false },
    ],
    ['the shop without a record', plan('shutter', undefined, 'off'), { driver: 'local', restBadge: true }],
    [
      'a record that wants no badge',
      plan('shutter', scene('shutter', 1, { params: { restBadge: false } }), 'off'),
      { restBadge: false },
    ],
    [
      'a developer who looks at the wall',
      plan('wall', undefined, 'sandbox'),
      { driver: 'sandbox', revision: 1, remote: null },
    ],
    ['a developer who looks at the lights', plan('lights', undefined, 'sandbox'), { driver: 'local' }],
  ])('for %s', (_what, planned, expected) => {
    expect(planned).toMatchObject(expected);
  });
});

describe('a scene from outside', () => {
  const TIDE = scene('scene-tide', 3);
  let desk: MinerDesk;
  beforeEach(() => {
    desk = createMinerDesk({
      displays: [1, 2].map((id) => ({ id, bounds: { x: 1000 * id, y: 0, width: 1000, height: 800 } })),
    });
    desk.catalogue = { animations: [TIDE], fish: [] };
    desk.tell({ settings: { restScene: TIDE.key } });
  });
  afterEach(() => desk.remove());

  const rest = async () => {
    const [first, second] = await desk.rest();
    if (!first || !second) throw new Error('Two displays are covered.');
    return { first, second, page: desk.pageOf(first), state: await desk.stateOf(first) };
  };

  it('gives its script, fetched before they ask, to the windows that play it', async () => {
    const { page, state } = await rest();
    const file = { revision: 3, fileUrl: TIDE.fileUrl, sha256: TIDE.sha256 };
    const load = [TIDE.key, expect.objectContaining(file), 'js'];
    expect(vi.mocked(loadAsset).mock.calls).toEqual([load]);
    expect(await page.invoke('fly-miner-source', TIDE.key, state?.session)).toBe('// tide, 潮');
    expect(vi.mocked(loadAsset).mock.calls).toEqual([load, load]);
    for (const [key, session] of [
      ['wall', state?.session],
      [TIDE.key, 0],
      [TIDE.key, `${state?.session}`],
    ]) {
      expect(await failureOf(page.invoke('fly-miner-source', key, session))).toBe('Invalid rest scene request');
    }
    expect(await failureOf(page.invoke('fly-miner-pilot', 'sandbox'))).toBe('Invalid developer settings window');
  });

  it('that breaks in two breaks is played no more', async () => {
    const { sent } = desk.crashReports;
    desk.crashReports.start({
      endpoint: '',
      release: '',
      environment: '',
      beforeSend: (event) => event,
      beforeBreadcrumb: (breadcrumb) => breadcrumb,
    });
    const { page, state, second } = await rest();
    await page.invoke('fly-miner-fallback', (state?.session ?? 0) - 1, 'late');
    expect(sent).toEqual([]);
    await page.invoke('fly-miner-fallback', state?.session, 'r'.repeat(100), 'd'.repeat(300));
    await page.invoke('fly-miner-fallback', state?.session, 'again');
    expect([(await desk.stateOf(second))?.driver, sent.length]).toEqual(['sandbox', 1]);
    expect(sent[0]).toMatchObject({
      level: 'warning',
      tags: { soft_assert: 'rest_scene.sandbox' },
      extra: { key: TIDE.key, revision: 3, reason: 'r'.repeat(80), stage: 'active', primary: true },
    });
    const next = await rest();
    expect(next.state?.driver).toBe('sandbox');
    await next.page.invoke('fly-miner-fallback', next.state?.session, 7);
    expect((await rest()).state).toMatchObject({ driver: 'local', scene: TIDE.key });
    expect(Object.keys(bundledRevisions)).toContain((await rest()).state?.fallbackScene);
  });
});

it('a developer sees the wall as if it came from outside', async () => {
  vi.stubEnv('REST_SCENE_PILOT', 'sandbox');
  const desk = createMinerDesk();
  const mainCode = join(desk.folders.userData, 'app', 'build', 'main');
  Object.assign(desk.folders, { mainCode });
  const file = join(desk.folders.userData, 'app', 'assets', 'fly-reminder', 'scenes', 'wall.js');
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, '// wall');
  desk.tell({ settings: { restScene: 'wall' } });
  const [first] = await desk.rest();
  const state = first && (await desk.stateOf(first));
  expect(state).toMatchObject({ driver: 'sandbox', measureFrames: true });
  expect(first && (await desk.pageOf(first).invoke('fly-miner-source', 'wall', state?.session))).toBe('// wall');
  vi.unstubAllEnvs();
  desk.remove();
});
