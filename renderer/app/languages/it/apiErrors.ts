import type { ApiErrorTexts } from '../en/apiErrors';

const texts: ApiErrorTexts = {
  '操作太频繁，请稍后再试': 'Troppe richieste. Riprova più tardi.',
  请求失败: 'Non ha funzionato',
  请求无效: 'Non ha funzionato. Riprova.',
  请先登录: 'Prima accedi',
  拒绝访问: 'Non hai i permessi necessari',
  请求的资源不存在: 'Questo non c’è più',
  服务器内部错误: 'Qualcosa si è rotto sul nostro server. Riprova più tardi.',
  网关错误: 'Il server non è raggiungibile. Riprova più tardi.',
  服务不可用: 'Il servizio non è disponibile. Riprova più tardi.',
  网关超时: 'Il server ci ha messo troppo a rispondere. Riprova più tardi.',
  请求超时: 'Ci è voluto troppo. Riprova.',
  网络错误: 'Nessuna connessione. Controlla la rete.',
  '请求过于频繁，请稍后重试': 'Troppe richieste. Aspetta un momento.',
  '请求冲突，请重试': 'Nel frattempo qualcosa è cambiato. Riprova.',
  输入信息无效: 'C’è un dato che non torna. Controllalo e riprova.',
  '登录已过期，请重新登录': 'La sessione è scaduta. Accedi di nuovo.',
  '未授权，请重新登录': 'Non hai effettuato l’accesso. Accedi di nuovo.',
  登录状态已变更: 'La tua sessione è cambiata',
  '刷新 Token 失败': 'Impossibile rinnovare la sessione',
};

export default texts;
