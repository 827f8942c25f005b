const texts = {
  处理商品访问失败: 'Could not access product',
  加载商品详情失败: 'Could not load product details',
  '无法打开商品详情窗口，请稍后再试。': 'Could not open the product window. Please try again later.',
};

export type PlaceOnDesktopTexts = Readonly<Record<keyof typeof texts, string>>;

export default texts;
