import type { RefusalTexts } from './en';

const texts: RefusalTexts = {
  不受信任的调用来源: 'La petición vino de una página en la que Brisquel no confía',
  不可信的验证请求: 'Esta ventana no puede iniciar una verificación',
  令牌类型无效: 'No se pudo iniciar sesión. Prueba otra vez.',
  仅测试包可查看本地日志: 'Solo las versiones de prueba abren los registros locales',
  资源文件校验失败: 'La descarga llegó dañada. Prueba otra vez.',
};

export default texts;
