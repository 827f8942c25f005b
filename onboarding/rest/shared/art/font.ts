export { pixelClock, pixelText, textWidth } from '../../../../renderer/restReminder/art/pixelText';
