import type { EditCommand } from '../../model/pageRenderer';

const COMMANDS: Readonly<Record<Exclude<EditCommand, 'paste'>, string>> = {
  undo: 'undo',
  redo: 'redo',
  cut: 'cut',
  copy: 'copy',
  'select-all': 'selectAll',
};

/** What the Edit menu does to the element that has the cursor. */
export async function edit(command: EditCommand): Promise<void> {
  if (command === 'paste') document.execCommand('insertText', false, await navigator.clipboard.readText());
  else document.execCommand(COMMANDS[command]);
}
