export { drawPose } from '../../../../renderer/restReminder/art/minerFrames';
