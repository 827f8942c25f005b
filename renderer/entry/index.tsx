import './ground';
import { loadFlySprites } from '../restReminder/loadFlySprites';
import { App } from './App';
import { startPage } from './startPage';

startPage(<App />);
// The fish ask again when they are due.
requestIdleCallback(() => loadFlySprites().catch(() => {}));
