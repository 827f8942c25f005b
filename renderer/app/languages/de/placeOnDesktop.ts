import type { PlaceOnDesktopTexts } from '../en/placeOnDesktop';

const texts: PlaceOnDesktopTexts = {
  处理商品访问失败: 'Diese Welt ließ sich nicht öffnen',
  加载商品详情失败: 'Diese Welt ließ sich nicht laden',
  '无法打开商品详情窗口，请稍后再试。': 'Das Fenster dieser Welt ließ sich nicht öffnen. Versuch es später noch mal.',
};

export default texts;
