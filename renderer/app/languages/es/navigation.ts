import type { NavigationTexts } from '../en/navigation';

const texts: NavigationTexts = {
  今日: 'Hoy',
  世界流: 'Paseo',
  架子: 'Estante',
  登录: 'Iniciar sesión',
  先不登录: 'Ahora no',
  '搜一搜 · ⌘K': 'Buscar · ⌘K',
  搜一搜小世界: 'Buscar pequeños mundos',
  账户与设置: 'Cuenta y ajustes',
  今日章节: 'Capítulos de hoy',
  揭晓: 'Revelar',
  世界详情: 'Sobre este mundo',
  类别: 'Categoría',
  游戏厅: 'Arcade',
  这一页正在重做: 'Estamos rehaciendo esta página',
  正在加载: 'Cargando',
  暂无数据: 'Aún no hay nada',
  这里还空着: 'Aquí aún queda sitio',
  '拧一下，收进来的小世界会出现在这里。': 'Gira la corona. Los mundos que guardes aparecerán aquí.',
  连不上网络: 'Sin conexión',
  '桌面上的钟照常走。连上网络后再试一次。':
    'Los relojes de tu escritorio siguen en marcha. Vuelve a conectarte y prueba otra vez.',
  出了点问题: 'Algo salió mal',
  '稍后再试一次。': 'Prueba otra vez en un momento.',
};

export default texts;
