import type { MainUiTexts } from '../en/mainUi';

const texts: MainUiTexts = {
  发现: '둘러보기',
  试看: '미리보기',
  排序: '정렬',
  最热: '인기',
  热门: '인기',
  '让时间，成为风景。': '시간이 풍경이 되도록.',
  精选时钟与桌面小世界: '골라 담은 시계와 바탕화면 속 작은 세계',
  '筛选结果 · {{count}} 款': '검색 결과 · {{count}}개',
  '{{name}} · {{count}} 款': '{{name}} · {{count}}개',
  通知: '알림',
  '引导进度保存失败，请重试': '안내 진행 상태를 저장하지 못했어요. 다시 해 보세요.',
};

export default texts;
