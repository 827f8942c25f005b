/*
 * Draws the desk trial page through startPage, after importing the ground module.
 */
import './ground';
import { DeskTrialPage } from '../deskClocks/DeskTrialPage';
import { startPage } from './startPage';

startPage(<DeskTrialPage />);
