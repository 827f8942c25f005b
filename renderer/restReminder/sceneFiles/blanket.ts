/*
 * Hands the blanket scene's factory to playInFrame under its key.
 */
import { playInFrame } from '../drivers/host/playInFrame';
import { createBlanket } from '../scenes/blanket/createBlanket';

playInFrame('blanket', createBlanket);
