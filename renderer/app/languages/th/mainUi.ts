import type { MainUiTexts } from '../en/mainUi';

const texts: MainUiTexts = {
  发现: 'ค้นพบ',
  试看: 'ดูตัวอย่าง',
  排序: 'จัดเรียง',
  最热: 'นิยมที่สุด',
  热门: 'ยอดนิยม',
  '让时间，成为风景。': 'ให้เวลากลายเป็นวิว',
  精选时钟与桌面小世界: 'นาฬิกาและโลกใบเล็กคัดสรรสำหรับเดสก์ท็อป',
  '筛选结果 · {{count}} 款': 'ผลลัพธ์ · {{count}} โลก',
  '{{name}} · {{count}} 款': '{{name}} · {{count}} โลก',
};

export default texts;
