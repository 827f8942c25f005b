const texts = {
  '操作太频繁，请稍后再试': 'Too many requests. Please try again later.',
  请求失败: 'Request failed',
  请求无效: 'That didn’t work. Try again.',
  请先登录: 'Sign in first',
  拒绝访问: 'You don’t have access to this',
  请求的资源不存在: 'This isn’t here anymore',
  服务器内部错误: 'Something broke on our server. Try again later.',
  网关错误: 'Couldn’t get through to our server. Try again later.',
  服务不可用: 'Our server isn’t available right now. Try again later.',
  网关超时: 'Our server took too long to answer. Try again later.',
  请求超时: 'That took too long. Try again.',
  网络错误: 'Couldn’t connect. Check your connection.',
  '请求过于频繁，请稍后重试': 'Too many requests. Try again in a moment.',
  '请求冲突，请重试': 'Something changed in the meantime. Try again.',
  输入信息无效: 'Something you entered isn’t right. Check it and try again.',
  '登录已过期，请重新登录': 'Your session has expired. Please sign in again',
  '未授权，请重新登录': 'You’re signed out. Sign in again.',
  登录状态已变更: 'Your sign-in state has changed',
  '刷新 Token 失败': 'Failed to refresh your session',
};

export type ApiErrorTexts = Readonly<Record<keyof typeof texts, string>>;

export default texts;
