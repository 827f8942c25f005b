import { fishSheets } from './fishSheets';

/** What all the creatures are called together, as a key of the pages' texts. */
export const REMINDER_NAME = '小鱼';

/** The fish that the application carries, each with the key of its name. */
export const flyStyles = fishSheets.flatMap(({ bodies }) => bodies.map(({ id, label }) => ({ id, label })));
