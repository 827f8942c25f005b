import type { RefusalTexts } from './en';

const texts: RefusalTexts = {
  不受信任的调用来源: 'Die Anfrage kam von einer Seite, der Brisquel nicht traut',
  不可信的验证请求: 'Dieses Fenster darf keine Prüfung starten',
  令牌类型无效: 'Die Anmeldung hat nicht geklappt. Melde dich neu an.',
  仅测试包可查看本地日志: 'Nur Testversionen öffnen die lokalen Protokolle',
  资源文件校验失败: 'Der Download kam beschädigt an. Versuch es noch mal.',
};

export default texts;
