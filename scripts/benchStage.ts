import type { Frame } from 'playwright-core';
import { type Journey, startJourney } from '../e2e/brisquel';
import { type PhaseFrames, phaseMark, traceFrames } from './frameTrace';
import { medianOf, mostOf } from './median';

const ROUNDS = 3;
const MOST_WORK_MS = 6;
const PHASES = ['empty page', 'stage at rest', 'winding', 'twist', 'burst'] as const;
const [EMPTY, REST, WINDING, TWIST, BURST] = PHASES;

/** Nothing but a dot that moves with every frame. */
const EMPTY_PAGE = `<i style="position: absolute; width: 9px; height: 9px; background: red"></i><script>
  const move = (time) => {
    document.querySelector('i').style.left = time % 900 + 'px';
    requestAnimationFrame(move);
  };
  move(0);
</script>`;

type Phases = ReadonlyMap<string, PhaseFrames>;

async function playEmpty({ browser }: Journey): Promise<Phases> {
  const page = await browser.newPage({ viewport: { width: 1440, height: 960 } });
  await page.setContent(EMPTY_PAGE);
  const mark = (name: string) => page.evaluate((name) => void performance.mark(name), name);
  const phases = await traceFrames(browser, page, async () => {
    await mark(phaseMark(EMPTY));
    await page.waitForTimeout(2000);
    await mark(phaseMark(''));
  });
  await page.close();
  return phases;
}

/** Looks at the stage, winds its crown with the wheel, a little with every frame, and waits for the world. */
const windCrown = (page: Frame) =>
  page.evaluate(async ([rest = '', winding = '', twist = '', burst = '', end = '']) => {
    const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));
    const frame = () => new Promise(requestAnimationFrame);
    const dial = document.querySelector('.bq-st-dial');
    const { left = 0, top = 0, width = 0, height = 0 } = dial?.getBoundingClientRect() ?? {};
    const middle = { clientX: left + width / 2, clientY: top + height / 2, bubbles: true, cancelable: true };
    const turn = (deltaY: number) => dial?.dispatchEvent(new WheelEvent('wheel', { ...middle, deltaY }));

    performance.mark(rest);
    await wait(2000);
    performance.mark(winding);
    for (let step = 0; step < 150; step++) {
      turn(5);
      await frame();
    }
    performance.mark(twist);
    turn(400);
    while (!location.hash.startsWith('#/reveal/')) await frame();
    performance.mark(burst);
    await wait(700);
    performance.mark(end);
  }, [REST, WINDING, TWIST, BURST, ''].map(phaseMark));

async function playTwist({ browser, desktop }: Journey, page: Frame): Promise<Phases> {
  await page.locator('[data-float] img').nth(5).waitFor();
  await desktop.waitForTimeout(1000);
  const phases = await traceFrames(browser, desktop, () => windCrown(page));
  await page.evaluate(() => history.back());
  return phases;
}

/** Prints the phase, and gives the median of its frames' work. */
function report(phase: string, rounds: readonly PhaseFrames[]): number {
  const work = rounds.flatMap((round) => round.work);
  const [median, slow] = [medianOf(work), mostOf(work)];
  const frames = medianOf(rounds.map(({ drawn, seconds }) => drawn / seconds));
  const cells = [median.toFixed(2), slow.toFixed(2), frames.toFixed(0)];
  console.log(phase.padEnd(16) + cells.map((cell) => cell.padStart(12)).join(''));
  return median;
}

/** Frames of a guest's stage, with six worlds afloat and the wall behind them, while its crown is wound and fires. */
export async function benchStage(): Promise<void> {
  const journey = await startJourney({ system: 'darwin', isRelease: true });
  try {
    const page = await journey.windowPage();
    const rounds: Phases[] = [];
    for (let round = 0; round < ROUNDS; round += 1) {
      rounds.push(new Map([...(await playEmpty(journey)), ...(await playTwist(journey, page))]));
    }
    const heads = ['work, ms', '95 % under', 'frames/s'];
    console.log(''.padEnd(16) + heads.map((head) => head.padStart(12)).join(''));
    const medians = new Map(
      PHASES.map((phase) => [
        phase,
        report(
          phase,
          rounds.flatMap((round) => round.get(phase) ?? []),
        ),
      ]),
    );
    if ((medians.get(WINDING) ?? Number.NaN) < MOST_WORK_MS) return;
    console.log(`Winding takes more than ${MOST_WORK_MS} ms a frame.`);
    process.exitCode = 1;
  } finally {
    await journey.close();
  }
}
