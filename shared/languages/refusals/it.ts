import type { RefusalTexts } from './en';

const texts: RefusalTexts = {
  不受信任的调用来源: 'La richiesta arriva da una pagina di cui Brisquel non si fida',
  不可信的验证请求: 'Questa finestra non può avviare una verifica',
  令牌类型无效: 'Accesso non riuscito. Accedi di nuovo.',
  仅测试包可查看本地日志: 'Solo le versioni di prova aprono i registri locali',
  资源文件校验失败: 'Il download è arrivato danneggiato. Riprova.',
};

export default texts;
