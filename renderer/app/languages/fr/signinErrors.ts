import type { SigninErrorTexts } from '../en/signinErrors';

const texts: SigninErrorTexts = {
  '安全验证启动失败，请检查网络后重试':
    'Impossible de lancer la vérification de sécurité. Vérifie ta connexion et réessaie.',
  '安全验证页面加载失败，请检查网络后重试':
    'Impossible de charger la vérification de sécurité. Vérifie ta connexion et réessaie.',
  '安全验证已过期，请重新获取验证码': 'La vérification de sécurité a expiré. Demande un nouveau code.',
  '安全验证未通过，请重新验证': 'La vérification de sécurité a échoué. Réessaie.',
  '验证码发送失败，请稍后重试': 'Impossible d’envoyer le code. Réessaie plus tard.',
  '验证码发送结果未确认，请检查收件箱；收到后可直接填写，未收到可重试':
    'On ne sait pas si le code est arrivé. Regarde tes e-mails : s’il y est, saisis-le, sinon réessaie.',
  '请求过于频繁，可输入已收到的验证码；{{count}} 秒后可重新发送':
    'Trop de demandes. Saisis le code déjà reçu ou renvoie-le dans {{count}} s.',
  '已取消安全验证，可重新获取验证码': 'Vérification de sécurité annulée. Tu peux demander un nouveau code.',
  关闭验证页失败: 'Impossible de fermer la page de vérification',
  验证页打开失败: 'Impossible d’ouvrir la page de vérification',
  测试验证完成: 'Vérification de test terminée',
  请输入邮箱: 'Saisis ton adresse e-mail',
  请输入正确的邮箱: 'Saisis une adresse e-mail valide',
  请先获取邮箱验证码: 'Demande d’abord un code',
  '请输入 6 位邮箱验证码': 'Saisis le code à 6 chiffres',
  '尝试次数过多，请稍后再试': 'Trop d’essais. Réessaie plus tard.',
  '验证码错误次数过多，请重新发送': 'Trop de mauvais codes. Demandes-en un nouveau.',
  验证码错误或已过期: 'Le code est faux ou a expiré',
  'Google 登录失败': 'La connexion avec Google a échoué',
  '已取消 Google 登录': 'Connexion avec Google annulée',
  未获取到登录凭证: 'Les données de connexion ne sont pas arrivées',
  '登录状态不匹配，请重试': 'Cette connexion ne correspond pas à ta demande. Réessaie.',
  '该邮箱已绑定 {{provider}} 登录方式，请使用原登录方式':
    'Cet e-mail a déjà un autre mode de connexion ({{provider}}). Sers-t’en pour te connecter.',
  '该邮箱已绑定其他登录方式，请使用原登录方式':
    'Cet e-mail a déjà un autre mode de connexion. Sers-t’en pour te connecter.',
  '登录失败，请检查网络后重试': 'La connexion a échoué. Vérifie ton réseau et réessaie.',
  关闭安全验证: 'Fermer la vérification de sécurité',
  全屏动态背景: 'Fond animé en plein écran',
};

export default texts;
