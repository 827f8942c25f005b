import { createContext, useContext } from 'react';

/** Answers whether the view that started an action is still the one on screen. */
export type IsCurrent = () => boolean;

export const ActionSource = createContext<IsCurrent>(() => true);

export const useActionSource = (): IsCurrent => useContext(ActionSource);
