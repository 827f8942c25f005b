import type { Wording } from './world';

/** Words that the search overlay offers; each finds something in either language. */
export const suggestions: readonly Wording[] = [
  { en: 'rain', zh: '雨' },
  { en: 'whale', zh: '鲸' },
  { en: 'neon', zh: '霓虹' },
  { en: 'cat', zh: '猫' },
  { en: 'moon', zh: '月亮' },
  { en: 'noodles', zh: '面' },
  { en: 'no hurry', zh: '不着急' },
  { en: 'pixel', zh: '像素' },
];
