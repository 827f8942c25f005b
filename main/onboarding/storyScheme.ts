import { join } from 'node:path';
import { platform } from '../platform/platform';
import { answerStoryRequest } from './storyRequest';

const SCHEME = 'bq-onboarding';

/** The desktop takes it only before the application is ready. */
export const declareStoryScheme = (): void => platform().schemes.declare(SCHEME);

export function serveStory(): void {
  const { schemes, folders } = platform();
  schemes.serve(SCHEME, (request) => answerStoryRequest(request, join(folders.mainCode, 'onboarding')));
}
