import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { type Control, controls } from '../data/backgrounds/controls';
import { type BackgroundSeed, backgrounds } from '../data/backgrounds/index';
import type { Answer, ApiRequest, Endpoint } from '../protocol/endpoint';
import type { ServerState } from '../protocol/serverState';
import { pageOf } from './numbers';
import { type HashedFile, offerScript, sha256Of } from './offerScript';
import { remember } from './remember';
import { textIn } from './wording';

/** The animated backgrounds of desktops and full-screen clocks: the list, their files and their covers. */
export function backgroundEndpoints(state: ServerState): readonly Endpoint[] {
  const folder = join(state.filesFolder, 'backgrounds');
  const resources = new Map<string, () => Promise<HashedFile>>();
  for (const seed of backgrounds) {
    const path = resourcePath(seed);
    if (resources.has(path)) continue;
    resources.set(
      path,
      seed.plugin === 'video' ? videoFile(path) : offerScript(state, path, `backgrounds/${seed.plugin}.ts`),
    );
  }
  function videoFile(path: string) {
    return remember(async () => {
      const bytes = await readFile(join(state.filesFolder, path));
      return { bytes, type: 'video/mp4', sha256: sha256Of(bytes) };
    });
  }
  const resourceOf = (seed: BackgroundSeed) => resources.get(resourcePath(seed))?.();
  const covered = new Set(
    backgrounds
      .filter((seed) => !seed.hasNoCover && existsSync(join(folder, coverName(seed))))
      .map(({ animationId }) => animationId),
  );

  async function item(seed: BackgroundSeed, { language, server }: ApiRequest) {
    const isScript = seed.plugin !== 'video';
    return {
      id: `background-${backgrounds.indexOf(seed) + 1}`,
      animationId: seed.animationId,
      name: textIn(language, seed.name),
      apiVersion: 1,
      revision: seed.revision,
      resourceType: isScript ? 'script' : 'video',
      sha256: (await resourceOf(seed))?.sha256,
      defaultParams: seed.params,
      isDefault: seed === backgrounds[0],
      file: {
        path: `${server.files}${resourcePath(seed)}`,
        previewBackground: seed.isLight ? 'light' : 'dark',
        ...(covered.has(seed.animationId)
          ? { thumbnailFile: { path: `${server.files}/backgrounds/${coverName(seed)}` } }
          : {}),
      },
      category: seed.category,
      createdAt: seed.createdAt,
      ...(isScript ? { controls: controlsOf(seed) } : {}),
    };
  }

  async function list(request: ApiRequest): Promise<Answer> {
    const { items, hasNextPage } = pageOf(backgrounds, request.query, 100);
    return { data: { items: await Promise.all(items.map((seed) => item(seed, request))), hasNextPage } };
  }

  async function resource({ params }: ApiRequest): Promise<Answer> {
    const seed = backgrounds.find(({ animationId }) => animationId === params.animationId);
    const file = seed && (await resourceOf(seed));
    return file ? { raw: file.bytes, type: file.type } : { refuse: 404 };
  }

  async function cover({ params }: ApiRequest): Promise<Answer> {
    const seed = backgrounds.find(({ animationId }) => animationId === params.animationId);
    if (!seed || !covered.has(seed.animationId)) return { refuse: 404 };
    return { raw: await readFile(join(folder, coverName(seed))), type: 'image/webp' };
  }

  return [
    { method: 'GET', path: '/dynamic-backgrounds', access: 'feed', answer: list },
    {
      method: 'GET',
      path: '/dynamic-backgrounds/{animationId}/resource',
      access: 'service',
      isDownload: true,
      answer: resource,
    },
    {
      method: 'GET',
      path: '/dynamic-backgrounds/{animationId}/cover',
      access: 'service',
      isDownload: true,
      answer: cover,
    },
  ];
}

const resourcePath = ({ plugin, animationId }: BackgroundSeed) =>
  plugin === 'video' ? `/backgrounds/${animationId}.mp4` : `/backgrounds/${plugin}.js`;

const coverName = ({ animationId }: BackgroundSeed) => `${animationId}.webp`;

/** A choice that doesn't hold the background's own value would show another in its place. */
function controlsOf({ plugin, params }: BackgroundSeed): Readonly<Record<string, Control>> {
  return Object.fromEntries(
    Object.entries(controls[plugin] ?? {}).filter(
      ([key, control]) => control.type !== 'select' || control.options.some(({ value }) => value === params[key]),
    ),
  );
}
