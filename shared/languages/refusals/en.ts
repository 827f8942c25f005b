const texts = {
  不受信任的调用来源: 'That request came from a page Brisquel doesn’t trust',
  不可信的验证请求: 'This window can’t start a verification',
  令牌类型无效: 'That sign-in didn’t work. Sign in again.',
  仅测试包可查看本地日志: 'Only test builds can open the local logs',
  资源文件校验失败: 'The download arrived damaged. Try again.',
};

export type RefusalTexts = Readonly<Record<keyof typeof texts, string>>;

export default texts;
