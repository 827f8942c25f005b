import * as v from 'valibot';
import { spare } from '../../../shared/records';

/** The server's reason when it has not taken a request for ours: the clock is wrong, or it came a second time. */
export const INVALID_SIGNATURE = 'invalidSignature';

const Refusal = v.object({
  errors: spare(v.union([v.array(v.unknown()), v.record(v.string(), v.unknown())])),
  reason: spare(v.string()),
});

/** What the content server says of a failure; null for the page of a proxy or a firewall in its place. */
export function readRefusal(body: unknown): v.InferOutput<typeof Refusal> | null {
  const refusal = v.safeParse(Refusal, body);
  return refusal.success ? refusal.output : null;
}
