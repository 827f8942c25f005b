import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  总在最前: 'Luôn trên cùng',
  锁定位置: 'Khóa vị trí',
  '点击穿透（按住 {{key}} 临时可点）': 'Nhấp xuyên qua (giữ {{key}} để nhấp)',
  透明度: 'Độ đậm nhạt',
  全屏显示: 'Toàn màn hình',
  '换一个世界…': 'Đổi thế giới…',
  '在 Brisquel 中查看': 'Xem trong Brisquel',
  从桌面拿下: 'Gỡ khỏi desktop',
  桌面钟工具条: 'Thanh công cụ đồng hồ',
  '拖动换位置 · 右键更多': 'Kéo để di chuyển · Nhấp chuột phải để xem thêm',
  暂时没有别的世界: 'Hiện chưa có thế giới khác',
  '换一个世界失败，请稍后再试': 'Không đổi được thế giới. Hãy thử lại sau.',
  '搜一搜 · {{shortcut}}': 'Tìm kiếm · {{shortcut}}',
};

export default texts;
