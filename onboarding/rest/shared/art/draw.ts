export { drawFace } from '../../../../renderer/restReminder/art/drawFace';
export { drawSign } from '../../../../renderer/restReminder/art/drawSign';
export { drawSprite } from '../../../../renderer/restReminder/art/drawSprite';
