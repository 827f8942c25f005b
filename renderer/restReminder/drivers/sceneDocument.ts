import loader from 'inline-script:./host/sceneLoader';
import { hostDocument } from '../../app/sandbox/hostDocument';
import { SCENE_HEIGHT, SCENE_WIDTH } from '../scene/RestScene';

const FILLING = 'width: 100%; height: 100%; image-rendering: pixelated';

/** The frame of a scene from outside: a canvas, and what runs the scene's script. */
export const sceneDocument = hostDocument({
  script: loader,
  policy: ["worker-src 'none'", "form-action 'none'", "base-uri 'none'"],
  stage: `<canvas width="${SCENE_WIDTH}" height="${SCENE_HEIGHT}" style="${FILLING}"></canvas>`,
});
