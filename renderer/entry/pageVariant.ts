import type { UIVariant } from '../../shared/channels';
import { getUIVariant } from '../app/appearance/uiVariant';

/** The home that this page was loaded with; another one reloads the main window. */
export const pageVariant: UIVariant = getUIVariant();
