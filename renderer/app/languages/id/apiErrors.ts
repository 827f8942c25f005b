import type { ApiErrorTexts } from '../en/apiErrors';

const texts: ApiErrorTexts = {
  '操作太频繁，请稍后再试': 'Terlalu banyak permintaan. Coba lagi nanti.',
  请求失败: 'Belum berhasil',
  请求无效: 'Belum berhasil. Coba lagi.',
  请先登录: 'Masuk dulu',
  拒绝访问: 'Anda tidak punya akses ke sini',
  请求的资源不存在: 'Ini sudah tidak ada di sini',
  服务器内部错误: 'Ada yang rusak di server kami. Coba lagi nanti.',
  网关错误: 'Server kami tidak bisa dihubungi. Coba lagi nanti.',
  服务不可用: 'Layanan sedang tidak tersedia. Coba lagi nanti.',
  网关超时: 'Server kami terlalu lama menjawab. Coba lagi nanti.',
  请求超时: 'Terlalu lama. Coba lagi.',
  网络错误: 'Tidak tersambung. Periksa koneksi Anda.',
  '请求过于频繁，请稍后重试': 'Terlalu banyak permintaan. Tunggu sebentar.',
  '请求冲突，请重试': 'Sementara itu, ada yang berubah. Coba lagi.',
  输入信息无效: 'Ada isian yang belum benar. Periksa, lalu coba lagi.',
  '登录已过期，请重新登录': 'Sesi Anda sudah habis. Silakan masuk lagi.',
  '未授权，请重新登录': 'Anda belum masuk. Silakan masuk lagi.',
  登录状态已变更: 'Status masuk Anda berubah',
  '刷新 Token 失败': 'Sesi Anda tidak bisa diperbarui',
};

export default texts;
