import './ground';
import { loadFlySprites } from '../restReminder/loadFlySprites';
import { App } from './App';
import { startPage } from './startPage';

// The fish ask again when they are due.
loadFlySprites().catch(() => {});
startPage(<App />);
