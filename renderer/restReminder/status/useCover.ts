import { useState } from 'react';

interface Cover {
  /** None when there is none, or when it can't be had: the application has pictures of its own. */
  readonly cover: string | undefined;
  readonly onError: () => void;
}

/** A picture on the content server. */
export function useCover(address: string | undefined): Cover {
  const [broken, setBroken] = useState<string>();
  return { cover: address && address !== broken ? address : undefined, onError: () => setBroken(address) };
}
