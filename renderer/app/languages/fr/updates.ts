import type { UpdateTexts } from '../en/updates';

const texts: UpdateTexts = {
  软件更新: 'Mise à jour',
  检查更新: 'Chercher une mise à jour',
  '检查更新失败，请稍后重试': 'Impossible de chercher des mises à jour. Réessaie plus tard.',
  '正在下载新版本 {{percent}}%': 'Téléchargement de la mise à jour : {{percent}} %',
  '正在检查更新…': 'Recherche de mises à jour…',
  '新版本 {{version}} 已就绪': 'La version {{version}} est prête',
  稍后: 'Plus tard',
  需要更新后才能继续使用: 'Il faut une mise à jour pour continuer',
  '当前版本已不再支持，请更新到 {{version}}。': 'Cette version n’est plus prise en charge. Passe à la {{version}}.',
  立即重启并更新: 'Redémarrer et installer',
  '更新下载失败，请检查网络后重试': 'Impossible de télécharger la mise à jour. Vérifie ta connexion et réessaie.',
  '更新安装失败，请稍后重试': 'Impossible d’installer la mise à jour. Réessaie plus tard.',
  更新说明: 'Nouveautés',
  'Brisquel {{version}}': 'Brisquel {{version}}',
  '每 4 小时自动检查': 'Recherche automatique toutes les 4 heures',
  'Brisquel {{version}} · 每 4 小时自动检查': 'Brisquel {{version}} · Recherche automatique toutes les 4 heures',
  已是最新版本: 'Tu as la dernière version',
  '正在下载 {{version}} · {{percent}}%': 'Téléchargement de {{version}} · {{percent}} %',
  '正在下载 · {{percent}}%': 'Téléchargement · {{percent}} %',
  '{{done}} / {{total}} MB': '{{done}} / {{total}} Mo',
};

export default texts;
