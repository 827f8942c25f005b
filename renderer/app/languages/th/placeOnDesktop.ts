import type { PlaceOnDesktopTexts } from '../en/placeOnDesktop';

const texts: PlaceOnDesktopTexts = {
  处理商品访问失败: 'เปิดโลกใบนี้ไม่ได้',
  加载商品详情失败: 'โหลดโลกใบนี้ไม่ได้',
  '无法打开商品详情窗口，请稍后再试。': 'เปิดหน้าต่างของโลกใบนี้ไม่ได้ ลองใหม่ภายหลัง',
};

export default texts;
