import type { ApiErrorTexts } from '../en/apiErrors';

const texts: ApiErrorTexts = {
  '操作太频繁，请稍后再试': 'Trop de demandes. Réessaie plus tard.',
  请求失败: 'Ça n’a pas marché',
  请求无效: 'Ça n’a pas marché. Réessaie.',
  请先登录: 'Connecte-toi d’abord',
  拒绝访问: 'Tu n’as pas accès à ça',
  请求的资源不存在: 'Ce n’est plus ici',
  服务器内部错误: 'Quelque chose a lâché sur notre serveur. Réessaie plus tard.',
  网关错误: 'Impossible de joindre notre serveur. Réessaie plus tard.',
  服务不可用: 'Le service n’est pas disponible. Réessaie plus tard.',
  网关超时: 'Notre serveur a mis trop de temps à répondre. Réessaie plus tard.',
  请求超时: 'C’était trop long. Réessaie.',
  网络错误: 'Pas de connexion. Vérifie ton réseau.',
  '请求过于频繁，请稍后重试': 'Trop de demandes. Attends un instant.',
  '请求冲突，请重试': 'Quelque chose a changé entre-temps. Réessaie.',
  输入信息无效: 'Il y a une erreur dans ta saisie. Vérifie-la et réessaie.',
  '登录已过期，请重新登录': 'Ta session a expiré. Reconnecte-toi.',
  '未授权，请重新登录': 'Ta session n’est pas ouverte. Reconnecte-toi.',
  登录状态已变更: 'Ta session a changé',
  '刷新 Token 失败': 'Impossible de renouveler ta session',
};

export default texts;
