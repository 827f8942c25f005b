import type { RefusalTexts } from './en';

const texts: RefusalTexts = {
  不受信任的调用来源: '這個頁面不在 Brisquel 信任的範圍內',
  不可信的验证请求: '這個視窗不能要求驗證',
  令牌类型无效: '登入失敗，請重新登入',
  仅测试包可查看本地日志: '只有測試版能查看本機記錄檔',
  资源文件校验失败: '下載的檔案有損壞，請再試一次',
};

export default texts;
