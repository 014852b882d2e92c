/*
 * Checks where a conversation stands on one phone while a colleague writes from another: at its
 * newest message, held still while its reader looks further up, or waiting below after the phone
 * was locked. Both phones open the same conversation once and keep it for all tests, so messages
 * add up and each text that is looked up exactly must be new. The last test relies on the phone
 * having its normal size again, which the sideways test restores.
 */
import type { Page } from 'playwright-core';

import { COMPTES } from '../demo/region/seed/accounts';
import { SUJETS } from '../demo/region/seed/knownConversations';
import { expectInView } from './support/expectInView';
import { pairWithPin, press } from './support/people';
import { INSETS, SCREEN, setVisible } from './support/screen';
import { openWorld, type World } from './support/world';

let world: World;
let page: Page;
let other: Page;

const fieldOf = (phone: Page) => phone.getByRole('textbox', { name: 'Rédiger un message...' });
const backButton = () => page.getByRole('button', { name: 'Aller au dernier message' });
const message = (text: string) => page.getByText(text, { exact: true });

async function write(phone: Page, text: string): Promise<void> {
  await fieldOf(phone).fill(text);
  await press(phone, 'Envoyer');
}

/** Waits until the message is in the thread and the composer is empty. */
async function expectSent(text: string): Promise<void> {
  await other.getByText(text).last().waitFor();
  await page.waitForFunction(
    (field) => field?.value === '',
    await fieldOf(page).evaluateHandle((field: HTMLTextAreaElement) => field),
  );
}

beforeAll(async () => {
  world = await openWorld();
  page = await pairWithPin(world, 1, COMPTES.ZOLVA.infirmiere, 'ZOLVA');
  other = await pairWithPin(world, 2, COMPTES.ZOLVA.medecin, 'ZOLVA');
  for (const phone of [page, other]) {
    await phone.getByText(SUJETS.historique).first().tap();
    await fieldOf(phone).waitFor();
  }
});
afterAll(() => world.close());

test('a thread stays at the bottom whatever the composer does, until its reader scrolls away', async () => {
  await fieldOf(page).tap();
  // The "@" is typed key by key to bring up the suggestions; `insertText` then adds the rest as
  // one input without key presses.
  await page.keyboard.type('Bonjour @');
  await page.getByRole('button', { name: /^Mentionner .*RANBUL/i }).tap();
  await page.keyboard.insertText(', pouvez-vous passer voir le pansement avant ce soir, ou bien demain matin ?');
  await press(page, 'Envoyer');
  await expectSent('ou bien demain matin');
  await write(other, 'Je passe à midi.');
  await expectInView(message('Je passe à midi.'));

  // Five lines make the composer taller and the thread shorter, and the newest message must still
  // be in view.
  await fieldOf(page).fill('Une\nligne\naprès\nune\nautre');
  await write(other, 'Ou à une heure.');
  await expectInView(message('Ou à une heure.'));
  expect(await backButton().count()).toBe(0);

  await message('Je passe à midi.').hover();
  const { y: start } = (await message('Je passe à midi.').boundingBox()) ?? { y: 0 };
  await page.mouse.wheel(0, -150);
  // Scrolling up by 150 moves the message down by as much; one pixel is left for rounding. From
  // 300, it has to reach at least 449.
  await page.waitForFunction(({ element, y }) => (element?.getBoundingClientRect().y ?? 0) >= y + 149, {
    element: await message('Je passe à midi.').elementHandle(),
    y: start,
  });
  const before = await message('Je passe à midi.').boundingBox();
  await write(other, 'Avec le matériel.');
  await backButton().getByText('+1').waitFor();
  // The new message lies below the visible part, so it only has to exist. The position is compared
  // after that, once its arrival could have moved the thread.
  await message('Avec le matériel.').waitFor({ state: 'attached' });
  expect(await message('Je passe à midi.').boundingBox()).toEqual(before);

  await write(page, 'Merci beaucoup.');
  await expectSent('Merci beaucoup.');
  // Sending a message of one's own returns the thread to the bottom, and it follows new messages
  // again from there.
  await backButton().waitFor({ state: 'detached' });
  await write(other, 'De rien.');
  await expectInView(message('De rien.'));
});

test('"Envoyer" stays above the keyboard of a phone held sideways', async () => {
  // Width and height change places, and the low height leaves the room that remains above a
  // keyboard.
  await page.setViewportSize({ width: SCREEN.height, height: 190 + INSETS.bottom });
  await expectInView(page.getByRole('button', { name: 'Envoyer' }));
  await page.setViewportSize(SCREEN);
  await page.getByRole('button', { name: 'Ajouter des destinataires' }).waitFor();
});

test('what a colleague writes while the phone is locked waits further down, unread until it is seen', async () => {
  /** Locks or unlocks the phone, which gets no live event while it is locked. */
  const setLocked = async (isLocked: boolean) => {
    await world.tellPhone(1, 'network', { isConnected: !isLocked });
    await setVisible(page, !isLocked);
  };
  const scrollUpAndLock = async () => {
    // The thread may still move to its newest message.
    await page.waitForTimeout(1000);
    await page.mouse.move(200, 400);
    await page.mouse.wheel(0, -300);
    await page.waitForTimeout(300);
    await setLocked(true);
  };
  // The listener and the writing start together, so the answer can't slip by. The phone is
  // unlocked only after the server has accepted the message.
  const send = (text: string) =>
    Promise.all([
      other.waitForResponse((answer) => answer.ok() && /conversations\/Chat\/\d+\?/.test(answer.url())),
      write(other, text),
    ]);
  /** The colleague is told below which message its reader has come to. */
  const isSeen = async (text: string) => {
    const [mark, written] = await Promise.all([
      other
        .getByText(/^Vu par/)
        .last()
        .boundingBox(),
      other.getByText(text, { exact: true }).boundingBox(),
    ]);
    // A larger `y` is lower on the screen. Without a "Vu par" mark the left side is 0, so the
    // message counts as unseen.
    return (mark?.y ?? 0) > (written?.y ?? 0);
  };

  await scrollUpAndLock();
  await send('URGENT : il saigne.');
  const reloaded = page.waitForResponse(/conversations\/Chat\/\d+\?/);
  await setLocked(false);
  // The conversation's id is taken from the reload's address, "Chat/42?" giving "42", because the
  // push below needs it.
  const [, idConversation] = /Chat\/(\d+)/.exec((await reloaded).url()) ?? [];
  await backButton().getByText('+1').waitFor();
  // A receipt sent too early needs time to arrive, otherwise this check would pass simply by being
  // quick.
  await page.waitForTimeout(1000);
  expect(await isSeen('URGENT : il saigne.')).toBe(false);
  await backButton().tap();
  await expectInView(message('URGENT : il saigne.'));
  while (!(await isSeen('URGENT : il saigne.'))) await page.waitForTimeout(100);

  await scrollUpAndLock();
  await send('Le SAMU arrive.');
  await setLocked(false);
  await backButton().getByText('+1').waitFor();
  const data = { type: 'message', idConversation, typeConversation: 'Conversation', sourceConversation: 'Chat' };
  // This time the opened notification has to bring the thread down, without a tap on the button.
  await world.tellPhone(1, 'push', { notification: {}, isOpened: true, data });
  await expectInView(message('Le SAMU arrive.'));
});
