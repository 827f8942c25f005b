import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { type FishSeed, fish, type SceneSeed, scenes } from '../data/reminder/index';
import type { Answer, ApiRequest, Endpoint } from '../protocol/endpoint';
import type { ServerState } from '../protocol/serverState';
import { offerScript, sha256Of } from './offerScript';

/** Width or height in pixels of the largest fish, which fills the base size. */
const BASE_EDGE = 497;

/** What the break reminder offers. One bad entry would make the application refuse the whole catalogue. */
export function reminderEndpoints(state: ServerState): readonly Endpoint[] {
  const scenePath = '/reminder/tide-scene.js';
  const sceneFile = offerScript(state, scenePath, 'reminder/tideScene.ts');

  async function scene({ key, name, labels, hasRestBadge }: SceneSeed, files: string) {
    return {
      key,
      type: 'scene',
      name,
      labels: labels ?? {},
      coverUrl: `${files}/reminder/${key}.png`,
      revision: 1,
      // The application plays its own code for the four scenes it knows at this revision, and asks for no file.
      fileUrl: files + scenePath,
      sha256: (await sceneFile()).sha256,
      params: { apiVersion: 1, restBadge: hasRestBadge },
    };
  }

  async function swimmer({ id, name, speed }: FishSeed, files: string) {
    const picture = await readFile(join(state.filesFolder, 'reminder', `${id}.png`));
    const address = `${files}/reminder/${id}.png`;
    const edge = Math.max(picture.readUInt32BE(16), picture.readUInt32BE(20));
    return {
      sourceId: id,
      kind: 'fish',
      animationKey: 'fish',
      name,
      labels: {},
      coverUrl: address,
      revision: 1,
      fileUrl: address,
      sha256: sha256Of(picture),
      params: { length: Math.round((edge / BASE_EDGE) * 100) / 100, ...(speed ? { speed } : {}) },
    };
  }

  async function answer({ headers, server }: ApiRequest): Promise<Answer> {
    const crossing = {
      key: 'fish',
      type: 'fish',
      name: '小鱼横穿',
      labels: {},
      coverUrl: `${server.files}/reminder/fish.webp`,
      revision: 1,
      params: {},
    };
    const data = {
      animations: [crossing, ...(await Promise.all(scenes.map((seed) => scene(seed, server.files))))],
      fish: await Promise.all(fish.map((seed) => swimmer(seed, server.files))),
    };
    const ETag = `"${sha256Of(Buffer.from(JSON.stringify(data))).slice(0, 20)}"`;
    if (headers['if-none-match'] === ETag) return { raw: '', type: 'application/json', status: 304, headers: { ETag } };
    return { data, headers: { ETag } };
  }

  return [{ method: 'GET', path: '/reminder-assets', access: 'service', answer }];
}
