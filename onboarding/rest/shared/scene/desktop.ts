/**
 * Builds the still desktop of a simulated screen from HTML strings: wallpaper, menu bar, a file,
 * windows and a dock. The first screen gets a code and a notes window, any other a cinema window.
 * Nothing here reacts to the break or changes after it is made.
 */
const HILLS = `
  <svg class="wallpaper" viewBox="0 0 960 600">
    <circle class="sun" cx="716" cy="164" r="88" />
    <path class="hill-1" d="M0 402C120 318 214 330 330 372S574 300 706 318s182 62 254 36v246H0z" />
    <path class="hill-2" d="M0 446c92-30 176-14 286 24s222-62 352-54 222 70 322 28v156H0z" />
    <path class="hill-3" d="M0 520c130-62 258-46 392-8s260 6 352-22 152-20 216 2v108H0z" />
  </svg>`;

/**
 * Uneven lines without randomness: index 3 gives 28 + 51 = 79% at the left edge, and index 4 wraps
 * 68 to 12, which gives 40% set in by 24 px.
 */
const BARS = Array.from(
  { length: 12 },
  (_, index) => `<i style="width: ${28 + ((17 * index) % 56)}%; margin-left: ${index % 3 === 0 ? 0 : 24}px"></i>`,
).join('');

const titleBar = (title: string) => `<header><i class="lights"></i><span>${title}</span></header>`;

const PRIMARY = `
  <div class="window code">
    ${titleBar('workspace / today')}
    <p class="caption">TODAY’S FOCUS</p>
    <h3>让好想法，慢慢发生。</h3>
    <div class="bars">${BARS}</div>
  </div>
  <div class="window notes">
    ${titleBar('今日灵感')}
    <div class="card">
      <p class="caption">LESS, BUT BETTER.</p>
      <h3>留一点空白<br />给好想法。</h3>
      <p>今天，也留一些时间给自己。</p>
    </div>
    <ul><li>整理桌面</li><li>专注一件小事</li><li>记得歇一会儿</li></ul>
  </div>`;

const SECONDARY = `
  <div class="window cinema">
    ${titleBar('灵感放映室')}
    <p class="play">▷</p>
    <p class="caption">AN AFTERNOON OFF</p>
    <div class="track"><i></i></div>
  </div>`;

/** What a break covers: somebody's desktop on a Friday afternoon. */
export function makeRestDesktop(primary: boolean): HTMLElement {
  const desktop = document.createElement('div');
  desktop.className = 'desktop';
  // Its texts stay Chinese even when the language of the page is set to English.
  desktop.lang = 'zh-CN';
  // Scenery only, so screen readers pass over it.
  desktop.setAttribute('aria-hidden', 'true');
  desktop.innerHTML = `
    ${HILLS}
    <div class="menu-bar">
      <span>●</span><b>Finder</b><span>文件　编辑　显示　前往　窗口　帮助</span><span>周五</span><span>14:30</span>
    </div>
    <div class="file"><i>▤</i>本周计划</div>
    ${primary ? PRIMARY : SECONDARY}
    <div class="dock">${[...'◧▣▤♫✉⚙'].map((icon) => `<i>${icon}</i>`).join('')}</div>`;
  return desktop;
}
