import { HttpClientBuilder } from './HttpClientBuilder';

/** The one client of the page. */
export const httpClientBuilder = new HttpClientBuilder(globalThis.desktopBridge?.env.API_BASE_URL);
