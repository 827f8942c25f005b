import type { UpdateTexts } from '../en/updates';

const texts: UpdateTexts = {
  软件更新: '소프트웨어 업데이트',
  检查更新: '업데이트 확인',
  '检查更新失败，请稍后重试': '업데이트를 확인하지 못했어요. 나중에 다시 해 보세요.',
  '正在下载新版本 {{percent}}%': '업데이트 다운로드 중 {{percent}}%',
  '正在检查更新…': '업데이트 확인 중…',
  '新版本 {{version}} 已就绪': '{{version}} 버전이 준비됐어요',
  稍后: '나중에',
  需要更新后才能继续使用: '계속하려면 업데이트가 필요해요',
  '当前版本已不再支持，请更新到 {{version}}。':
    '이 버전은 더 이상 지원되지 않아요. {{version}} 버전으로 업데이트하세요.',
  立即重启并更新: '다시 시작하고 업데이트',
  '更新下载失败，请检查网络后重试': '업데이트를 다운로드하지 못했어요. 연결을 확인하고 다시 해 보세요.',
  更新说明: '새로운 점',
  'Brisquel {{version}}': 'Brisquel {{version}}',
  '每 4 小时自动检查': '4시간마다 자동으로 확인',
  'Brisquel {{version}} · 每 4 小时自动检查': 'Brisquel {{version}} · 4시간마다 자동으로 확인',
  已是最新版本: '최신 버전이에요',
  '正在下载 {{version}} · {{percent}}%': '{{version}} 다운로드 중 · {{percent}}%',
  '正在下载 · {{percent}}%': '다운로드 중 · {{percent}}%',
  '{{done}} / {{total}} MB': '{{done}} / {{total}} MB',
};

export default texts;
