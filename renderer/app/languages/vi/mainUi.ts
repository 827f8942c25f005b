import type { MainUiTexts } from '../en/mainUi';

const texts: MainUiTexts = {
  发现: 'Khám phá',
  试看: 'Xem trước',
  排序: 'Sắp xếp',
  最热: 'Phổ biến nhất',
  热门: 'Phổ biến',
  '让时间，成为风景。': 'Để thời gian thành phong cảnh.',
  精选时钟与桌面小世界: 'Đồng hồ và thế giới nhỏ chọn lọc cho desktop',
  '筛选结果 · {{count}} 款': 'Kết quả · {{count}} thế giới',
  '{{name}} · {{count}} 款': '{{name}} · {{count}} thế giới',
  通知: 'Thông báo',
  '引导进度保存失败，请重试': 'Không lưu được tiến độ phần giới thiệu. Hãy thử lại.',
};

export default texts;
