import type { RefusalTexts } from './en';

const texts: RefusalTexts = {
  不受信任的调用来源: 'Yêu cầu đến từ một trang mà Brisquel không tin tưởng',
  不可信的验证请求: 'Cửa sổ này không thể bắt đầu xác minh',
  令牌类型无效: 'Chưa đăng nhập được. Hãy đăng nhập lại.',
  仅测试包可查看本地日志: 'Chỉ bản thử nghiệm mới mở được nhật ký trên máy',
  资源文件校验失败: 'Tệp tải về bị hỏng. Hãy thử lại.',
};

export default texts;
