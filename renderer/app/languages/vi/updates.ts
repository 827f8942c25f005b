import type { UpdateTexts } from '../en/updates';

const texts: UpdateTexts = {
  软件更新: 'Cập nhật phần mềm',
  检查更新: 'Kiểm tra bản cập nhật',
  '检查更新失败，请稍后重试': 'Chưa kiểm tra được bản cập nhật. Hãy thử lại sau.',
  '正在下载新版本 {{percent}}%': 'Đang tải bản cập nhật {{percent}}%',
  '正在检查更新…': 'Đang kiểm tra bản cập nhật…',
  '新版本 {{version}} 已就绪': 'Phiên bản {{version}} đã sẵn sàng',
  稍后: 'Để sau',
  需要更新后才能继续使用: 'Cần cập nhật để dùng tiếp',
  '当前版本已不再支持，请更新到 {{version}}。': 'Phiên bản này không còn được hỗ trợ. Hãy cập nhật lên {{version}}.',
  立即重启并更新: 'Khởi động lại để cập nhật',
  '更新下载失败，请检查网络后重试': 'Chưa tải được bản cập nhật. Hãy kiểm tra kết nối rồi thử lại.',
  '更新安装失败，请稍后重试': 'Chưa cài được bản cập nhật. Hãy thử lại sau.',
  更新说明: 'Có gì mới',
  'Brisquel {{version}}': 'Brisquel {{version}}',
  '每 4 小时自动检查': 'Tự kiểm tra 4 giờ một lần',
  'Brisquel {{version}} · 每 4 小时自动检查': 'Brisquel {{version}} · Tự kiểm tra 4 giờ một lần',
  已是最新版本: 'Bạn đang dùng bản mới nhất',
  '正在下载 {{version}} · {{percent}}%': 'Đang tải {{version}} · {{percent}}%',
  '正在下载 · {{percent}}%': 'Đang tải · {{percent}}%',
  '{{done}} / {{total}} MB': '{{done}} / {{total}} MB',
};

export default texts;
