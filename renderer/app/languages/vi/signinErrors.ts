import type { SigninErrorTexts } from '../en/signinErrors';

const texts: SigninErrorTexts = {
  '安全验证启动失败，请检查网络后重试': 'Không bắt đầu được xác minh bảo mật. Hãy kiểm tra kết nối rồi thử lại.',
  '安全验证页面加载失败，请检查网络后重试': 'Không tải được xác minh bảo mật. Hãy kiểm tra kết nối rồi thử lại.',
  '安全验证已过期，请重新获取验证码': 'Xác minh bảo mật đã hết hạn. Hãy lấy mã mới.',
  '安全验证未通过，请重新验证': 'Chưa qua được xác minh bảo mật. Hãy thử lại.',
  '验证码发送失败，请稍后重试': 'Chưa gửi được mã. Hãy thử lại sau.',
  '验证码发送结果未确认，请检查收件箱；收到后可直接填写，未收到可重试':
    'Chưa rõ mã đã đến hay chưa. Hãy xem hộp thư: có mã thì nhập vào, không có thì thử lại.',
  '请求过于频繁，可输入已收到的验证码；{{count}} 秒后可重新发送':
    'Quá nhiều yêu cầu. Hãy nhập mã đã nhận, hoặc gửi lại sau {{count}} giây.',
  '已取消安全验证，可重新获取验证码': 'Đã hủy xác minh bảo mật. Bạn có thể lấy mã mới.',
  关闭验证页失败: 'Không đóng được trang xác minh',
  验证页打开失败: 'Không mở được trang xác minh',
  测试验证完成: 'Đã xong lượt xác minh thử',
  请输入邮箱: 'Hãy nhập email của bạn',
  请输入正确的邮箱: 'Hãy nhập email hợp lệ',
  请先获取邮箱验证码: 'Hãy lấy mã trước',
  '请输入 6 位邮箱验证码': 'Hãy nhập mã 6 chữ số',
  '尝试次数过多，请稍后再试': 'Thử quá nhiều lần. Hãy thử lại sau.',
  '验证码错误次数过多，请重新发送': 'Nhập sai mã quá nhiều lần. Hãy lấy mã mới.',
  验证码错误或已过期: 'Mã sai hoặc đã hết hạn',
  'Google 登录失败': 'Không đăng nhập được bằng Google',
  '已取消 Google 登录': 'Đã hủy đăng nhập bằng Google',
  未获取到登录凭证: 'Không nhận được thông tin đăng nhập',
  '登录状态不匹配，请重试': 'Lượt đăng nhập này không khớp. Hãy thử lại.',
  '该邮箱已绑定 {{provider}} 登录方式，请使用原登录方式':
    'Email này đã dùng để đăng nhập bằng {{provider}}. Hãy đăng nhập bằng cách đó.',
  '该邮箱已绑定其他登录方式，请使用原登录方式': 'Email này đã dùng cách đăng nhập khác. Hãy đăng nhập bằng cách đó.',
  '登录失败，请检查网络后重试': 'Không đăng nhập được. Hãy kiểm tra kết nối rồi thử lại.',
  关闭安全验证: 'Đóng xác minh bảo mật',
  全屏动态背景: 'Nền động toàn màn hình',
};

export default texts;
