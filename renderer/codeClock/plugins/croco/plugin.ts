/*
 * Describes the crocodile clock as data, its world and its dial style, and builds the plugin from
 * these, the note animation and the picture.
 */
import picture from './croco.webp';
import { buildDialClock } from './dial/buildDialClock';
import type { DialStyle } from './dial/DialStyle';
import type { DialWorld } from './dial/DialWorld';
import { musicNotes } from './musicNotes';

const world: DialWorld = { id: 'croco-jazz', name: '鳄鱼爵士', raster: true, cx: 469, cy: 670, r: 165 };

/**
 * The name also ends up in the canvas's data attributes, set by mountDial.
 */
const style: DialStyle = {
  name: '爵士唱片盘',
  face: ['#183a36', '#092521'],
  ink: '#fbe2ab',
  accent: '#ea997e',
  edge: '#b78d4b',
  motif: 'record',
  markers: 'diamond',
  numbers: 'quarters',
  font: 'Impact,"Arial Narrow",sans-serif',
  weight: 700,
  size: 39,
  italic: false,
  hand: 'spade',
  minutes: false,
};

export default buildDialClock(world, musicNotes, style, picture);
