/*
 * Draws the clock window, once the shared ground modules have loaded.
 */
import './ground';
import { ClockWindow } from './ClockWindow';
import { startPage } from './startPage';

startPage(<ClockWindow />);
