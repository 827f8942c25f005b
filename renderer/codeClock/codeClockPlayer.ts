export {
  type ClockPlayerHandle,
  type ClockPlayerOptions,
  mountCodeClockPlayer,
} from './player/mountCodeClockPlayer';
