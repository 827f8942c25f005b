import type { IsCurrent } from '../contexts/ActionSource';
import { getSessionBridge } from './sessionBridge';

/** True while the session of this moment lives on and `isCurrent` holds: only then may a late result be applied. */
export function sessionAction(isCurrent: IsCurrent): IsCurrent {
  const { getAuth } = getSessionBridge();
  const { token, sessionEpoch } = getAuth();
  return () => token !== null && isCurrent() && getAuth().sessionEpoch === sessionEpoch;
}
