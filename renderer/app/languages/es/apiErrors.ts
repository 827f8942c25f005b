import type { ApiErrorTexts } from '../en/apiErrors';

const texts: ApiErrorTexts = {
  '操作太频繁，请稍后再试': 'Demasiadas peticiones. Prueba más tarde.',
  请求失败: 'No ha salido bien',
  请求无效: 'No ha salido bien. Prueba otra vez.',
  请先登录: 'Inicia sesión primero',
  拒绝访问: 'No tienes acceso a esto',
  请求的资源不存在: 'Esto ya no está aquí',
  服务器内部错误: 'Algo falló en nuestro servidor. Prueba más tarde.',
  网关错误: 'No pudimos llegar al servidor. Prueba más tarde.',
  服务不可用: 'El servicio no está disponible. Prueba más tarde.',
  网关超时: 'El servidor tardó demasiado en responder. Prueba más tarde.',
  请求超时: 'Tardó demasiado. Prueba otra vez.',
  网络错误: 'Sin conexión. Revisa tu red.',
  '请求过于频繁，请稍后重试': 'Demasiadas peticiones. Espera un momento.',
  '请求冲突，请重试': 'Algo cambió mientras tanto. Prueba otra vez.',
  输入信息无效: 'Hay un dato que no cuadra. Revísalo y prueba otra vez.',
  '登录已过期，请重新登录': 'Tu sesión ha caducado. Vuelve a iniciarla.',
  '未授权，请重新登录': 'No hay ninguna sesión abierta. Inicia sesión de nuevo.',
  登录状态已变更: 'Tu sesión ha cambiado',
  '刷新 Token 失败': 'No se pudo renovar tu sesión',
};

export default texts;
