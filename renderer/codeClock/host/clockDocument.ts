/*
 * Builds the host's document, whose images, media and fonts come from data: or blob: addresses.
 */
import hostScript from 'inline-script:./hostScript';
import { hostDocument } from '../../app/sandbox/hostDocument';

export const CODE_CLOCK_HOST = hostDocument({
  script: hostScript,
  policy: ['img-src data: blob:', 'media-src data: blob:', 'font-src data: blob:'],
});
