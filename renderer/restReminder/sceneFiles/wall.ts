/*
 * Hands the wall scene's factory to playInFrame under its key.
 */
import { playInFrame } from '../drivers/host/playInFrame';
import { createWall } from '../scenes/wall/createWall';

playInFrame('wall', createWall);
