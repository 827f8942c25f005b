import type { Wording } from './world';

/** Words that the search overlay offers; each finds something in either language. */
export const suggestions: readonly Wording[] = [
  { en: 'rain', 'zh-Hans': '雨', 'zh-Hant': '雨' },
  { en: 'whale', 'zh-Hans': '鲸', 'zh-Hant': '鯨魚' },
  { en: 'neon', 'zh-Hans': '霓虹', 'zh-Hant': '霓虹' },
  { en: 'cat', 'zh-Hans': '猫', 'zh-Hant': '貓' },
  { en: 'moon', 'zh-Hans': '月亮', 'zh-Hant': '月亮' },
  { en: 'noodles', 'zh-Hans': '面', 'zh-Hant': '麵' },
  { en: 'no hurry', 'zh-Hans': '不着急', 'zh-Hant': '不急' },
  { en: 'pixel', 'zh-Hans': '像素', 'zh-Hant': '像素' },
];
