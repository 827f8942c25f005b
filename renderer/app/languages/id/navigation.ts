import type { NavigationTexts } from '../en/navigation';

const texts: NavigationTexts = {
  今日: 'Hari ini',
  世界流: 'Jalan-jalan',
  架子: 'Rak',
  登录: 'Masuk',
  先不登录: 'Nanti saja',
  '搜一搜 · ⌘K': 'Cari · ⌘K',
  搜一搜小世界: 'Cari dunia kecil',
  账户与设置: 'Akun & pengaturan',
  今日章节: 'Bab hari ini',
  揭晓: 'Ungkap',
  世界详情: 'Tentang dunia ini',
  类别: 'Kategori',
  游戏厅: 'Arkade',
  这一页正在重做: 'Halaman ini sedang dibangun ulang',
  正在加载: 'Memuat',
  暂无数据: 'Belum ada apa-apa',
  这里还空着: 'Di sini masih kosong',
  '拧一下，收进来的小世界会出现在这里。': 'Putar kenopnya. Dunia yang Anda taruh di rak akan muncul di sini.',
  连不上网络: 'Tidak ada koneksi',
  '桌面上的钟照常走。连上网络后再试一次。':
    'Jam di desktop Anda tetap berjalan. Sambungkan ke internet, lalu coba lagi.',
  出了点问题: 'Ada yang tidak beres',
  '稍后再试一次。': 'Tunggu sebentar, lalu coba lagi.',
};

export default texts;
