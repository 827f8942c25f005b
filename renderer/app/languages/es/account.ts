import type { AccountTexts } from '../en/account';

const texts: AccountTexts = {
  邮箱登录: 'Acceso por correo',
  'Apple 登录': 'Acceso con Apple',
  在架子上: 'En el estante',
  正在桌面上: 'En tu escritorio',
  今天拧过: 'Giros de hoy',
  '揭晓过或放到过桌面的都算收集，跟着账号走。':
    'Todo lo que has revelado o llevado al escritorio suma, y va con tu cuenta.',
  注销账户: 'Eliminar cuenta',
  '账户和架子会立刻删除，无法撤销。': 'Tu cuenta y tu estante se eliminan al instante. No se puede deshacer.',
  '注销…': 'Eliminar…',
  账户已注销: 'Tu cuenta se ha eliminado',
  偏好: 'Preferencias',
  主题: 'Tema',
  '选择你喜欢的首页，切换后主窗口立即刷新':
    'Elige la pantalla de inicio que más te guste. La ventana principal cambia al momento.',
  经典: 'Clásico',
  '表冠 · 小世界舞台': 'Corona · Escenario de mundos',
  '主题：卡片': 'Tarjetas',
  '柔和色彩 · 卡片网格': 'Colores suaves · Cuadrícula de tarjetas',
  沉浸: 'Inmersivo',
  '密排网格 · 沉浸浏览': 'Cuadrícula densa · Para perderse mirando',
  '主题切换失败，请重试': 'No se pudo cambiar el tema. Prueba otra vez.',
  外观: 'Aspecto',
  '跟随系统时，系统换深色这里也跟着换': 'Con “Como el sistema”, cambia a claro u oscuro junto con tu ordenador',
  浅色: 'Claro',
  深色: 'Oscuro',
  '界面语言；时钟和推荐内容仍按地区': 'El idioma de la aplicación; relojes y sugerencias dependen de tu región',
  开机时启动: 'Abrir al encender',
  桌面上的钟开机后自动回来: 'Los relojes de tu escritorio vuelven tras reiniciar',
  关闭窗口后留在状态栏: 'Seguir en la barra de menús',
  关闭窗口后留在托盘: 'Seguir en la bandeja del sistema',
  桌面上的钟和休息提醒继续运行: 'Los relojes y los avisos de descanso siguen en marcha',
  '设置没有保存，请重试': 'El ajuste no se guardó. Prueba otra vez.',
  重启并更新: 'Reiniciar y actualizar',
  帮助与关于: 'Ayuda e información',
  帮助与反馈: 'Ayuda y comentarios',
  '注销账户？': '¿Eliminar tu cuenta?',
  '账户和架子会立刻删除，无法恢复，也不能再用这个账户登录。':
    'Tu cuenta y tu estante se eliminan al instante y no se pueden recuperar. Ya no podrás iniciar sesión con esta cuenta.',
  '输入 {{phrase}} 确认注销': 'Escribe {{phrase}} para confirmar',
  永久注销: 'Eliminar para siempre',
  '注销没有成功，请稍后再试': 'No se pudo eliminar la cuenta. Prueba más tarde.',
  '软件更新 · {{version}} 已下载好': 'Actualización · {{version}} descargada',
  '点「稍后」：这次运行不再提示这个版本，退出时自动安装。':
    '“Más tarde” oculta esta versión hasta que abras la aplicación de nuevo; se instala al salir.',
  '桌面上的钟会在重启后自动回来。': 'Los relojes de tu escritorio vuelven después de reiniciar.',
  '连不上网。已经在桌面上的钟照常走，新世界等网络回来再取。':
    'Estás sin conexión. Los relojes de tu escritorio siguen en marcha; los mundos nuevos llegarán cuando vuelva la red.',
  看看架子上的: 'Ver lo que hay en tu estante',
};

export default texts;
