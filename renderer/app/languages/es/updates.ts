import type { UpdateTexts } from '../en/updates';

const texts: UpdateTexts = {
  软件更新: 'Actualización',
  检查更新: 'Buscar actualizaciones',
  '检查更新失败，请稍后重试': 'No se pudieron buscar actualizaciones. Prueba más tarde.',
  '正在下载新版本 {{percent}}%': 'Descargando la actualización: {{percent}} %',
  '正在检查更新…': 'Buscando actualizaciones…',
  '新版本 {{version}} 已就绪': 'La versión {{version}} está lista',
  稍后: 'Más tarde',
  需要更新后才能继续使用: 'Para seguir, hay que actualizar',
  '当前版本已不再支持，请更新到 {{version}}。': 'Esta versión ya no tiene soporte. Actualiza a la {{version}}.',
  立即重启并更新: 'Reiniciar y actualizar',
  '更新下载失败，请检查网络后重试': 'No se pudo descargar la actualización. Revisa tu conexión y prueba otra vez.',
  '更新安装失败，请稍后重试': 'No se pudo instalar la actualización. Prueba más tarde.',
  更新说明: 'Novedades',
  'Brisquel {{version}}': 'Brisquel {{version}}',
  '每 4 小时自动检查': 'Búsqueda automática cada 4 horas',
  'Brisquel {{version}} · 每 4 小时自动检查': 'Brisquel {{version}} · Búsqueda automática cada 4 horas',
  已是最新版本: 'Tienes la última versión',
  '正在下载 {{version}} · {{percent}}%': 'Descargando {{version}} · {{percent}} %',
  '正在下载 · {{percent}}%': 'Descargando · {{percent}} %',
  '{{done}} / {{total}} MB': '{{done}} / {{total}} MB',
};

export default texts;
