import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

import type { AxeResults } from 'axe-core';
import type { Page, Request } from 'playwright-core';

import type { RouteName } from '@/core/navigation/routes';
import { SCREEN } from '../support/screen';

const AXE = readFileSync(require.resolve('axe-core/axe.min.js'), 'utf8');
const NAVIGATORS = join(__dirname, '../../app/shell/navigation');
const SMALL_SCREEN = { width: 320, height: 568 };
const CONTROLS = ['button', 'link', 'tab', 'checkbox', 'radio', 'menuitem'] as const;

// The editions' colours are given: their contrast isn't checked.
const UNCHECKED = { 'color-contrast': { enabled: false } };

/** A folder for pictures: if it is set, each stop is photographed at both sizes. */
const SHOTS = process.env.KALYRA_SHOTS;

/** All routes in the navigators' tables. */
export function listRoutes(): string[] {
  const sources = readdirSync(NAVIGATORS).map((file) => readFileSync(join(NAVIGATORS, file), 'utf8'));
  const lines = sources.flatMap((source) => [...source.matchAll(/(\w+): \{\s+screen: /g)]);
  return [...new Set(lines.map(([, name]) => name))];
}

/** The routes opened and the faults found by all walks of the tour. */
export const report = {
  opened: new Set<string>(),
  faults: new Set<string>(),
  log: [] as string[],
  /** The texts that were typed, and those that phones and servers exchanged. */
  told: [] as string[],
  pages: [] as Page[],
};

/** Leads through a phone by the app's own controls, and checks each screen at which it stops. */
export class Guide {
  private readonly waiting = new Set<Request>();

  constructor(readonly page: Page) {
    report.pages.push(page);
    page.on('pageerror', (error) => report.faults.add(`Uncaught: ${error.message}`));
    page.on('console', async (line) => {
      const values = await Promise.all(line.args().map((value) => value.jsonValue().catch(() => '')));
      report.log.push(`${line.type() === 'error' && values.length === 0 ? '' : line.text()} ${JSON.stringify(values)}`);
    });
    page.on('request', (request) => {
      if (request.resourceType() === 'xhr' && !request.url().includes('socket.io')) this.waiting.add(request);
    });
    page.on('requestfinished', async (request) => {
      this.waiting.delete(request);
      if (request.resourceType() !== 'xhr') return;
      const answer = request.response().then((response) => response?.text());
      report.told.push(request.postData() ?? '', (await answer.catch(() => undefined)) ?? '');
    });
    page.on('requestfailed', (request) => this.waiting.delete(request));
    page.on('load', () => this.waiting.clear());
    page.on('response', async (response) => {
      const text = response.status() === 404 ? await response.text().catch(() => '') : '';
      if (text.startsWith('Nothing answers')) report.faults.add(text);
    });
  }

  /** Taps controls by their names, one after the other. */
  async tap(...names: (string | RegExp)[]): Promise<void> {
    for (const name of names) {
      await this.settle();
      const controls = CONTROLS.map((role) => this.page.getByRole(role, { name, exact: true }));
      await controls
        .reduce((all, next) => all.or(next))
        .first()
        .tap();
    }
  }

  async type(label: string | RegExp, text: string, key?: 'Enter'): Promise<void> {
    const field = this.page.getByRole('textbox', { name: label, exact: true }).first();
    await field.fill(text);
    report.told.push(JSON.stringify(text));
    if (key) await field.press(key);
  }

  async back(times = 1): Promise<void> {
    for (let step = 0; step < times; step++) await this.tap('Retour');
  }

  /** Opens a route by tapping controls, and checks it. */
  async open(route: RouteName, ...names: (string | RegExp)[]): Promise<void> {
    await this.tap(...names);
    await this.stop(route);
  }

  /** Opens and checks a route, then goes back. */
  async glance(route: RouteName, ...names: (string | RegExp)[]): Promise<void> {
    await this.open(route, ...names);
    await this.back();
  }

  /** Checks the route that is being opened; `view` names one of the things that it can show. */
  async stop(route: RouteName, view?: string): Promise<void> {
    const { page } = this;
    const screen = page.locator(`[data-testid="route-${route}"]:not([inert], [inert] *)`);
    await screen.waitFor();
    await this.settle();
    const around = await screen.evaluate((element) => {
      const names = [];
      for (let at: Element | null = element; at; at = at.parentElement) names.push(at.getAttribute('data-testid'));
      return names;
    });
    for (const name of around) if (name?.startsWith('route-')) report.opened.add(name.slice('route-'.length));

    await this.inspect(view ? `${route}-${view}` : route);
  }

  /** Checks whatever is visible: a drawer or a dialog hides the route behind it from the checks. */
  async inspect(stop: string): Promise<void> {
    const { page } = this;
    await this.settle();
    await this.checkAccess(stop);
    await this.checkTitles(stop);
    if (!SHOTS) return;
    for (const size of [SMALL_SCREEN, SCREEN]) {
      await page.setViewportSize(size);
      await page.waitForTimeout(400);
      await page.screenshot({ path: join(SHOTS, String(size.width), `${stop}.png`) });
    }
  }

  /** Waits until all answers have come and are drawn. */
  private async settle(): Promise<void> {
    do {
      await this.page.evaluate('new Promise((done) => requestAnimationFrame(() => setTimeout(done, 50)))');
    } while (this.waiting.size > 0);
  }

  /** Checks that no button lies on the end of a title whose beginning is in view. */
  private async checkTitles(stop: string): Promise<void> {
    const covered = await this.page.evaluate<string[]>(`[...document.querySelectorAll('h1')].filter((title) => {
      const text = document.createRange();
      text.selectNodeContents(title);
      return [...text.getClientRects()].some(({ left, right, top, height }) => {
        const [first, last] = [left + 1, right - 1].map((x) => document.elementFromPoint(x, top + height / 2));
        const button = last?.closest('button, [role=button]');
        // A small button takes touches around its drawing too.
        const isCovered = button && button.getBoundingClientRect().left < right;
        return title.contains(first) && isCovered && !button.contains(title);
      });
    }).map((title) => title.textContent)`);
    for (const title of covered) report.faults.add(`${stop}: a button lies on the title "${title}"`);
  }

  private async checkAccess(stop: string): Promise<void> {
    if (!(await this.page.evaluate('"axe" in window'))) await this.page.evaluate(AXE);
    // Frames are left out: they show a server's page or a mail from outside.
    const settings = { iframes: false, resultTypes: ['violations'], rules: UNCHECKED };
    // Where only the layout keeps two texts apart, axe reads one word: a space stands between them while it looks.
    // It also takes a person's initials for a text, though they are a picture: they are hidden while it looks.
    const violations = await this.page.evaluate<AxeResults['violations']>(`(async () => {
      const neighbours = [...document.querySelectorAll('[aria-label] * + *')];
      const spaces = neighbours.map((element) => element.parentNode.insertBefore(new Text(' '), element));
      const initials = [...document.querySelectorAll('[role="img"] > [aria-hidden]')];
      for (const { style } of initials) style.visibility = 'hidden';
      const results = await axe.run(document, ${JSON.stringify(settings)});
      for (const { style } of initials) style.visibility = '';
      for (const space of spaces) space.remove();
      return results.violations;
    })()`);
    for (const { id, impact, nodes } of violations) {
      if (impact !== 'serious' && impact !== 'critical') continue;
      report.faults.add(
        `${stop}: ${id} at ${nodes[0].html.replace(/ (class|style)="[^"]*"/g, '').slice(0, 200)} (${nodes.length})`,
      );
    }
  }
}
