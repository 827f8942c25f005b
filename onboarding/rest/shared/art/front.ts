export { Palette } from '../../../../renderer/restReminder/art/palette';
export { defineFrame, PixelFrames } from '../../../../renderer/restReminder/art/pixelFrames';
