import type { RefusalTexts } from './en';

const texts: RefusalTexts = {
  不受信任的调用来源: 'A solicitação veio de uma página em que o Brisquel não confia',
  不可信的验证请求: 'Esta janela não pode iniciar uma verificação',
  令牌类型无效: 'Não deu para entrar. Entre de novo.',
  仅测试包可查看本地日志: 'Só versões de teste abrem os registros locais',
  资源文件校验失败: 'O download chegou corrompido. Tente de novo.',
};

export default texts;
