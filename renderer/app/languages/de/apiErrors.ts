import type { ApiErrorTexts } from '../en/apiErrors';

const texts: ApiErrorTexts = {
  '操作太频繁，请稍后再试': 'Das ging zu schnell. Versuch es später noch mal.',
  请求失败: 'Das hat nicht geklappt',
  请求无效: 'Das hat nicht geklappt. Versuch es noch mal.',
  请先登录: 'Melde dich erst an',
  拒绝访问: 'Darauf hast du keinen Zugriff',
  请求的资源不存在: 'Das gibt es hier nicht mehr',
  服务器内部错误: 'Auf unserem Server ging etwas schief. Versuch es später noch mal.',
  网关错误: 'Unser Server war nicht zu erreichen. Versuch es später noch mal.',
  服务不可用: 'Unser Server macht gerade nicht mit. Versuch es später noch mal.',
  网关超时: 'Unser Server hat nicht geantwortet. Versuch es später noch mal.',
  请求超时: 'Das hat zu lange gedauert. Versuch es noch mal.',
  网络错误: 'Keine Verbindung. Prüf dein Netz.',
  '请求过于频繁，请稍后重试': 'Zu viele Anfragen. Warte einen Moment.',
  '请求冲突，请重试': 'In der Zwischenzeit hat sich etwas geändert. Versuch es noch mal.',
  输入信息无效: 'Eine Eingabe stimmt nicht. Schau noch mal drüber.',
  '登录已过期，请重新登录': 'Deine Anmeldung ist abgelaufen. Melde dich neu an.',
  '未授权，请重新登录': 'Du bist nicht angemeldet. Melde dich neu an.',
  登录状态已变更: 'Deine Anmeldung hat sich geändert',
  '刷新 Token 失败': 'Deine Anmeldung ließ sich nicht erneuern',
};

export default texts;
