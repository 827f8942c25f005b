import type { PlaceOnDesktopTexts } from '../en/placeOnDesktop';

const texts: PlaceOnDesktopTexts = {
  处理商品访问失败: 'No se pudo abrir este mundo',
  加载商品详情失败: 'No se pudo cargar este mundo',
  '无法打开商品详情窗口，请稍后再试。': 'No se pudo abrir la ventana de este mundo. Prueba más tarde.',
};

export default texts;
