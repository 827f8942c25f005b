import type { RefusalTexts } from './en';

const texts: RefusalTexts = {
  不受信任的调用来源: '不受信任的调用来源',
  不可信的验证请求: '不可信的验证请求',
  令牌类型无效: '令牌类型无效',
  仅测试包可查看本地日志: '仅测试包可查看本地日志',
  资源文件校验失败: '资源文件校验失败',
};

export default texts;
