import { createHash } from 'node:crypto';
import type { Endpoint } from '../protocol/endpoint';

type Variant = 'control' | 'b' | 'c';

/** The variants that installations are spread over. Of the first-run story only one is more than a placeholder. */
const experiments: Readonly<Record<string, readonly [Variant, ...Variant[]]>> = {
  pc_main_ui_01: ['control', 'b', 'c'],
  pc_onboarding_story_01: ['control'],
};

/** An installation always gets the same variants, and one experiment says nothing about the other. */
export const experimentEndpoints: readonly Endpoint[] = [
  {
    method: 'GET',
    path: '/app/experiments',
    access: 'service',
    answer: ({ query }) => ({
      data: {
        experiments: Object.entries(experiments).map(([key, variants]) => ({
          key,
          variant: variants[drawOf(key, query.get('distinct_id') ?? '') % variants.length],
        })),
      },
    }),
  },
];

const drawOf = (experiment: string, installation: string): number =>
  createHash('sha256').update(`${experiment} ${installation}`).digest().readUInt32BE();
