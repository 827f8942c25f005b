import i18next from 'i18next';
import { toast } from 'sonner';

type ShowToast = (title?: string, description?: string) => void;

/** A description alone becomes the title. */
function parseArgs(title = '', description = ''): { readonly title: string; readonly description: string } {
  return {
    title: i18next.t(title || description),
    description: title && description ? i18next.t(description) : '',
  };
}

function show(kind: 'error' | 'warning' | 'success'): ShowToast {
  return (title, description) => {
    const texts = parseArgs(title, description);
    toast[kind](texts.title, { description: texts.description });
  };
}

/** Takes translation keys as well as texts that are translated already. */
export const ToastManager = { error: show('error'), warning: show('warning'), success: show('success'), parseArgs };
