import type { AccountTexts } from '../en/account';

const texts: AccountTexts = {
  邮箱登录: 'Masuk dengan email',
  'Apple 登录': 'Masuk dengan Apple',
  在架子上: 'Di rak',
  正在桌面上: 'Di desktop Anda',
  今天拧过: 'Putaran hari ini',
  '揭晓过或放到过桌面的都算收集，跟着账号走。':
    'Semua yang pernah Anda buka atau taruh di desktop dihitung, dan tersimpan di akun Anda.',
  注销账户: 'Hapus akun',
  '账户和架子会立刻删除，无法撤销。': 'Akun dan rak Anda langsung dihapus. Ini tidak bisa dibatalkan.',
  '注销…': 'Hapus…',
  账户已注销: 'Akun Anda sudah dihapus',
  偏好: 'Preferensi',
  主题: 'Tema',
  '选择你喜欢的首页，切换后主窗口立即刷新': 'Pilih beranda kesukaan Anda. Jendela utama langsung berganti.',
  经典: 'Klasik',
  '表冠 · 小世界舞台': 'Kenop · Panggung dunia kecil',
  '主题：卡片': 'Kartu',
  '柔和色彩 · 卡片网格': 'Warna lembut · Deretan kartu',
  沉浸: 'Imersif',
  '密排网格 · 沉浸浏览': 'Deretan rapat · Asyik dijelajahi',
  '主题切换失败，请重试': 'Tema tidak bisa diganti. Coba lagi.',
  外观: 'Tampilan',
  '跟随系统时，系统换深色这里也跟着换': 'Dengan “Ikuti sistem”, terang atau gelapnya mengikuti komputer Anda',
  浅色: 'Terang',
  深色: 'Gelap',
  '界面语言；时钟和推荐内容仍按地区': 'Bahasa aplikasi; jam dan pilihan tetap mengikuti wilayah Anda',
  开机时启动: 'Buka saat komputer menyala',
  桌面上的钟开机后自动回来: 'Jam di desktop Anda kembali setelah komputer dinyalakan ulang',
  关闭窗口后留在状态栏: 'Tetap ada di bar menu',
  关闭窗口后留在托盘: 'Tetap ada di baki sistem',
  桌面上的钟和休息提醒继续运行: 'Jam dan pengingat istirahat tetap berjalan',
  '设置没有保存，请重试': 'Pengaturan belum tersimpan. Coba lagi.',
  重启并更新: 'Mulai ulang & perbarui',
  帮助与关于: 'Bantuan & info',
  帮助与反馈: 'Bantuan & masukan',
  '注销账户？': 'Hapus akun Anda?',
  '账户和架子会立刻删除，无法恢复，也不能再用这个账户登录。':
    'Akun dan rak Anda langsung dihapus dan tidak bisa dikembalikan. Anda tidak bisa masuk lagi dengan akun ini.',
  '输入 {{phrase}} 确认注销': 'Ketik {{phrase}} untuk konfirmasi',
  永久注销: 'Hapus selamanya',
  '注销没有成功，请稍后再试': 'Akun tidak bisa dihapus. Coba lagi nanti.',
  '软件更新 · {{version}} 已下载好': 'Pembaruan aplikasi · {{version}} sudah diunduh',
  '点「稍后」：这次运行不再提示这个版本，退出时自动安装。':
    '“Nanti” menyembunyikan versi ini sampai aplikasi dibuka lagi; pembaruan dipasang saat Anda menutup aplikasi.',
  '桌面上的钟会在重启后自动回来。': 'Jam di desktop Anda kembali setelah aplikasi dimulai ulang.',
  '连不上网。已经在桌面上的钟照常走，新世界等网络回来再取。':
    'Anda sedang offline. Jam di desktop Anda tetap berjalan; dunia baru datang begitu koneksi kembali.',
  看看架子上的: 'Lihat isi rak Anda',
};

export default texts;
