import type { AccountTexts } from '../en/account';

const texts: AccountTexts = {
  邮箱登录: 'Acesso por e-mail',
  'Apple 登录': 'Acesso com Apple',
  在架子上: 'Na estante',
  正在桌面上: 'No seu desktop',
  今天拧过: 'Giros de hoje',
  '揭晓过或放到过桌面的都算收集，跟着账号走。':
    'Tudo o que você revelou ou colocou no desktop entra aqui e fica ligado à sua conta.',
  注销账户: 'Excluir conta',
  '账户和架子会立刻删除，无法撤销。': 'Sua conta e sua estante são excluídas na hora. Não dá para voltar atrás.',
  '注销…': 'Excluir…',
  账户已注销: 'Sua conta foi excluída',
  偏好: 'Preferências',
  主题: 'Tema',
  '选择你喜欢的首页，切换后主窗口立即刷新':
    'Escolha a tela inicial de que mais gosta. A janela principal muda na hora.',
  经典: 'Clássico',
  '表冠 · 小世界舞台': 'Coroa · Palco de mundos',
  '主题：卡片': 'Cartões',
  '柔和色彩 · 卡片网格': 'Cores suaves · Grade de cartões',
  沉浸: 'Imersivo',
  '密排网格 · 沉浸浏览': 'Grade densa · Para se perder olhando',
  '主题切换失败，请重试': 'Não deu para trocar o tema. Tente de novo.',
  外观: 'Aparência',
  '跟随系统时，系统换深色这里也跟着换': 'Em “Seguir o sistema”, fica claro ou escuro junto com o seu computador',
  浅色: 'Claro',
  深色: 'Escuro',
  '界面语言；时钟和推荐内容仍按地区': 'O idioma do aplicativo; relógios e sugestões continuam seguindo sua região',
  开机时启动: 'Abrir ao ligar o computador',
  桌面上的钟开机后自动回来: 'Os relógios do seu desktop voltam depois de reiniciar',
  关闭窗口后留在状态栏: 'Continuar na barra de menus',
  关闭窗口后留在托盘: 'Continuar na bandeja do sistema',
  桌面上的钟和休息提醒继续运行: 'Os relógios e os lembretes de descanso continuam',
  '设置没有保存，请重试': 'O ajuste não foi salvo. Tente de novo.',
  重启并更新: 'Reiniciar e atualizar',
  帮助与关于: 'Ajuda e informações',
  帮助与反馈: 'Ajuda e comentários',
  '注销账户？': 'Excluir sua conta?',
  '账户和架子会立刻删除，无法恢复，也不能再用这个账户登录。':
    'Sua conta e sua estante são excluídas na hora e não podem ser recuperadas. Você não vai mais poder entrar com esta conta.',
  '输入 {{phrase}} 确认注销': 'Digite {{phrase}} para confirmar',
  永久注销: 'Excluir para sempre',
  '注销没有成功，请稍后再试': 'Não deu para excluir a conta. Tente mais tarde.',
  '软件更新 · {{version}} 已下载好': 'Atualização · {{version}} baixada',
  '点「稍后」：这次运行不再提示这个版本，退出时自动安装。':
    '“Mais tarde” esconde esta versão até você abrir o aplicativo de novo; ela é instalada quando você o encerra.',
  '桌面上的钟会在重启后自动回来。': 'Os relógios do seu desktop voltam depois de reiniciar.',
  '连不上网。已经在桌面上的钟照常走，新世界等网络回来再取。':
    'Você está sem internet. Os relógios do seu desktop continuam andando; os mundos novos chegam quando a conexão voltar.',
  看看架子上的: 'Ver o que há na sua estante',
};

export default texts;
