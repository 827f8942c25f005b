/*
 * Builds a settings form out of control definitions. Values go in through `show`, which sets an
 * input without reporting anything, and come out through the `input` event, which reports one
 * changed parameter. The form keeps no values of its own besides those in its inputs, so merging
 * the changes is up to the caller.
 */
import type { ClockValues, ControlDefinition, CustomMenu } from '../../format';

/**
 * What the form needs of a control, whatever its type: something to append and a way to set it.
 */
interface Field {
  readonly element: HTMLElement;
  show(value: unknown): void;
}

const STYLE = `
.clock-custom-menu { display: grid; gap: 10px; font: 13px/1.4 system-ui, sans-serif; }
.clock-custom-menu label { display: flex; align-items: center; gap: 12px; min-height: 28px; }
.clock-custom-menu span { flex: 1; }
.clock-custom-menu output { min-width: 4ch; text-align: end; font-variant-numeric: tabular-nums; }
.clock-custom-menu input, .clock-custom-menu select { font: inherit; accent-color: currentColor; }
`;

/**
 * The input has no value from outside yet; `show` sets it later, when the options and limits are
 * in place.
 */
function createInput(definition: ControlDefinition): HTMLInputElement | HTMLSelectElement {
  if (definition.type === 'select') {
    const select = document.createElement('select');
    for (const { value, label } of definition.options) {
      const option = document.createElement('option');
      option.value = value;
      option.textContent = label;
      select.append(option);
    }
    return select;
  }
  const input = document.createElement('input');
  input.type = { toggle: 'checkbox', slider: 'range', color: 'color' }[definition.type];
  // Needed before the first value: a range input rounds to its step, which is 1 by default, so 1.2
  // would turn into 1.
  if (definition.type === 'slider') {
    input.min = String(definition.min);
    input.max = String(definition.max);
    input.step = String(definition.step ?? 1);
  }
  return input;
}

function createField(definition: ControlDefinition, onChange: (value: unknown) => void): Field {
  const element = document.createElement('label');
  const name = document.createElement('span');
  name.textContent = definition.label;
  const input = createInput(definition);
  element.append(name, input);
  // As a constant it also tells TypeScript that `input` has `checked`.
  const isToggle = input instanceof HTMLInputElement && input.type === 'checkbox';
  const output = definition.type === 'slider' || definition.type === 'color' ? document.createElement('output') : null;
  if (output) element.append(output);
  // Reads the value back from the input, so the text shows what the input made of it, such as a
  // number brought within its limits.
  const showText = () => {
    if (output) output.textContent = input.value;
  };
  // Fires for the user's changes but not for values set by script, so `show` can't set off a
  // report that comes back as another update.
  input.addEventListener('input', () => {
    showText();
    onChange(isToggle ? input.checked : definition.type === 'slider' ? Number(input.value) : input.value);
  });
  return {
    element,
    show(value) {
      if (isToggle) input.checked = Boolean(value);
      else input.value = String(value ?? '');
      // Called by hand, since setting the value fired no event.
      showText();
    },
  };
}

/** The settings form of a plugin: one field for each of its custom parameters, in the given order. */
export function createCustomMenu(definitions: Readonly<Record<string, ControlDefinition>>): CustomMenu {
  return {
    version: 1,
    mount(container, { params, onChange }) {
      const section = document.createElement('section');
      section.className = 'clock-custom-menu';
      section.setAttribute('aria-label', '时钟自定义选项');
      const style = document.createElement('style');
      style.textContent = STYLE;
      section.append(style);
      const fields = Object.entries(definitions).map(([key, definition]) => {
        // Input values are strings; the field has already turned them into a boolean or number
        // where the type asks for it.
        const field = createField(definition, (value) => onChange({ [key]: value }));
        section.append(field.element);
        return [key, field] as const;
      });
      // Expects the full set of values: a key that is left out shows as unchecked or as an empty
      // value.
      const update = (values: ClockValues) => {
        for (const [key, field] of fields) field.show(values[key]);
      };
      update(params);
      container.append(section);
      // The style sheet sits inside the section, so removing the section takes it along.
      return { update, dispose: () => section.remove() };
    },
  };
}
