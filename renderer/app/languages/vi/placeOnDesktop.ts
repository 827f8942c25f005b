import type { PlaceOnDesktopTexts } from '../en/placeOnDesktop';

const texts: PlaceOnDesktopTexts = {
  处理商品访问失败: 'Không mở được thế giới này',
  加载商品详情失败: 'Không tải được thế giới này',
  '无法打开商品详情窗口，请稍后再试。': 'Không mở được cửa sổ của thế giới này. Hãy thử lại sau.',
};

export default texts;
