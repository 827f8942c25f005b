import { createContext, useContext } from 'react';

/** True inside the page on screen, false inside the pages kept mounted behind it. */
export const RouteActiveContext = createContext(true);

export const useRouteActive = (): boolean => useContext(RouteActiveContext);
