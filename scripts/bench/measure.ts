import type { CDPSession, Locator, Page } from 'playwright-core';

/** How many times slower a phone is assumed to be than this machine. */
const PHONE_PACE = 4;

export const median = (values: number[]): number =>
  [...values].sort((one, other) => one - other)[Math.floor(values.length / 2)];

/** Runs the measures in turns, because the machine's speed changes, and gives the median of each. */
export async function inTurns(rounds: number, measures: (() => Promise<number>)[]): Promise<number[]> {
  const values = measures.map((): number[] => []);
  for (let round = 0; round < rounds; round += 1) {
    for (const [index, measure] of measures.entries()) values[index].push(await measure());
  }
  return values.map(median);
}

/** Prints a figure beside the comparable one of the same run. */
export function report(name: string, value: number, neighbourName: string, neighbour: number): void {
  const ratio = neighbour > 0 ? (value / neighbour).toFixed(2) : 'none';
  console.log(`${name}: ${value.toFixed(0)} ms; ${neighbourName}: ${neighbour.toFixed(0)} ms; ratio ${ratio}`);
}

const sessions = new WeakMap<Page, CDPSession>();

export async function sessionOf(page: Page): Promise<CDPSession> {
  const session = sessions.get(page) ?? (await page.context().newCDPSession(page));
  sessions.set(page, session);
  return session;
}

/** Slows the page's processor during the measure only: its preparation runs at full speed. */
export async function slowly<T>(page: Page, measure: () => Promise<T>): Promise<T> {
  const session = await sessionOf(page);
  await session.send('Emulation.setCPUThrottlingRate', { rate: PHONE_PACE });
  const result = await measure();
  await session.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  return result;
}

declare global {
  /** The moment at which the present frame has been painted. */
  function whenPainted(): Promise<number>;
  /** The moment of an event. The taps of a journey move the clock of the events' own time stamps, all alike. */
  function whenFired(event: Event): number;
  /** The moment at which a text can be read: painted, on the screen and not transparent. */
  function whenReadable(text: string): Promise<number>;
}

// A text, because the scripts' compiler adds helper calls to functions, and a page doesn't have those helpers.
export const STOPWATCH = `
  // Turns the page's logs off: each line is sent to the program that drives the browser, which takes more time than on
  // a phone.
  console.log = console.warn = () => undefined;
  // With this priority the watch stops before the app handles the answers that have come since: the frame is already drawn.
  const afterFrame = (resolve) =>
    scheduler.postTask(() => resolve(performance.now()), { priority: 'user-blocking' });
  globalThis.whenFired = (event) => performance.now() - new Event('now').timeStamp + event.timeStamp;
  globalThis.whenPainted = () => new Promise((resolve) => requestAnimationFrame(() => afterFrame(resolve)));
  const isReadable = (text) => {
    const texts = document.createTreeWalker(document, NodeFilter.SHOW_TEXT);
    while (texts.nextNode()) {
      const { data, parentElement: element } = texts.currentNode;
      if (!data.includes(text) || !element.checkVisibility({ opacityProperty: true, visibilityProperty: true })) continue;
      const { top, bottom, left, right } = element.getBoundingClientRect();
      if (bottom > 0 && top < innerHeight && right > 0 && left < innerWidth) return true;
    }
    return false;
  };
  globalThis.whenReadable = (text) => new Promise((resolve, reject) => {
    const end = performance.now() + 30000;
    requestAnimationFrame(function look() {
      if (isReadable(text)) afterFrame(resolve);
      else if (performance.now() > end) reject(new Error('Never readable: ' + text));
      else requestAnimationFrame(look);
    });
  });
`;

/** Adds the stopwatch to the page, from its next load on. */
export const addStopwatch = (page: Page) => page.addInitScript(`{${STOPWATCH}}`);

/** The milliseconds from a tap until the text can be read. */
export async function timeTap(target: Locator, text: string): Promise<number> {
  const page = target.page();
  await target.tap({ trial: true });
  const box = await target.boundingBox();
  if (!box) throw new Error(`${String(target)} is not on the screen`);
  const watch = await page.evaluateHandle(
    (wanted) => ({
      time: new Promise<Event>((resolve) => addEventListener('touchend', resolve, { once: true, capture: true })).then(
        async (event) => (await whenReadable(wanted)) - whenFired(event),
      ),
    }),
    text,
  );
  return slowly(page, async () => {
    await page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2);
    return watch.evaluate(({ time }) => time);
  });
}
