import type { SigninErrorTexts } from '../en/signinErrors';

const texts: SigninErrorTexts = {
  '安全验证启动失败，请检查网络后重试':
    'Impossibile avviare la verifica di sicurezza. Controlla la connessione e riprova.',
  '安全验证页面加载失败，请检查网络后重试':
    'Impossibile caricare la verifica di sicurezza. Controlla la connessione e riprova.',
  '安全验证已过期，请重新获取验证码': 'La verifica di sicurezza è scaduta. Chiedi un nuovo codice.',
  '安全验证未通过，请重新验证': 'Verifica di sicurezza non superata. Riprova.',
  '验证码发送失败，请稍后重试': 'Impossibile inviare il codice. Riprova più tardi.',
  '验证码发送结果未确认，请检查收件箱；收到后可直接填写，未收到可重试':
    'Non sappiamo se il codice è arrivato. Guarda la posta: se c’è, scrivilo, altrimenti riprova.',
  '请求过于频繁，可输入已收到的验证码；{{count}} 秒后可重新发送':
    'Troppe richieste. Scrivi il codice che hai già ricevuto o chiedine un altro tra {{count}} s.',
  '已取消安全验证，可重新获取验证码': 'Verifica di sicurezza annullata. Puoi chiedere un nuovo codice.',
  关闭验证页失败: 'Impossibile chiudere la pagina di verifica',
  验证页打开失败: 'Impossibile aprire la pagina di verifica',
  测试验证完成: 'Verifica di prova completata',
  请输入邮箱: 'Inserisci la tua email',
  请输入正确的邮箱: 'Inserisci un’email valida',
  请先获取邮箱验证码: 'Prima chiedi un codice',
  '请输入 6 位邮箱验证码': 'Scrivi il codice di 6 cifre',
  '尝试次数过多，请稍后再试': 'Troppi tentativi. Riprova più tardi.',
  '验证码错误次数过多，请重新发送': 'Troppi codici sbagliati. Chiedine uno nuovo.',
  验证码错误或已过期: 'Il codice è sbagliato o scaduto',
  'Google 登录失败': 'Impossibile accedere con Google',
  '已取消 Google 登录': 'Accesso con Google annullato',
  未获取到登录凭证: 'I dati di accesso non sono arrivati',
  '登录状态不匹配，请重试': 'Questo accesso non corrisponde a quello che hai iniziato. Riprova.',
  '该邮箱已绑定 {{provider}} 登录方式，请使用原登录方式':
    'Questa email ha già un altro modo di accedere ({{provider}}). Usa quello.',
  '该邮箱已绑定其他登录方式，请使用原登录方式': 'Questa email ha già un altro modo di accedere. Usa quello.',
  '登录失败，请检查网络后重试': 'Accesso non riuscito. Controlla la connessione e riprova.',
  关闭安全验证: 'Chiudi la verifica di sicurezza',
  全屏动态背景: 'Sfondo animato a schermo intero',
};

export default texts;
