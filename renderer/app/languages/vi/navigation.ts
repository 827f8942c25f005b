import type { NavigationTexts } from '../en/navigation';

const texts: NavigationTexts = {
  今日: 'Hôm nay',
  世界流: 'Dạo chơi',
  架子: 'Kệ',
  登录: 'Đăng nhập',
  先不登录: 'Để sau',
  '搜一搜 · ⌘K': 'Tìm kiếm · ⌘K',
  搜一搜小世界: 'Tìm thế giới nhỏ',
  账户与设置: 'Tài khoản & cài đặt',
  今日章节: 'Các chương hôm nay',
  揭晓: 'Hé lộ',
  世界详情: 'Về thế giới này',
  类别: 'Danh mục',
  游戏厅: 'Phòng game',
  这一页正在重做: 'Trang này đang được làm lại',
  正在加载: 'Đang tải',
  暂无数据: 'Chưa có gì',
  这里还空着: 'Chỗ này còn trống',
  '拧一下，收进来的小世界会出现在这里。': 'Hãy xoay núm vặn. Thế giới bạn cất lên kệ sẽ hiện ở đây.',
  连不上网络: 'Không có kết nối',
  '桌面上的钟照常走。连上网络后再试一次。': 'Đồng hồ trên desktop vẫn chạy. Hãy kết nối mạng rồi thử lại.',
  出了点问题: 'Có gì đó không ổn',
  '稍后再试一次。': 'Hãy thử lại sau giây lát.',
};

export default texts;
