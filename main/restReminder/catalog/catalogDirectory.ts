import { join } from 'node:path';
import { platform } from '../../platform/platform';

export const catalogDirectory = (): string => join(platform().folders.userData, 'reminder-assets');
