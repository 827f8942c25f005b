/*
 * Puts the content side of the server together: it builds one catalogue from the data modules,
 * then joins the endpoint lists of the neighbouring modules into a single array. Modules that keep
 * or publish something get the same server state, so their resets and generated files meet there.
 * The catalogue is built once per call and shared by the world, today and shelf endpoints.
 */
import { frontRow, type GroupSeed, moods, otherChapters, seasonChapters, tasteChapters } from '../data/groups';
import { suggestions } from '../data/suggestions';
import type { Wording } from '../data/world';
import { worlds } from '../data/worlds';
import { series } from '../data/worlds/series';
import type { Endpoint } from '../protocol/endpoint';
import type { ServerState } from '../protocol/serverState';
import { backgroundEndpoints } from './backgroundEndpoints';
import { createCatalogue } from './catalogue';
import { clockSettingsEndpoints } from './clockSettingsEndpoints';
import { experimentEndpoints } from './experimentEndpoints';
import { feedbackEndpoints } from './feedbackEndpoints';
import { reminderEndpoints } from './reminderEndpoints';
import { shelfEndpoints } from './shelfEndpoints';
import { sideCardEndpoints } from './sideCardEndpoints';
import { todayEndpoints } from './todayEndpoints';
import { offerUpdates } from './updateFeed';
import { offerWorldBundles } from './worldBundles';
import { worldEndpoints } from './worldEndpoints';

/** Every endpoint of the catalogue, and of what else the application reads besides accounts. */
export function contentEndpoints(state: ServerState): readonly Endpoint[] {
  const catalogue = createCatalogue({
    worlds,
    frontRow,
    seriesNames: new Map(series.map(({ id, name }) => [id, name])),
    groupNames: namesByWorld([
      ...Object.values(seasonChapters),
      ...Object.values(tasteChapters),
      ...otherChapters,
      ...moods,
    ]),
  });
  // Adds no endpoint to the list: it only registers its files in the state's generatedFiles.
  offerUpdates(state);
  return [
    ...worldEndpoints({ catalogue, series, suggestions, bundlePathOf: offerWorldBundles(state) }),
    ...todayEndpoints(catalogue, series),
    ...shelfEndpoints(state, catalogue),
    ...clockSettingsEndpoints(state),
    ...sideCardEndpoints(state),
    ...backgroundEndpoints(state),
    ...reminderEndpoints(state),
    ...experimentEndpoints,
    ...feedbackEndpoints(state),
  ];
}

function namesByWorld(groups: readonly GroupSeed[]): ReadonlyMap<number, readonly Wording[]> {
  const names = new Map<number, Wording[]>();
  for (const { name, worldIds } of groups) {
    // A world in several groups collects their names in the order the groups are passed. Groups A
    // with 1 and 2, and B with 2, give 1 → [A] and 2 → [A, B].
    for (const id of worldIds) names.set(id, [...(names.get(id) ?? []), name]);
  }
  return names;
}
