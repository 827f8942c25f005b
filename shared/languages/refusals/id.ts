import type { RefusalTexts } from './en';

const texts: RefusalTexts = {
  不受信任的调用来源: 'Permintaan datang dari halaman yang tidak dipercaya Brisquel',
  不可信的验证请求: 'Jendela ini tidak bisa memulai verifikasi',
  令牌类型无效: 'Belum bisa masuk. Silakan masuk lagi.',
  仅测试包可查看本地日志: 'Log lokal hanya bisa dibuka di versi uji',
  资源文件校验失败: 'Unduhannya rusak. Coba lagi.',
};

export default texts;
