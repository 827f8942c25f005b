/*
 * Hands the shutter scene's factory to playInFrame under its key.
 */
import { playInFrame } from '../drivers/host/playInFrame';
import { createShutter } from '../scenes/shutter/createShutter';

playInFrame('shutter', createShutter);
