export { createRestDebris } from '../../../../renderer/restReminder/scene/restDebris';
