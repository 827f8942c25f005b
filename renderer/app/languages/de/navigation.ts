import type { NavigationTexts } from '../en/navigation';

const texts: NavigationTexts = {
  今日: 'Heute',
  世界流: 'Weltenbummel',
  架子: 'Regal',
  登录: 'Anmelden',
  先不登录: 'Jetzt nicht',
  '搜一搜 · ⌘K': 'Suchen · ⌘K',
  搜一搜小世界: 'Kleine Welten suchen',
  账户与设置: 'Konto & Einstellungen',
  今日章节: 'Die Kapitel von heute',
  揭晓: 'Enthüllen',
  世界详情: 'Über diese Welt',
  类别: 'Kategorie',
  游戏厅: 'Arcade',
  这一页正在重做: 'Diese Seite wird gerade umgebaut',
  正在加载: 'Lädt',
  暂无数据: 'Noch nichts da',
  这里还空着: 'Hier ist noch Platz',
  '拧一下，收进来的小世界会出现在这里。': 'Dreh mal dran. Welten, die du behältst, stehen dann hier.',
  连不上网络: 'Keine Verbindung',
  '桌面上的钟照常走。连上网络后再试一次。':
    'Die Uhren auf deinem Desktop ticken weiter. Geh wieder online und versuch es noch mal.',
  出了点问题: 'Da ging etwas schief',
  '稍后再试一次。': 'Versuch es gleich noch mal.',
};

export default texts;
