import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  总在最前: '总在最前',
  锁定位置: '锁定位置',
  '点击穿透（按住 {{key}} 临时可点）': '点击穿透（按住 {{key}} 临时可点）',
  透明度: '透明度',
  全屏显示: '全屏显示',
  '换一个世界…': '换一个世界…',
  '在 Brisquel 中查看': '在 Brisquel 中查看',
  从桌面拿下: '从桌面拿下',
  桌面钟工具条: '桌面钟工具条',
  '拖动换位置 · 右键更多': '拖动换位置 · 右键更多',
  暂时没有别的世界: '暂时没有别的世界',
  '换一个世界失败，请稍后再试': '换一个世界失败，请稍后再试',
  '搜一搜 · {{shortcut}}': '搜一搜 · {{shortcut}}',
};

export default texts;
