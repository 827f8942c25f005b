import type { DeskClockTexts } from '../en/deskClocks';

const texts: DeskClockTexts = {
  '加载时钟…': '시계를 불러오는 중…',
  请选择代码时钟文件: '코드 시계 파일을 선택하세요',
};

export default texts;
