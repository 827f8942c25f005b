import i18next from 'i18next';
import { toast } from 'sonner';

/** The answer of a control whose window is still to come. */
export const tellLater = (): void => void toast(i18next.t('这一页正在重做'));
