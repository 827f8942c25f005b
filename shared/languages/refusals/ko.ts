import type { RefusalTexts } from './en';

const texts: RefusalTexts = {
  不受信任的调用来源: 'Brisquel이 신뢰하지 않는 페이지의 요청이에요',
  不可信的验证请求: '이 창에서는 보안 확인을 시작할 수 없어요',
  令牌类型无效: '로그인하지 못했어요. 다시 로그인해 주세요.',
  仅测试包可查看本地日志: '로컬 로그는 테스트 버전에서만 열 수 있어요',
  资源文件校验失败: '받은 파일이 손상됐어요. 다시 해 보세요.',
};

export default texts;
