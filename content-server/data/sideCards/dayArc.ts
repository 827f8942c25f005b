import { type CardValues, sideCard, writeDate } from './card';

/** The day as an arc from midnight to midnight: the dot climbs until noon and sinks again. */
function arc(now: Date): string {
  const passed = (now.getHours() * 60 + now.getMinutes()) / 1440;
  const at = (share: number): readonly [x: number, y: number] => [
    share * 330,
    66 - 62 * Math.sin(share * Math.PI) ** 1.4,
  ];
  const path = (from: number, to: number) =>
    Array.from({ length: 49 }, (_, index) =>
      at(from + ((to - from) * index) / 48)
        .map((value) => value.toFixed(1))
        .join(' '),
    ).join('L');
  const [x, y] = at(passed);
  const hours = Array.from({ length: 25 }, (_, hour) => {
    const [tickX] = at(hour / 24);
    return `<path d="M${tickX.toFixed(1)} 78v${hour % 6 ? 4 : 9}"/>`;
  });
  return `<svg width="346" height="96" viewBox="-8 -8 346 96" fill="none" stroke-linecap="round" aria-hidden="true">
    <g stroke="var(--faint)">${hours.join('')}</g>
    <path d="M${path(0, 1)}" stroke="var(--faint)" stroke-width="1.5"/>
    <path d="M${path(0, passed)}" stroke="var(--muted)" stroke-width="1.5"/>
    <circle cx="${x.toFixed(1)}" cy="${y.toFixed(1)}" r="6" fill="var(--accent)"/>
  </svg>`;
}

function time(now: Date, { isChinese, hasDigits }: CardValues): string {
  if (hasDigits) return `${now.getMonth() + 1}/${now.getDate()}`;
  const minutes = String(now.getMinutes()).padStart(2, '0');
  if (isChinese) return `${now.getHours()}:${minutes}`;
  return `${now.getHours() % 12 || 12}:${minutes}<sup class="mono">${now.getHours() < 12 ? 'AM' : 'PM'}</sup>`;
}

export default sideCard({
  id: 'side-day-arc',
  name: '一日弧线',
  css: `
.side-day-arc .all{padding:78px 0 0 44px}
.side-day-arc .time{font-size:112px;line-height:1;letter-spacing:-.055em;white-space:nowrap;margin-left:-6px}
.side-day-arc sup{vertical-align:top;position:relative;top:10px;left:12px;letter-spacing:.08em;color:var(--muted)}
.side-day-arc .mono{margin:16px 0 34px}`,
  html: (now, values) => {
    const { isChinese } = values;
    const weekday = writeDate(isChinese, now, { weekday: 'long' });
    const date = `${weekday} · ${writeDate(isChinese, now, { month: 'long', day: 'numeric' })}`;
    return `<div class="time">${time(now, values)}</div><div class="mono">${date}</div>${arc(now)}`;
  },
  key: (now) => `${now.getHours()}:${now.getMinutes()}`,
});
