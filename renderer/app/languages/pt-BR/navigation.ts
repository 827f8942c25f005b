import type { NavigationTexts } from '../en/navigation';

const texts: NavigationTexts = {
  今日: 'Hoje',
  世界流: 'Passeio',
  架子: 'Estante',
  登录: 'Entrar',
  先不登录: 'Agora não',
  '搜一搜 · ⌘K': 'Buscar · ⌘K',
  搜一搜小世界: 'Buscar pequenos mundos',
  账户与设置: 'Conta e ajustes',
  今日章节: 'Capítulos de hoje',
  揭晓: 'Revelar',
  世界详情: 'Sobre este mundo',
  类别: 'Categoria',
  游戏厅: 'Fliperama',
  这一页正在重做: 'Esta página está em reforma',
  正在加载: 'Carregando',
  暂无数据: 'Nada por aqui ainda',
  这里还空着: 'Aqui ainda tem lugar',
  '拧一下，收进来的小世界会出现在这里。': 'Gire a coroa. Os mundos que você guardar aparecem aqui.',
  连不上网络: 'Sem conexão',
  '桌面上的钟照常走。连上网络后再试一次。':
    'Os relógios do seu desktop continuam andando. Conecte-se à internet e tente de novo.',
  出了点问题: 'Algo deu errado',
  '稍后再试一次。': 'Tente de novo daqui a pouco.',
};

export default texts;
