const texts = {
  '安全验证启动失败，请检查网络后重试': 'Could not start security verification. Check your connection and try again.',
  '安全验证页面加载失败，请检查网络后重试':
    'Could not load security verification. Check your connection and try again.',
  '安全验证已过期，请重新获取验证码': 'Security verification expired. Request a new code.',
  '安全验证未通过，请重新验证': 'Security verification failed. Please try again.',
  '验证码发送失败，请稍后重试': 'Could not send code. Try again later.',
  '验证码发送结果未确认，请检查收件箱；收到后可直接填写，未收到可重试':
    'Code delivery is unconfirmed. Check your inbox. Use the code if received, or try again.',
  '请求过于频繁，可输入已收到的验证码；{{count}} 秒后可重新发送':
    'Too many requests. Enter the code you received, or resend in {{count}} seconds.',
  '已取消安全验证，可重新获取验证码': 'Security verification cancelled. You can request a new code.',
  关闭验证页失败: 'Could not close verification page',
  验证页打开失败: 'Could not open verification page',
  测试验证完成: 'Test verification complete',
  请输入邮箱: 'Enter your email address',
  请输入正确的邮箱: 'Enter a valid email address',
  请先获取邮箱验证码: 'Request an email code first',
  '请输入 6 位邮箱验证码': 'Enter the 6-digit email code',
  '尝试次数过多，请稍后再试': 'Too many attempts. Try again later.',
  '验证码错误次数过多，请重新发送': 'Too many incorrect codes. Request a new code.',
  验证码错误或已过期: 'Code is incorrect or expired',
  'Google 登录失败': 'Google sign-in failed',
  '已取消 Google 登录': 'Google sign-in cancelled',
  未获取到登录凭证: 'No sign-in credentials received',
  '登录状态不匹配，请重试': 'Sign-in state mismatch. Please try again.',
  '该邮箱已绑定 {{provider}} 登录方式，请使用原登录方式':
    'This email is linked to {{provider}}. Use the original sign-in method.',
  '该邮箱已绑定其他登录方式，请使用原登录方式': 'This email is linked to another sign-in method. Use that method.',
  '登录失败，请检查网络后重试': 'Sign-in failed. Check your connection and try again.',
  关闭安全验证: 'Close security verification',
  全屏动态背景: 'Fullscreen dynamic background',
};

export type SigninErrorTexts = Readonly<Record<keyof typeof texts, string>>;

export default texts;
