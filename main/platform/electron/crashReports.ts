import { captureException, IPCMode, init, setUser } from '@sentry/electron/main';
import type { CrashClient, CrashEvent } from '../platform';

const LEFT_OUT = ['PreloadInjection', 'LocalVariablesAsync', 'Console'];

export const crashReports: CrashClient = {
  start({ endpoint, release, environment, beforeSend, beforeBreadcrumb }) {
    init({
      dsn: endpoint,
      release,
      environment,
      ipcMode: IPCMode.Classic,
      // Otherwise every request of the application would name this client to the host that it goes to.
      tracePropagationTargets: [],
      dataCollection: {
        userInfo: false,
        cookies: false,
        httpHeaders: false,
        httpBodies: [],
        urlQueryParams: false,
        graphQL: { document: false, variables: false },
        genAI: { inputs: false, outputs: false },
        mcp: { inputs: false, outputs: false },
        databaseQueryData: false,
        queues: false,
        stackFrameVariables: false,
      },
      integrations: (defaults) => defaults.filter(({ name }) => !LEFT_OUT.includes(name)),
      beforeSend({ sdkProcessingMetadata, ...event }) {
        // The client's own notes about the event never leave the machine, and it needs them as they are.
        const sent = beforeSend(event as CrashEvent);
        return sent && ({ ...sent, sdkProcessingMetadata } as CrashEvent as typeof event);
      },
      beforeBreadcrumb: (breadcrumb) => beforeBreadcrumb({ ...breadcrumb }) as typeof breadcrumb | null,
    });
  },
  captureException: (error, context) => void captureException(error, context as Parameters<typeof captureException>[1]),
  setUser: (id) => setUser(id === null ? null : { id }),
  crash: () => process.crash(),
};
