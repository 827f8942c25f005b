import type { SigninErrorTexts } from '../en/signinErrors';

const texts: SigninErrorTexts = {
  '安全验证启动失败，请检查网络后重试':
    'Não deu para iniciar a verificação de segurança. Confira sua conexão e tente de novo.',
  '安全验证页面加载失败，请检查网络后重试':
    'Não deu para carregar a verificação de segurança. Confira sua conexão e tente de novo.',
  '安全验证已过期，请重新获取验证码': 'A verificação de segurança expirou. Peça um novo código.',
  '安全验证未通过，请重新验证': 'A verificação de segurança não deu certo. Tente de novo.',
  '验证码发送失败，请稍后重试': 'Não deu para enviar o código. Tente mais tarde.',
  '验证码发送结果未确认，请检查收件箱；收到后可直接填写，未收到可重试':
    'Não sabemos se o código chegou. Confira seu e-mail: se estiver lá, digite o código; se não, tente de novo.',
  '请求过于频繁，可输入已收到的验证码；{{count}} 秒后可重新发送':
    'Muitas solicitações. Digite o código que você já recebeu ou reenvie em {{count}} s.',
  '已取消安全验证，可重新获取验证码': 'Verificação de segurança cancelada. Você pode pedir um novo código.',
  关闭验证页失败: 'Não deu para fechar a página de verificação',
  验证页打开失败: 'Não deu para abrir a página de verificação',
  测试验证完成: 'Verificação de teste concluída',
  请输入邮箱: 'Digite seu e-mail',
  请输入正确的邮箱: 'Digite um e-mail válido',
  请先获取邮箱验证码: 'Peça um código primeiro',
  '请输入 6 位邮箱验证码': 'Digite o código de 6 dígitos',
  '尝试次数过多，请稍后再试': 'Muitas tentativas. Tente mais tarde.',
  '验证码错误次数过多，请重新发送': 'Muitos códigos errados. Peça um novo.',
  验证码错误或已过期: 'O código está errado ou expirou',
  'Google 登录失败': 'Não deu para entrar com Google',
  '已取消 Google 登录': 'Acesso com Google cancelado',
  未获取到登录凭证: 'Os dados de acesso não chegaram',
  '登录状态不匹配，请重试': 'Este acesso não bate com o que você começou. Tente de novo.',
  '该邮箱已绑定 {{provider}} 登录方式，请使用原登录方式':
    'Este e-mail já tem outra forma de acesso ({{provider}}). Entre por ela.',
  '该邮箱已绑定其他登录方式，请使用原登录方式': 'Este e-mail já tem outra forma de acesso. Entre por ela.',
  '登录失败，请检查网络后重试': 'Não deu para entrar. Confira sua conexão e tente de novo.',
  关闭安全验证: 'Fechar a verificação de segurança',
  全屏动态背景: 'Fundo animado em tela cheia',
};

export default texts;
