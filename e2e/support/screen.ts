import type { Browser, Locator, Page } from 'playwright-core';

export const SCREEN = { width: 390, height: 780 };
/** The room that the system's bars take on an Android screen. */
export const INSETS = { top: 24, bottom: 48 };

interface Tap {
  element: Element;
  x: number;
  y: number;
  time: number;
}

/**
 * Prepares a page for a tap on an element. It hears of the scrolling that precedes the tap: on a slow machine the scroll
 * event would otherwise come during the tap, which the app takes for a swipe and ignores.
 *
 * Journeys tap as fast as the machine can, but nobody answers an alert before he has read it, nor touches what has just
 * come under his finger: the app takes that for a touch that was meant for something else. Only there a pause is made.
 */
function prepareTap(element: Element): Promise<void> {
  const page = window as { taps?: Tap[] };
  const { left, top, width, height } = element.getBoundingClientRect();
  const tap = { element, x: left + width / 2, y: top + height / 2, time: performance.now() };
  // Not every control tells the app of its touches: one before the last may be the last that the app knows of.
  const recent = (page.taps ?? []).filter(({ time }) => time > tap.time - 1000);
  const here = recent.filter((one) => one.element !== element && Math.hypot(tap.x - one.x, tap.y - one.y) < 20);
  const isAlert = element.closest('[role=alertdialog]') !== null;
  const pause = Math.max(isAlert ? 600 : 0, ...here.map(({ time }) => time + 1000 - tap.time));
  page.taps = [...recent, { ...tap, time: tap.time + pause }];
  return new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve, pause)));
}

function steady(page: Page): void {
  const locators = Object.getPrototypeOf(page.locator('body')) as Locator & { isSteady?: true };
  if (locators.isSteady) return;
  const { tap } = locators;
  locators.isSteady = true;
  locators.tap = async function (this: Locator, options) {
    await tap.call(this, { ...options, trial: true });
    await this.evaluate(prepareTap);
    if (!options?.trial) await tap.call(this, options);
  };
}

/**
 * Taps what has come by itself, such as a call or a suggestion, once a person could have read it: until then the app takes
 * touches for such that were meant for what it has covered.
 */
export async function tapOnceRead(target: Locator): Promise<void> {
  await target.waitFor();
  await target.page().waitForTimeout(600);
  await target.tap();
}

/** Opens a blank page with a phone's size, touch screen and system bars, and with a storage of its own. */
export async function openScreen(browser: Browser): Promise<Page> {
  const context = await browser.newContext({ viewport: SCREEN, hasTouch: true, locale: 'fr-FR' });
  const page = await context.newPage();
  steady(page);
  const session = await context.newCDPSession(page);
  await session.send('Emulation.setSafeAreaInsetsOverride', { insets: INSETS });
  return page;
}

/** Puts the phone into the pocket, or takes it out again. */
export const setVisible = (page: Page, isVisible: boolean) =>
  page.evaluate(
    (value) => {
      Object.defineProperty(document, 'visibilityState', { configurable: true, value });
      document.dispatchEvent(new Event('visibilitychange'));
    },
    isVisible ? 'visible' : 'hidden',
  );

/** Taps an element, and then every fifth of a second whatever is at the same place. */
export async function keepTapping(target: Locator, times: number): Promise<void> {
  await target.tap({ trial: true });
  const box = await target.boundingBox();
  if (!box) throw new Error(`${String(target)} is not on the screen`);
  const page = target.page();
  const clock = await page.evaluateHandle(
    () => Object.getOwnPropertyDescriptor(Event.prototype, 'timeStamp') as PropertyDescriptor,
  );
  const start = await page.evaluate(() => new Event('now').timeStamp);
  for (let count = 0; count < times; count += 1) {
    // On a slow machine more time passes: the app is told the time that is meant.
    const time = start + 200 * count;
    await page.evaluate((told) => void Object.defineProperty(Event.prototype, 'timeStamp', { get: () => told }), time);
    await page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2);
    await page.waitForTimeout(200);
  }
  await page.evaluate((kept) => void Object.defineProperty(Event.prototype, 'timeStamp', kept), clock);
}

export const tapTwice = (target: Locator) => keepTapping(target, 2);

interface Move {
  x?: number;
  y?: number;
}

const STEPS = 10;
const LONG_PRESS = 1400;

/** Puts a finger on the middle of an element, runs `act`, and lifts it. */
async function touch(target: Locator, act: (moveBy: (move: Move) => Promise<unknown>) => Promise<void>) {
  await target.tap({ trial: true });
  const box = await target.boundingBox();
  if (!box) throw new Error(`${String(target)} is not on the screen`);
  const session = await target.page().context().newCDPSession(target.page());
  const at = ({ x = 0, y = 0 }: Move) => [{ x: box.x + box.width / 2 + x, y: box.y + box.height / 2 + y }];
  await session.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: at({}) });
  await act((move) => session.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: at(move) }));
  await session.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  await session.detach();
}

/** Swipes from the middle of an element, by so many points to the right and downwards. */
export const swipe = (target: Locator, { x = 0, y = 0 }: Move) =>
  touch(target, async (moveBy) => {
    for (let step = 1; step <= STEPS; step += 1) await moveBy({ x: (x * step) / STEPS, y: (y * step) / STEPS });
    // The finger rests before it is lifted: after a fast swipe, Chromium uses the next tap to stop the movement.
    await target.page().waitForTimeout(150);
  });

/** A long press. */
export const hold = (target: Locator) => touch(target, () => target.page().waitForTimeout(LONG_PRESS));
