import type { SigninErrorTexts } from '../en/signinErrors';

const texts: SigninErrorTexts = {
  '安全验证启动失败，请检查网络后重试': 'Verifikasi keamanan tidak bisa dimulai. Periksa koneksi, lalu coba lagi.',
  '安全验证页面加载失败，请检查网络后重试': 'Verifikasi keamanan tidak bisa dimuat. Periksa koneksi, lalu coba lagi.',
  '安全验证已过期，请重新获取验证码': 'Verifikasi keamanan sudah kedaluwarsa. Minta kode baru.',
  '安全验证未通过，请重新验证': 'Verifikasi keamanan belum berhasil. Coba lagi.',
  '验证码发送失败，请稍后重试': 'Kode belum terkirim. Coba lagi nanti.',
  '验证码发送结果未确认，请检查收件箱；收到后可直接填写，未收到可重试':
    'Kami belum tahu apakah kodenya sampai. Cek kotak masuk Anda: jika ada, masukkan kodenya; jika tidak, coba lagi.',
  '请求过于频繁，可输入已收到的验证码；{{count}} 秒后可重新发送':
    'Terlalu banyak permintaan. Masukkan kode yang sudah diterima, atau kirim ulang {{count}} dtk lagi.',
  '已取消安全验证，可重新获取验证码': 'Verifikasi keamanan dibatalkan. Anda bisa meminta kode baru.',
  关闭验证页失败: 'Halaman verifikasi tidak bisa ditutup',
  验证页打开失败: 'Halaman verifikasi tidak bisa dibuka',
  测试验证完成: 'Uji verifikasi selesai',
  请输入邮箱: 'Masukkan alamat email Anda',
  请输入正确的邮箱: 'Masukkan alamat email yang benar',
  请先获取邮箱验证码: 'Minta kode dulu',
  '请输入 6 位邮箱验证码': 'Masukkan kode 6 digit',
  '尝试次数过多，请稍后再试': 'Terlalu banyak percobaan. Coba lagi nanti.',
  '验证码错误次数过多，请重新发送': 'Terlalu sering salah kode. Minta kode baru.',
  验证码错误或已过期: 'Kodenya salah atau sudah kedaluwarsa',
  'Google 登录失败': 'Belum bisa masuk dengan Google',
  '已取消 Google 登录': 'Masuk dengan Google dibatalkan',
  未获取到登录凭证: 'Data akun Anda belum kami terima',
  '登录状态不匹配，请重试': 'Sesi masuk ini tidak cocok. Coba lagi.',
  '该邮箱已绑定 {{provider}} 登录方式，请使用原登录方式':
    'Email ini terdaftar untuk masuk dengan {{provider}}. Gunakan cara itu.',
  '该邮箱已绑定其他登录方式，请使用原登录方式': 'Email ini terdaftar dengan cara masuk lain. Gunakan cara itu.',
  '登录失败，请检查网络后重试': 'Belum bisa masuk. Periksa koneksi, lalu coba lagi.',
  关闭安全验证: 'Tutup verifikasi keamanan',
  全屏动态背景: 'Latar bergerak layar penuh',
};

export default texts;
