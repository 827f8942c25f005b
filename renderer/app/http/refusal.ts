import * as v from 'valibot';
import { spare } from '../../../shared/records';

/** The server's reason when it has not taken a request for ours: the clock is wrong, or it came a second time. */
export const INVALID_SIGNATURE = 'invalidSignature';

const Refusal = v.object({
  status: spare(v.number()),
  statusCode: spare(v.number()),
  errors: spare(v.union([v.array(v.unknown()), v.record(v.string(), v.unknown())])),
  reason: spare(v.string()),
});

type Refusal = v.InferOutput<typeof Refusal>;

/** What the body of a failure says; null for a page in its place. */
export function readRefusal(body: unknown): Refusal | null {
  const refusal = v.safeParse(Refusal, body);
  return refusal.success ? refusal.output : null;
}

/** Firewalls and gateways answer in JSON too. The content server itself repeats the status, or gives its reason. */
export const isServersOwn = (refusal: Refusal | null, httpStatus: number): boolean =>
  refusal !== null && (refusal.reason !== undefined || [refusal.status, refusal.statusCode].includes(httpStatus));
