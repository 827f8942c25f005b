/*
 * Draws the reminder window through `drawPage`, importing no store itself.
 */
import './startLog';
import '../app/languages';
import '../app/styles/base.css';
import { drawPage } from './drawPage';
import { ReminderWindow } from './ReminderWindow';

drawPage(<ReminderWindow />);
