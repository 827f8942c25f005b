import { createContext, type ReactNode, useContext } from 'react';

export type FishBodies = ReadonlyMap<string, ImageBitmap>;

const FishBodyContext = createContext<FishBodies | null>(null);

/** Pictures of all fish by their id; null until the application's own have loaded. */
export const useFishBodies = (): FishBodies | null => useContext(FishBodyContext);

export const FishBodyProvider = ({ children }: { readonly children: ReactNode }) => (
  <FishBodyContext value={null}>{children}</FishBodyContext>
);
