import type { PlaceOnDesktopTexts } from '../en/placeOnDesktop';

const texts: PlaceOnDesktopTexts = {
  处理商品访问失败: 'Impossibile aprire questo mondo',
  加载商品详情失败: 'Impossibile caricare questo mondo',
  '无法打开商品详情窗口，请稍后再试。': 'Impossibile aprire la finestra di questo mondo. Riprova più tardi.',
};

export default texts;
