import type { SigninErrorTexts } from '../en/signinErrors';

const texts: SigninErrorTexts = {
  '安全验证启动失败，请检查网络后重试':
    'No se pudo iniciar la verificación de seguridad. Revisa tu conexión y prueba otra vez.',
  '安全验证页面加载失败，请检查网络后重试':
    'No se pudo cargar la verificación de seguridad. Revisa tu conexión y prueba otra vez.',
  '安全验证已过期，请重新获取验证码': 'La verificación de seguridad ha caducado. Pide otro código.',
  '安全验证未通过，请重新验证': 'No se superó la verificación de seguridad. Prueba otra vez.',
  '验证码发送失败，请稍后重试': 'No se pudo enviar el código. Prueba más tarde.',
  '验证码发送结果未确认，请检查收件箱；收到后可直接填写，未收到可重试':
    'No sabemos si el código ha llegado. Mira tu correo: si está, escríbelo; si no, prueba otra vez.',
  '请求过于频繁，可输入已收到的验证码；{{count}} 秒后可重新发送':
    'Demasiadas peticiones. Escribe el código que ya tienes o pide otro en {{count}} s.',
  '已取消安全验证，可重新获取验证码': 'Verificación de seguridad cancelada. Puedes pedir otro código.',
  关闭验证页失败: 'No se pudo cerrar la página de verificación',
  验证页打开失败: 'No se pudo abrir la página de verificación',
  测试验证完成: 'Verificación de prueba completada',
  请输入邮箱: 'Escribe tu dirección de correo',
  请输入正确的邮箱: 'Escribe una dirección de correo válida',
  请先获取邮箱验证码: 'Pide antes un código',
  '请输入 6 位邮箱验证码': 'Escribe el código de 6 cifras',
  '尝试次数过多，请稍后再试': 'Demasiados intentos. Prueba más tarde.',
  '验证码错误次数过多，请重新发送': 'Demasiados códigos incorrectos. Pide otro.',
  验证码错误或已过期: 'El código no es correcto o ha caducado',
  'Google 登录失败': 'No se pudo iniciar sesión con Google',
  '已取消 Google 登录': 'Acceso con Google cancelado',
  未获取到登录凭证: 'No llegaron los datos de acceso',
  '登录状态不匹配，请重试': 'Este acceso no coincide con el que empezaste. Prueba otra vez.',
  '该邮箱已绑定 {{provider}} 登录方式，请使用原登录方式':
    'Este correo ya tiene otra forma de acceso ({{provider}}). Inicia sesión con ella.',
  '该邮箱已绑定其他登录方式，请使用原登录方式': 'Este correo ya tiene otra forma de acceso. Inicia sesión con ella.',
  '登录失败，请检查网络后重试': 'No se pudo iniciar sesión. Revisa tu conexión y prueba otra vez.',
  关闭安全验证: 'Cerrar la verificación de seguridad',
  全屏动态背景: 'Fondo animado a pantalla completa',
};

export default texts;
