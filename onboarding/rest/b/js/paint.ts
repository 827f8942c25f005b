export { ShutterPaint } from '../../../../renderer/restReminder/scenes/shutter/ShutterPaint';
