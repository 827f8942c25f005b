import type { TextKey } from '../../app/languages/resources';

interface Greeting {
  /** The same in every language. */
  readonly en: string;
  /** Key of the greeting in the user's own. */
  readonly key: TextKey;
}

export function greetingOf(date: Date): Greeting {
  const hour = date.getHours();
  if (hour >= 5 && hour < 12) return { en: 'Good morning.', key: '早上好。新的小世界在等你。' };
  if (hour >= 12 && hour < 18) return { en: 'Good afternoon.', key: '下午好。新的小世界在等你。' };
  return { en: 'Good evening.', key: '晚上好。新的小世界在等你。' };
}
