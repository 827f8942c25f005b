import hostScript from 'inline-script:./hostScript';
import { hostDocument } from '../../app/sandbox/hostDocument';

export const FULLSCREEN_DYNAMIC_BACKGROUND_HOST = hostDocument({
  script: hostScript,
  policy: ['img-src data: blob:'],
});
