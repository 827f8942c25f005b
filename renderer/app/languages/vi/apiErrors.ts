import type { ApiErrorTexts } from '../en/apiErrors';

const texts: ApiErrorTexts = {
  '操作太频繁，请稍后再试': 'Quá nhiều yêu cầu. Hãy thử lại sau.',
  请求失败: 'Chưa làm được',
  请求无效: 'Chưa làm được. Hãy thử lại.',
  请先登录: 'Hãy đăng nhập trước',
  拒绝访问: 'Bạn không có quyền mở mục này',
  请求的资源不存在: 'Mục này không còn ở đây nữa',
  服务器内部错误: 'Máy chủ của chúng tôi gặp trục trặc. Hãy thử lại sau.',
  网关错误: 'Không kết nối được máy chủ. Hãy thử lại sau.',
  服务不可用: 'Dịch vụ hiện không dùng được. Hãy thử lại sau.',
  网关超时: 'Máy chủ trả lời quá lâu. Hãy thử lại sau.',
  请求超时: 'Mất quá nhiều thời gian. Hãy thử lại.',
  网络错误: 'Không có kết nối. Hãy kiểm tra mạng.',
  '请求过于频繁，请稍后重试': 'Quá nhiều yêu cầu. Hãy đợi một chút.',
  '请求冲突，请重试': 'Có thay đổi trong lúc đó. Hãy thử lại.',
  输入信息无效: 'Có chỗ nhập chưa đúng. Hãy xem lại rồi thử lần nữa.',
  '登录已过期，请重新登录': 'Phiên đăng nhập đã hết hạn. Hãy đăng nhập lại.',
  '未授权，请重新登录': 'Bạn chưa đăng nhập. Hãy đăng nhập lại.',
  登录状态已变更: 'Trạng thái đăng nhập đã thay đổi',
  '刷新 Token 失败': 'Không làm mới được phiên đăng nhập',
};

export default texts;
