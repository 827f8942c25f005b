import * as v from 'valibot';
import { spare } from '../../../shared/records';

/** The server's reason when it has not taken a request for ours: the clock is wrong, or it came a second time. */
export const INVALID_SIGNATURE = 'invalidSignature';

const Refusal = spare(
  v.object({
    errors: spare(v.union([v.array(v.unknown()), v.record(v.string(), v.unknown())]), undefined),
    reason: spare(v.string(), undefined),
  }),
  null,
);

/** What the content server says of a failure; null for the page of a proxy or a firewall in its place. */
export const readRefusal = (body: unknown): v.InferOutput<typeof Refusal> => v.parse(Refusal, body);
