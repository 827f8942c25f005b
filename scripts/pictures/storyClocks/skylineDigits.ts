import type { StoryClock } from './StoryClock';

const clock: StoryClock = {
  id: 'skylineDigitsClock',
  size: 480,
  length: 8,
  draw(context, second) {
    context.fillStyle = '#1f2fa8';
    context.beginPath();
    context.arc(500, 500, 420, 0, 7);
    context.fill();
    context.fillStyle = '#fff';
    context.font = '700 220px monospace';
    context.textAlign = 'center';
    context.fillText(second < 4 ? '10:08' : '10:09', 500, 570);
  },
};

export default clock;
