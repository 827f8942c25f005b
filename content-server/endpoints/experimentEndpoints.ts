import { createHash } from 'node:crypto';
import type { Endpoint } from '../protocol/endpoint';

const experiments = ['pc_main_ui_01', 'pc_onboarding_story_01'] as const;
const variants = ['control', 'b', 'c'] as const;

/** An installation always gets the same variants, and one experiment says nothing about the other. */
export const experimentEndpoints: readonly Endpoint[] = [
  {
    method: 'GET',
    path: '/app/experiments',
    access: 'service',
    answer: ({ query }) => ({
      data: {
        experiments: experiments.map((key) => ({ key, variant: variantOf(key, query.get('distinct_id') ?? '') })),
      },
    }),
  },
];

function variantOf(experiment: string, installation: string): string {
  const draw = createHash('sha256').update(`${experiment} ${installation}`).digest().readUInt32BE();
  return variants[draw % variants.length] ?? variants[0];
}
