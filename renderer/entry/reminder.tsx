import './startLog';
import '../app/languages';
import '../app/styles/base.css';
import { installRendererRuntimeErrorLogging } from '../app/log/runtimeErrors';
import { drawPage } from './drawPage';
import { ReminderWindow } from './ReminderWindow';

installRendererRuntimeErrorLogging();
drawPage(<ReminderWindow />);
