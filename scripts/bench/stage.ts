import type { Locator, Page } from 'playwright-core';

import type { ConversationsList } from '@/api/conversation.types';
import { dropNulls } from '@/core/dropNulls';
import { COMPTES } from '../../demo/region/seed/accounts';
import { SUJETS } from '../../demo/region/seed/knownConversations';
import { expectInbox, pairWithPin, PIN, typePin } from '../../e2e/support/people';
import { openWorld } from '../../e2e/support/world';
import { addStopwatch, timeTap } from './measure';
import { type Content, openNeighbour } from './neighbour';

/** The edition that loads all messages of a conversation at once. */
export const EDITION = 'MIRVO';

/** The inbox needs the answers of two services. */
export const INBOX: Content<ConversationsList> = {
  paths: [/\/api\/v2\/conversations$/, /\/api\/v2\/mails$/],
  toRows: (answers) =>
    answers
      .flatMap(({ data }) => dropNulls(data ?? []))
      .sort((one, other) => String(other.date).localeCompare(String(one.date)))
      .slice(0, Math.max(...answers.map(({ data }) => data?.length ?? 0)))
      .map(({ titre, date, sousTitre, patientLibelle }) =>
        [titre, date, sousTitre, patientLibelle].flatMap((text) => text ?? []),
      ),
};

export const FIRST_ROW = SUJETS.pansement;

/** The moment that a person takes between two gestures. The app may use it. */
export const pause = (page: Page) => page.waitForTimeout(600);

export const goBack = (page: Page) => page.getByLabel('Retour', { exact: true }).last().tap();

export interface Size {
  conversations: number;
  messages: number;
  patients: number;
  /** The number of fields in the longest form. */
  champs: number;
}

/** Starts a region of the given size, pairs the app as its doctor, and opens the bare page beside it. */
export async function openSide(size: Size, bareList: string) {
  const world = await openWorld(size);
  const page = await pairWithPin(world, 1, COMPTES[EDITION].medecin, EDITION);
  await addStopwatch(page);

  /** Starts the app again, and types all digits except the last. */
  async function lock(): Promise<void> {
    await page.reload();
    await typePin(page, 'Veuillez entrer votre code secret', PIN.slice(0, -1));
    await pause(page);
  }
  const unlock = () => timeTap(page.getByRole('button', { name: PIN.slice(-1), exact: true }), FIRST_ROW);

  return {
    size,
    world,
    page,
    lock,
    unlock,
    neighbour: await openNeighbour(world, bareList),
    /** The text of the last message but one: the last one is also shown in the inbox's row. */
    message: `(${size.messages - 1})`,
    async restart(): Promise<void> {
      await lock();
      await unlock();
    },
    /** Scrolls until the row of the long conversation is in view: one that is only drawn ahead may be removed again. */
    async findRow(): Promise<Locator> {
      await expectInbox(page);
      const row = page.getByText(SUJETS.historique).filter({ visible: true });
      const isInView = () =>
        row.evaluateAll((rows) => rows.some((one) => one.getBoundingClientRect().bottom < innerHeight));
      await page.mouse.move(200, 400);
      for (let step = 0; step < 200 && !(await isInView()); step += 1) {
        await page.mouse.wheel(0, 400);
        // Scrolling goes on for a moment, which could move the found row out of view.
        await pause(page);
      }
      return row;
    },
  };
}

export type Side = Awaited<ReturnType<typeof openSide>>;

/** The pages and data that every measure gets. */
export interface Stage {
  small: Side;
  large: Side;
  /** The address of the page with bare navigators. */
  navigators: string;
}
