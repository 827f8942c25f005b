/** Text of a plugin that says each call it gets; `fields` are further members of its animation, as source text. */
export const recorderPlugin = (fields = ''): string => `
const say = (...words) => parent.postMessage({ said: words.join(' ').trim() }, '*');
const text = JSON.stringify;
export default {
  apiVersion: 1,
  animation: {
    id: 'recorder',
    mount(root, values, options) {
      root.append('face');
      say('mount', text(values), Object.keys(options ?? {}).join('+'));
      if (values.endIntro && options?.onIntroEnd) options.onIntroEnd();
      return {
        dispose: () => say('dispose'),
        update: (next) => say('update', text(next)),
        resize: (width, height) => say('resize', width, height),
        setPaused: (paused) => say('paused', paused),
      };
    },
    ${fields}
  },
};`;
