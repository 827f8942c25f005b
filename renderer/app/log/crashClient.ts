import { captureException, init } from '@sentry/electron/renderer';

/** `crashReporting.ts` listens to the page itself, since it does so before this script is there. */
const LEFT_OUT = ['Breadcrumbs', 'Console', 'GlobalHandlers', 'BrowserApiErrors'];

init({
  dataCollection: { userInfo: false, cookies: false, httpHeaders: false, urlQueryParams: false },
  integrations: (defaults) => defaults.filter(({ name }) => !LEFT_OUT.includes(name)),
});

globalThis.capturePageError = (error) => void captureException(error, { mechanism: { type: 'page', handled: false } });
