import type { ApiErrorTexts } from '../en/apiErrors';

const texts: ApiErrorTexts = {
  '操作太频繁，请稍后再试': 'Muitas solicitações. Tente mais tarde.',
  请求失败: 'Não deu certo',
  请求无效: 'Não deu certo. Tente de novo.',
  请先登录: 'Entre na sua conta primeiro',
  拒绝访问: 'Você não tem acesso a isto',
  请求的资源不存在: 'Isto não está mais aqui',
  服务器内部错误: 'Algo falhou no nosso servidor. Tente mais tarde.',
  网关错误: 'Não deu para chegar ao servidor. Tente mais tarde.',
  服务不可用: 'O serviço não está disponível. Tente mais tarde.',
  网关超时: 'O servidor demorou demais para responder. Tente mais tarde.',
  请求超时: 'Demorou demais. Tente de novo.',
  网络错误: 'Sem conexão. Confira sua rede.',
  '请求过于频繁，请稍后重试': 'Muitas solicitações. Espere um momento.',
  '请求冲突，请重试': 'Algo mudou nesse meio-tempo. Tente de novo.',
  输入信息无效: 'Algum dado não confere. Revise e tente de novo.',
  '登录已过期，请重新登录': 'Sua sessão expirou. Entre de novo.',
  '未授权，请重新登录': 'Sua sessão não está aberta. Entre de novo.',
  登录状态已变更: 'Sua sessão mudou',
  '刷新 Token 失败': 'Não deu para renovar sua sessão',
};

export default texts;
