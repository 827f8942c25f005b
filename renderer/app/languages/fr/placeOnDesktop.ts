import type { PlaceOnDesktopTexts } from '../en/placeOnDesktop';

const texts: PlaceOnDesktopTexts = {
  处理商品访问失败: 'Impossible d’ouvrir ce monde',
  加载商品详情失败: 'Impossible de charger ce monde',
  '无法打开商品详情窗口，请稍后再试。': 'Impossible d’ouvrir la fenêtre de ce monde. Réessaie plus tard.',
};

export default texts;
