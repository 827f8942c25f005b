import type { PlaceOnDesktopTexts } from '../en/placeOnDesktop';

const texts: PlaceOnDesktopTexts = {
  处理商品访问失败: '이 세계를 열지 못했어요',
  加载商品详情失败: '이 세계의 정보를 불러오지 못했어요',
  '无法打开商品详情窗口，请稍后再试。': '이 세계의 창을 열지 못했어요. 나중에 다시 해 보세요.',
};

export default texts;
