import type { SigninErrorTexts } from '../en/signinErrors';

const texts: SigninErrorTexts = {
  '安全验证启动失败，请检查网络后重试':
    'Die Sicherheitsprüfung ließ sich nicht starten. Prüf deine Verbindung und versuch es noch mal.',
  '安全验证页面加载失败，请检查网络后重试':
    'Die Sicherheitsprüfung ließ sich nicht laden. Prüf deine Verbindung und versuch es noch mal.',
  '安全验证已过期，请重新获取验证码': 'Die Sicherheitsprüfung ist abgelaufen. Fordere einen neuen Code an.',
  '安全验证未通过，请重新验证': 'Die Sicherheitsprüfung hat nicht geklappt. Versuch es noch mal.',
  '验证码发送失败，请稍后重试': 'Der Code ließ sich nicht senden. Versuch es später noch mal.',
  '验证码发送结果未确认，请检查收件箱；收到后可直接填写，未收到可重试':
    'Ob der Code angekommen ist, wissen wir nicht. Schau in dein Postfach: Ist er da, gib ihn ein, sonst versuch es noch mal.',
  '请求过于频繁，可输入已收到的验证码；{{count}} 秒后可重新发送':
    'Zu viele Anfragen. Gib den Code ein, den du schon hast, oder fordere in {{count}} s einen neuen an.',
  '已取消安全验证，可重新获取验证码': 'Sicherheitsprüfung abgebrochen. Du kannst einen neuen Code anfordern.',
  关闭验证页失败: 'Die Prüfseite ließ sich nicht schließen',
  验证页打开失败: 'Die Prüfseite ließ sich nicht öffnen',
  测试验证完成: 'Testprüfung abgeschlossen',
  请输入邮箱: 'Gib deine E-Mail-Adresse ein',
  请输入正确的邮箱: 'Gib eine gültige E-Mail-Adresse ein',
  请先获取邮箱验证码: 'Fordere erst einen Code an',
  '请输入 6 位邮箱验证码': 'Gib den 6-stelligen Code ein',
  '尝试次数过多，请稍后再试': 'Zu viele Versuche. Versuch es später noch mal.',
  '验证码错误次数过多，请重新发送': 'Zu oft der falsche Code. Fordere einen neuen an.',
  验证码错误或已过期: 'Der Code ist falsch oder abgelaufen',
  'Google 登录失败': 'Die Google-Anmeldung hat nicht geklappt',
  '已取消 Google 登录': 'Google-Anmeldung abgebrochen',
  未获取到登录凭证: 'Die Anmeldedaten sind nicht angekommen',
  '登录状态不匹配，请重试': 'Diese Anmeldung passt nicht zu deinem letzten Versuch. Versuch es noch mal.',
  '该邮箱已绑定 {{provider}} 登录方式，请使用原登录方式':
    'Zu dieser E-Mail-Adresse gehört die Anmeldung mit {{provider}}. Melde dich so an.',
  '该邮箱已绑定其他登录方式，请使用原登录方式': 'Zu dieser E-Mail-Adresse gehört eine andere Anmeldung. Nimm die.',
  '登录失败，请检查网络后重试': 'Die Anmeldung hat nicht geklappt. Prüf deine Verbindung und versuch es noch mal.',
  关闭安全验证: 'Sicherheitsprüfung schließen',
  全屏动态背景: 'Bewegter Hintergrund im Vollbild',
};

export default texts;
