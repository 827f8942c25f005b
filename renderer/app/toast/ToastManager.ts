import { toast } from 'sonner';
import { translateAny } from '../languages/translateAny';

type ShowToast = (title?: string, description?: string) => void;

/** A description alone becomes the title, and one that only repeats the title goes. */
function parseArgs(title = '', description = ''): { readonly title: string; readonly description: string } {
  const texts = { title: translateAny(title || description), description: description && translateAny(description) };
  return texts.title === texts.description ? { ...texts, description: '' } : texts;
}

function show(kind: 'error' | 'warning' | 'success'): ShowToast {
  return (title, description) => {
    const texts = parseArgs(title, description);
    toast[kind](texts.title, { description: texts.description });
  };
}

/** Takes translation keys as well as texts that are translated already. */
export const ToastManager = { error: show('error'), warning: show('warning'), success: show('success'), parseArgs };
