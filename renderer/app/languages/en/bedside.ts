const texts = {
  总在最前: 'Always on Top',
  锁定位置: 'Lock Position',
  '点击穿透（按住 {{key}} 临时可点）': 'Click-through (hold {{key}} to click)',
  透明度: 'Opacity',
  全屏显示: 'Full Screen',
  '换一个世界…': 'Another World…',
  '在 Brisquel 中查看': 'Show in Brisquel',
  从桌面拿下: 'Take Off the Desktop',
  桌面钟工具条: 'Desktop clock toolbar',
  '拖动换位置 · 右键更多': 'Drag to move · Right-click for more',
  暂时没有别的世界: 'No other world right now',
  '换一个世界失败，请稍后再试': "Couldn't switch worlds. Please try again later.",
  '搜一搜 · {{shortcut}}': 'Search · {{shortcut}}',
};

export type BedsideTexts = Readonly<Record<keyof typeof texts, string>>;

export default texts;
