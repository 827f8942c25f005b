/*
 * Registers the crocodile clock as a side effect of being imported.
 */
import { registerPlugin } from '../shared/registerPlugin';
import plugin from './plugin';

registerPlugin(plugin);
