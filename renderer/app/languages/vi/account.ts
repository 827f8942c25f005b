import type { AccountTexts } from '../en/account';

const texts: AccountTexts = {
  邮箱登录: 'Đăng nhập bằng email',
  'Apple 登录': 'Đăng nhập bằng Apple',
  在架子上: 'Trên kệ',
  正在桌面上: 'Trên desktop',
  今天拧过: 'Lượt xoay hôm nay',
  '揭晓过或放到过桌面的都算收集，跟着账号走。':
    'Mọi thế giới bạn đã mở hoặc đặt ra desktop đều được tính, và đi theo tài khoản của bạn.',
  注销账户: 'Xóa tài khoản',
  '账户和架子会立刻删除，无法撤销。': 'Tài khoản và kệ của bạn sẽ bị xóa ngay. Việc này không thể hoàn tác.',
  '注销…': 'Xóa…',
  账户已注销: 'Đã xóa tài khoản của bạn',
  偏好: 'Tùy chọn',
  主题: 'Chủ đề',
  '选择你喜欢的首页，切换后主窗口立即刷新': 'Chọn trang chủ bạn thích. Cửa sổ chính sẽ đổi ngay.',
  经典: 'Cổ điển',
  '表冠 · 小世界舞台': 'Núm vặn · Sân khấu thế giới nhỏ',
  '主题：卡片': 'Thẻ',
  '柔和色彩 · 卡片网格': 'Màu dịu · Lưới thẻ',
  沉浸: 'Đắm chìm',
  '密排网格 · 沉浸浏览': 'Lưới dày · Xem đến quên giờ',
  '主题切换失败，请重试': 'Không đổi được chủ đề. Hãy thử lại.',
  外观: 'Giao diện',
  '跟随系统时，系统换深色这里也跟着换': 'Với “Theo hệ thống”, sáng hay tối đều đổi theo máy tính của bạn',
  浅色: 'Sáng',
  深色: 'Tối',
  '界面语言；时钟和推荐内容仍按地区': 'Ngôn ngữ của ứng dụng; đồng hồ và gợi ý vẫn theo khu vực của bạn',
  开机时启动: 'Mở khi bật máy',
  桌面上的钟开机后自动回来: 'Đồng hồ trên desktop trở lại sau khi khởi động lại',
  关闭窗口后留在状态栏: 'Vẫn chạy trên thanh menu',
  关闭窗口后留在托盘: 'Vẫn chạy trong khay hệ thống',
  桌面上的钟和休息提醒继续运行: 'Đồng hồ và lời nhắc nghỉ vẫn chạy',
  '设置没有保存，请重试': 'Chưa lưu được cài đặt. Hãy thử lại.',
  重启并更新: 'Khởi động lại để cập nhật',
  帮助与关于: 'Trợ giúp & thông tin',
  帮助与反馈: 'Trợ giúp & phản hồi',
  '注销账户？': 'Xóa tài khoản của bạn?',
  '账户和架子会立刻删除，无法恢复，也不能再用这个账户登录。':
    'Tài khoản và kệ của bạn sẽ bị xóa ngay và không thể khôi phục. Bạn sẽ không đăng nhập được bằng tài khoản này nữa.',
  '输入 {{phrase}} 确认注销': 'Nhập {{phrase}} để xác nhận',
  永久注销: 'Xóa vĩnh viễn',
  '注销没有成功，请稍后再试': 'Chưa xóa được tài khoản. Hãy thử lại sau.',
  '软件更新 · {{version}} 已下载好': 'Cập nhật phần mềm · đã tải {{version}}',
  '点「稍后」：这次运行不再提示这个版本，退出时自动安装。':
    '“Để sau” ẩn bản này cho đến lần mở kế tiếp; bản mới sẽ được cài khi bạn thoát.',
  '桌面上的钟会在重启后自动回来。': 'Đồng hồ trên desktop trở lại sau khi khởi động lại.',
  '连不上网。已经在桌面上的钟照常走，新世界等网络回来再取。':
    'Bạn đang ngoại tuyến. Đồng hồ trên desktop vẫn chạy; thế giới mới sẽ đến khi có mạng trở lại.',
  看看架子上的: 'Xem trên kệ có gì',
};

export default texts;
