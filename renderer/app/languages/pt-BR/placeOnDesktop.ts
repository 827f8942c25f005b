import type { PlaceOnDesktopTexts } from '../en/placeOnDesktop';

const texts: PlaceOnDesktopTexts = {
  处理商品访问失败: 'Não deu para abrir este mundo',
  加载商品详情失败: 'Não deu para carregar este mundo',
  '无法打开商品详情窗口，请稍后再试。': 'Não deu para abrir a janela deste mundo. Tente mais tarde.',
};

export default texts;
