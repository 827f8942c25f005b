import type { Answer, ApiRequest, Endpoint } from '../protocol/endpoint';
import type { ServerState } from '../protocol/serverState';
import { wholeNumber } from './numbers';

/** How large an account shows each of its clocks at the bedside. */
export function clockSettingsEndpoints(state: ServerState): readonly Endpoint[] {
  const scales = state.perAccount<ReadonlyMap<number, number>>();

  function read({ account }: ApiRequest): Answer {
    const ofAccount = (account && scales.get(account.id)) ?? new Map<number, number>();
    return {
      data: { items: [...ofAccount].map(([clockId, scale]) => ({ clockId, settings: { bedside: { scale } } })) },
    };
  }

  function change({ account, params, body }: ApiRequest): Answer {
    const clockId = wholeNumber(params.clockId, 1, Number.MAX_SAFE_INTEGER);
    const scale = readScale(body);
    if (!account || clockId === null || scale === undefined) return { refuse: 422, errors: { scale: 'invalid' } };
    const ofAccount = new Map(scales.get(account.id));
    if (scale === null) ofAccount.delete(clockId);
    else ofAccount.set(clockId, scale);
    scales.set(account.id, ofAccount);
    return { data: null };
  }

  return [
    { method: 'GET', path: '/clock-settings', access: 'account', answer: read },
    { method: 'PATCH', path: '/clock-settings/{clockId}', access: 'account', answer: change },
  ];
}

/** Null takes the setting away; undefined: not a scale. */
function readScale(body: unknown): number | null | undefined {
  const scale = (body as { bedside?: { scale?: unknown } } | null)?.bedside?.scale;
  if (scale === null) return null;
  return typeof scale === 'number' && scale >= 0.5 && scale <= 2 ? scale : undefined;
}
