import type { RefusalTexts } from './en';

const texts: RefusalTexts = {
  不受信任的调用来源: 'La demande vient d’une page à laquelle Brisquel ne se fie pas',
  不可信的验证请求: 'Cette fenêtre ne peut pas lancer de vérification',
  令牌类型无效: 'La connexion n’a pas marché. Reconnecte-toi.',
  仅测试包可查看本地日志: 'Seules les versions de test ouvrent les journaux locaux',
  资源文件校验失败: 'Le téléchargement est arrivé endommagé. Réessaie.',
};

export default texts;
