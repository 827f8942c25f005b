import { sideCard, writeDate } from './card';

const MONTH = 29.530588853;
const NEW_MOON = Date.UTC(2000, 0, 6, 18, 14);
const DAY = 86_400_000;

const names = [
  ['New moon', '新月'],
  ['Waxing crescent', '蛾眉月'],
  ['First quarter', '上弦月'],
  ['Waxing gibbous', '盈凸月'],
  ['Full moon', '满月'],
  ['Waning gibbous', '亏凸月'],
  ['Last quarter', '下弦月'],
  ['Waning crescent', '残月'],
] as const;

/** Days since the last new moon, this evening at nine. */
function ageOf(now: Date): number {
  const evening = new Date(now).setHours(21, 0, 0, 0);
  const months = (evening - NEW_MOON) / DAY / MONTH;
  return (months - Math.floor(months)) * MONTH;
}

function daysToFull(age: number): number {
  const left = MONTH / 2 - age;
  return Math.round(left < -0.5 ? left + MONTH : Math.max(0, left));
}

/** 1 is 初一, 15 十五, 29 廿九. */
function lunarDay(_text: string, digits: string): string {
  const day = Number(digits);
  const unit = '十一二三四五六七八九'[day % 10] ?? '';
  if (day === 20 || day === 30) return `${'二三'[day / 10 - 2]}十`;
  return `${'初十廿'[Math.floor((day - 1) / 10)] ?? ''}${unit}`;
}

const seas: readonly (readonly [x: number, y: number, radius: number])[] = [
  [-30, -34, 26],
  [8, -44, 19],
  [-46, 4, 20],
  [28, -14, 16],
  [38, 14, 12],
  [-14, 34, 15],
  [10, 52, 9],
  [-30, 56, 6],
  [50, -36, 6],
];

/** The lit part lies between one edge of the disc and the ellipse that light and shadow share. */
function moon(age: number): string {
  const share = age / MONTH;
  const isWaxing = share < 0.5;
  const bulge = 90 * Math.cos(share * 2 * Math.PI);
  const outer = isWaxing ? 1 : 0;
  const inner = bulge > 0 === isWaxing ? 0 : 1;
  const lit = `M0-90A90 90 0 0 ${outer} 0 90A${Math.abs(bulge).toFixed(2)} 90 0 0 ${inner} 0-90Z`;
  const id = `lit-${Math.round(age * 10)}`;
  const spots = seas.map(([x, y, radius]) => `<circle cx="${x}" cy="${y}" r="${radius}"/>`).join('');
  return `<svg width="200" height="200" viewBox="-100 -100 200 200" aria-hidden="true">
    <defs>
      <clipPath id="${id}"><path d="${lit}"/></clipPath>
      <radialGradient id="face" cx=".42" cy=".38" r=".75"><stop offset="0" stop-color="#fffdf3"/><stop offset="1" stop-color="#d9d2bf"/></radialGradient>
      <filter id="soft"><feGaussianBlur stdDeviation="3.2"/></filter>
    </defs>
    <circle r="90" fill="rgb(255 255 255/.06)"/><g fill="rgb(255 255 255/.035)" filter="url(#soft)">${spots}</g>
    <g clip-path="url(#${id})"><circle r="90" fill="url(#face)"/><g fill="#8f8a7c" opacity=".34" filter="url(#soft)">${spots}</g></g>
  </svg>`;
}

export default sideCard({
  id: 'side-moon-tonight',
  name: '今晚的月亮',
  css: `
.side-moon-tonight .all{padding:46px 0 0 44px}
.side-moon-tonight svg{display:block;margin:0 0 20px -10px}
.side-moon-tonight .serif{font-size:40px;line-height:1.15;letter-spacing:-.01em}
.side-moon-tonight .mono{margin-top:10px}
.side-moon-tonight b{font-weight:400;color:var(--accent)}`,
  html: (now, { isChinese }) => {
    const age = ageOf(now);
    const [english, chinese] = names[Math.round((age / MONTH) * 8) % 8] ?? names[0];
    const left = daysToFull(age);
    if (isChinese) {
      const lunar = writeDate(true, now, { month: 'long', day: 'numeric' }, '-u-ca-chinese').replace(
        /(\d+)日$/,
        lunarDay,
      );
      const wait = left === 0 ? '今晚正圆' : `再等 ${left} 天就圆`;
      return `${moon(age)}<div class="serif">${chinese}</div><div class="mono">农历${lunar} · <b>${wait}</b></div>`;
    }
    const date = writeDate(false, now, { weekday: 'short', month: 'short', day: 'numeric' });
    const wait = left === 0 ? 'Full tonight' : left === 1 ? 'Full tomorrow' : `Full in ${left} days`;
    return `${moon(age)}<div class="serif">${english}</div><div class="mono">${date} · <b>${wait}</b></div>`;
  },
  key: () => '',
});
