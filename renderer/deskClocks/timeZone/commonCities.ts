import type { TFunction } from 'i18next';
import type { TextKey } from '../../app/languages/resources';

/** The cities of the wheel. Where several share an offset, they keep this order. */
export const COMMON_CITY_ZONES: Readonly<Record<string, TextKey>> = {
  'Pacific/Honolulu': '檀香山',
  'America/Anchorage': '安克雷奇',
  'America/Los_Angeles': '洛杉矶',
  'America/Denver': '丹佛',
  'America/Chicago': '芝加哥',
  'America/New_York': '纽约',
  'America/Halifax': '哈利法克斯',
  'America/Sao_Paulo': '圣保罗',
  'Europe/London': '伦敦',
  'Europe/Paris': '巴黎',
  'Africa/Cairo': '开罗',
  'Europe/Istanbul': '伊斯坦布尔',
  'Europe/Moscow': '莫斯科',
  'Asia/Dubai': '迪拜',
  'Asia/Karachi': '卡拉奇',
  'Asia/Kolkata': '新德里',
  'Asia/Kathmandu': '加德满都',
  'Asia/Dhaka': '达卡',
  'Asia/Bangkok': '曼谷',
  'Asia/Shanghai': '上海',
  'Asia/Singapore': '新加坡',
  'Asia/Taipei': '台北',
  'Asia/Hong_Kong': '香港',
  'Asia/Tokyo': '东京',
  'Asia/Seoul': '首尔',
  'Australia/Adelaide': '阿德莱德',
  'Australia/Sydney': '悉尼',
  'Pacific/Auckland': '奥克兰',
};

/** Any other zone is called after the city in its id. */
export function cityName(zone: string, t: TFunction): string {
  const key = COMMON_CITY_ZONES[zone];
  return key ? t(key) : zone.slice(zone.lastIndexOf('/') + 1).replaceAll('_', ' ');
}
