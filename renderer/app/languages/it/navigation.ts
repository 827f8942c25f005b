import type { NavigationTexts } from '../en/navigation';

const texts: NavigationTexts = {
  今日: 'Oggi',
  世界流: 'A spasso',
  架子: 'Scaffale',
  登录: 'Accedi',
  先不登录: 'Non ora',
  '搜一搜 · ⌘K': 'Cerca · ⌘K',
  搜一搜小世界: 'Cerca piccoli mondi',
  账户与设置: 'Account e impostazioni',
  今日章节: 'I capitoli di oggi',
  揭晓: 'Svela',
  世界详情: 'Dettagli del mondo',
  类别: 'Categoria',
  游戏厅: 'Sala giochi',
  这一页正在重做: 'Stiamo rifacendo questa pagina',
  正在加载: 'Caricamento',
  暂无数据: 'Ancora niente',
  这里还空着: 'Qui c’è ancora posto',
  '拧一下，收进来的小世界会出现在这里。': 'Gira la corona. I mondi che metti sullo scaffale compariranno qui.',
  连不上网络: 'Nessuna connessione',
  '桌面上的钟照常走。连上网络后再试一次。': 'Gli orologi sul tuo desktop vanno avanti. Torna online e riprova.',
  出了点问题: 'Qualcosa è andato storto',
  '稍后再试一次。': 'Riprova tra un momento.',
};

export default texts;
