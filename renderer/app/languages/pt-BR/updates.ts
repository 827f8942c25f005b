import type { UpdateTexts } from '../en/updates';

const texts: UpdateTexts = {
  软件更新: 'Atualização',
  检查更新: 'Buscar atualizações',
  '检查更新失败，请稍后重试': 'Não deu para buscar atualizações. Tente mais tarde.',
  '正在下载新版本 {{percent}}%': 'Baixando a atualização: {{percent}}%',
  '正在检查更新…': 'Buscando atualizações…',
  '新版本 {{version}} 已就绪': 'A versão {{version}} está pronta',
  稍后: 'Mais tarde',
  需要更新后才能继续使用: 'Atualize para continuar',
  '当前版本已不再支持，请更新到 {{version}}。': 'Esta versão não tem mais suporte. Atualize para a {{version}}.',
  立即重启并更新: 'Reiniciar e atualizar',
  '更新下载失败，请检查网络后重试': 'Não deu para baixar a atualização. Confira sua conexão e tente de novo.',
  '更新安装失败，请稍后重试': 'Não deu para instalar a atualização. Tente mais tarde.',
  更新说明: 'Novidades',
  'Brisquel {{version}}': 'Brisquel {{version}}',
  '每 4 小时自动检查': 'Busca automática a cada 4 horas',
  'Brisquel {{version}} · 每 4 小时自动检查': 'Brisquel {{version}} · Busca automática a cada 4 horas',
  已是最新版本: 'Você tem a versão mais recente',
  '正在下载 {{version}} · {{percent}}%': 'Baixando {{version}} · {{percent}}%',
  '正在下载 · {{percent}}%': 'Baixando · {{percent}}%',
  '{{done}} / {{total}} MB': '{{done}} / {{total}} MB',
};

export default texts;
