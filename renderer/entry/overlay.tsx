/*
 * Draws the overlay window, once the shared ground modules have loaded.
 */
import './ground';
import { OverlayWindow } from './OverlayWindow';
import { startPage } from './startPage';

startPage(<OverlayWindow />);
