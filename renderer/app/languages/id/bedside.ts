import type { BedsideTexts } from '../en/bedside';

const texts: BedsideTexts = {
  总在最前: 'Selalu di atas',
  锁定位置: 'Kunci posisi',
  '点击穿透（按住 {{key}} 临时可点）': 'Tembus klik (tahan {{key}} untuk mengeklik)',
  透明度: 'Opasitas',
  全屏显示: 'Layar penuh',
  '换一个世界…': 'Ganti dunia…',
  '在 Brisquel 中查看': 'Lihat di Brisquel',
  从桌面拿下: 'Turunkan dari desktop',
  桌面钟工具条: 'Bilah alat jam desktop',
  '拖动换位置 · 右键更多': 'Seret untuk memindahkan · Klik kanan untuk lainnya',
  暂时没有别的世界: 'Belum ada dunia pengganti',
  '换一个世界失败，请稍后再试': 'Dunianya tidak bisa diganti. Coba lagi nanti.',
  '搜一搜 · {{shortcut}}': 'Cari · {{shortcut}}',
};

export default texts;
