/*
 * Hands the lights scene's factory to playInFrame under its key.
 */
import { playInFrame } from '../drivers/host/playInFrame';
import { createLights } from '../scenes/lights/createLights';

playInFrame('lights', createLights);
