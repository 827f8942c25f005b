import type { UpdateTexts } from '../en/updates';

const texts: UpdateTexts = {
  软件更新: 'Pembaruan aplikasi',
  检查更新: 'Cek pembaruan',
  '检查更新失败，请稍后重试': 'Pembaruan tidak bisa dicek. Coba lagi nanti.',
  '正在下载新版本 {{percent}}%': 'Mengunduh pembaruan {{percent}}%',
  '正在检查更新…': 'Mengecek pembaruan…',
  '新版本 {{version}} 已就绪': 'Versi {{version}} sudah siap',
  稍后: 'Nanti',
  需要更新后才能继续使用: 'Perbarui dulu untuk melanjutkan',
  '当前版本已不再支持，请更新到 {{version}}。': 'Versi ini tidak didukung lagi. Perbarui ke {{version}}.',
  立即重启并更新: 'Mulai ulang & perbarui',
  '更新下载失败，请检查网络后重试': 'Pembaruan tidak bisa diunduh. Periksa koneksi Anda, lalu coba lagi.',
  '更新安装失败，请稍后重试': 'Pembaruan tidak bisa dipasang. Coba lagi nanti.',
  更新说明: 'Yang baru',
  'Brisquel {{version}}': 'Brisquel {{version}}',
  '每 4 小时自动检查': 'Dicek otomatis setiap 4 jam',
  'Brisquel {{version}} · 每 4 小时自动检查': 'Brisquel {{version}} · Dicek otomatis setiap 4 jam',
  已是最新版本: 'Anda memakai versi terbaru',
  '正在下载 {{version}} · {{percent}}%': 'Mengunduh {{version}} · {{percent}}%',
  '正在下载 · {{percent}}%': 'Mengunduh · {{percent}}%',
  '{{done}} / {{total}} MB': '{{done}} / {{total}} MB',
};

export default texts;
