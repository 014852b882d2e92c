/*
 * Runs the device services inside a real page and checks them from the test process. The servers
 * and the browser are opened once, while a new context and page, loaded from phone 1 with the
 * edition VORNE, are made before each test. Functions given to `page.evaluate` run in the page,
 * reach the services through the global `device` and push what their listeners hear into the
 * global `heard`, which `expectHeard` compares and empties. Events from outside, such as a lost
 * network, go through `tellPhone`. Phone 1 outlives the tests, so a test that cuts its network
 * must restore it.
 */
import type { Browser, BrowserContext, Page } from 'playwright-core';

import type {} from './platform';
import { CLIENT, openServers, type Servers } from './platform/servers';
import { launchBrowser } from './support/browser';
import { SCREEN } from './support/screen';

let servers: Servers;
let browser: Browser;
let context: BrowserContext;
let page: Page;

const origin = (number = 1) => `http://telephone-${number}.localhost:${servers.port}`;

/** Triggers an event on the phone, such as a notification or a lost network. */
async function tellPhone(service: string, given: object): Promise<unknown> {
  const body = JSON.stringify(given);
  const answer = await fetch(`http://127.0.0.1:${servers.port}/telephone-1/${service}`, { method: 'POST', body });
  return answer.json();
}

/** Waits until the page's listeners have heard as many events as expected, then compares them. */
async function expectHeard(expected: unknown[]): Promise<void> {
  // Events arrive some time after their cause, so the count is awaited first. With `[]` the wait
  // ends at once, and the comparison shows just that nothing has been heard so far.
  await page.waitForFunction((count) => heard.length >= count, expected.length);
  // `splice(0)` returns the events and empties the list in one step, so the next call compares
  // later events alone. A surplus event makes the comparison fail.
  expect(await page.evaluate(() => heard.splice(0))).toEqual(expected);
}

beforeAll(async () => {
  browser = await launchBrowser();
  servers = await openServers();
});

afterAll(async () => {
  // The optional calls keep the cleanup from adding an error of its own when `beforeAll` failed
  // before the browser or the servers existed.
  await browser?.close();
  servers?.close();
});

beforeEach(async () => {
  context = await browser.newContext({ viewport: SCREEN });
  page = await context.newPage();
  await page.goto(`${origin()}/installer?edition=VORNE`);
});
afterEach(() => context.close());

test('the start page opens an edition; its button cuts the network and restores it', async () => {
  const start = await context.newPage();
  await start.goto(`http://localhost:${servers.port}/`);
  const phone = start.getByRole('region', { name: 'Téléphone 1', exact: true });

  await page.evaluate(() => device.network.addListener((isConnected) => heard.push(isConnected)));
  await expectHeard([true]);
  await phone.getByRole('button', { name: 'Couper le réseau' }).click();
  await expectHeard([false]);
  await phone.getByRole('button', { name: 'Rétablir le réseau' }).click();
  await expectHeard([true]);

  const opened = context.waitForEvent('page');
  await start.getByRole('article', { name: 'MIRVO' }).getByRole('link').first().click();
  const mirvo = await opened;
  await mirvo.getByText('Voir l’aide').waitFor();
  expect(await mirvo.evaluate(() => globalThis.__KALYRA_BUILD__?.edition)).toBe('MIRVO');
});

test('secrets survive a reload, stand nowhere in the clear, and belong to one edition', async () => {
  const read = () => page.evaluate(() => device.readSecrets());
  await page.evaluate(() => device.keychain.set('codePin', 'secret-4711'));
  await page.evaluate(() => device.keychain.setGenericPassword('kalyrauser', 'secret-0815'));
  // The reload drops what the page held in memory, so the values read next must come from the
  // browser's storage.
  await page.reload();
  expect(await read()).toEqual(['secret-4711', 'secret-0815', true]);
  const kept = await page.evaluate(() => device.readKept());
  expect(kept).toMatchObject({ isKeyReadable: false, count: 2 });
  expect(kept.text).not.toContain('secret');

  // Both editions are loaded from the same origin and so share its storage, yet MIRVO must find
  // nothing. Going back to VORNE shows that its secrets were hidden, not deleted.
  await page.goto(`${origin()}/installer?edition=MIRVO`);
  expect(await read()).toEqual([null, null, false]);
  await page.goto(`${origin()}/installer?edition=VORNE`);
  await page.evaluate(() => device.keychain.clearGenericPassword());
  expect(await read()).toEqual(['secret-4711', null, true]);
});

test('values written together are kept together, or not at all', async () => {
  const values = await page.evaluate(() => device.overfill());
  // `overfill` stores `ancien` and `1`, then tries to replace both in one write that is too large.
  // Had that write gone in value by value, `idTechPs` would be `2` here.
  expect(values).toEqual({ certificat: 'ancien', idTechPs: '1', absent: null });
});

describe('requests to the back ends', () => {
  const install = (password = CLIENT.password, data = servers.client) =>
    page.evaluate((given) => device.install(given), { data, password });
  const call = (path: string) => page.evaluate((given) => device.call(given), path);

  test('presents the certificate that its password opens, on calls and on live connections', async () => {
    expect(await call('/moi')).toBe('Network Error');
    expect(await install('mauvais-code')).toBe('the certificate cannot be opened');
    expect(await call('/moi')).toBe('Network Error');
    expect(await install()).toBeNull();
    expect(await call('/moi')).toBe(CLIENT.name);
    expect(await page.evaluate(() => device.connectLive())).toBe(CLIENT.name);

    expect(await install('', '')).toBe('no certificate or no password');
    expect(await call('/moi')).toBe('Network Error');
  });

  test('sends a request once, even when its answer is cut', async () => {
    await install();
    // A first call that succeeds may leave a connection open for `/cut` to use. A client could
    // take the break for a stale connection and quietly send the request again, which the server's
    // count would show.
    expect(await call('/avant')).toBe(CLIENT.name);
    expect(await call('/cut')).toBe('Network Error');
    expect(servers.requests.get('/cut')).toBe(1);
  });

  test('breaks what is on its way when the network goes', async () => {
    await install();
    // Not awaited here, because the server never answers `/slow`. The pause lets the request get
    // on its way, and the cut comes well before the client's own limit of 5000 ms.
    const answer = call('/slow');
    await page.waitForTimeout(300);
    await tellPhone('network', { isConnected: false });
    expect(await answer).toBe('Network Error');
    await tellPhone('network', { isConnected: true });
    expect(await call('/moi')).toBe(CLIENT.name);
  });

  test('is closed to pages of other phones', async () => {
    await install();
    const before = servers.requests.get('/moi');
    const other = await context.newPage();
    await other.goto(`${origin(2)}/installer?edition=VORNE`);
    // The answers to these requests cannot be read by the page that sends them, so the proof lies
    // elsewhere: in the server's count and in phone 1 still having no sensor.
    await other.evaluate((phone) => device.intrude(phone), origin());
    expect(servers.requests.get('/moi')).toBe(before);
    expect(await page.evaluate(() => device.biometrics.getSensor())).toBeNull();
  });
});

test('a page in a frame keeps its cookies over a redirect, and its messages name its real origin', async () => {
  // The cookie is set by the redirect itself, and the page behind it posts the number it gets
  // back. Had the cookie been lost, the message would be `session undefined`.
  const message = await page.evaluate(() => device.openFrame('/connexion'));
  expect(message).toEqual({ data: 'session 7', isFromServer: true, isFromApp: false });
});

test('messages arrive in front, wait as notifications behind, and open the app once', async () => {
  const listen = () =>
    page.evaluate(() => {
      device.push.onMessage(({ data }) => heard.push(['received', data?.type]));
      device.push.onOpened(({ data }) => heard.push(['opened', data?.type]));
      device.links.addListener(({ url }) => heard.push(url));
    });
  const message = (type: string) => ({ data: { type }, notification: { title: 'Nouveau message' } });
  await listen();
  const token = await page.evaluate(() => device.push.getToken());
  await fetch(token, { method: 'POST', body: JSON.stringify(message('visio')) });
  await expectHeard([['received', 'visio']]);
  // With `isOpened` the message counts as a notification that was tapped, so `onOpened` hears it
  // and `onMessage` does not.
  await tellPhone('push', { ...message('message'), isOpened: true });
  await expectHeard([['opened', 'message']]);

  // Leaving the page removes its listeners, so the notification and the link sent next must wait
  // until the app is loaded again.
  await page.goto('about:blank');
  await tellPhone('push', message('agenda'));
  await tellPhone('link', { url: 'kalyra://teleconsultation/12' });
  const start = await context.newPage();
  await start.goto(`http://localhost:${servers.port}/`);
  await start.getByRole('button', { name: 'Ouvrir la notification « Nouveau message »' }).click();
  await start.getByRole('button', { name: 'Ouvrir la notification' }).waitFor({ state: 'detached' });

  await page.goto(`${origin()}/teleconsultation/7?idParticipant=3`);
  expect(await page.evaluate(() => device.links.getLaunchLink())).toContain('/teleconsultation/7?idParticipant=3');
  const launch = () => page.evaluate(() => device.push.getInitialMessage().then((message) => message?.data?.type));
  // The first call takes the waiting message away and the second finds none, so the app handles
  // the notification that opened it a single time.
  expect([await launch(), await launch()]).toEqual(['agenda', undefined]);
  await listen();
  await expectHeard(['kalyra://teleconsultation/12']);
});

test('only addresses for people are opened, those of the region through the phone', async () => {
  const opened = context.waitForEvent('page');
  await page.evaluate(() => device.links.open(`${globalThis.__KALYRA_BUILD__?.hosts?.public}/aide`));
  expect((await opened).url()).toMatch(/^http:\/\/public\.region\.localhost\.\d+\.telephone-1\.localhost:\d+\/aide$/);
  // If this address were run instead of refused, it would push 1 into `heard`, and the empty list
  // expected below would fail.
  const refused = page.evaluate(() => device.links.open('javascript:heard.push(1)'));
  await expect(refused).rejects.toThrow('cannot be opened');
  await expectHeard([]);
});

test('Escape and the back button of the browser reach the newest listener first, then the navigators', async () => {
  await page.evaluate(() => {
    let isConsumed = false;
    // `push` returns the new length, which is at least 1. So `> 0` is true and `< 0` is false,
    // which lets one expression record the call and tell whether the event is consumed.
    device.backButton.setFallback({ goBack: () => heard.push('navigators') > 0, getState: () => 0 });
    device.backButton.addListener(() => heard.push('older') < 0);
    device.backButton.addListener(() => {
      heard.push('newer');
      // The first press turns false into true and stops at this listener. The second turns it back
      // to false, so the event goes on to the older listener and then to the navigators.
      isConsumed = !isConsumed;
      return isConsumed;
    });
    document.body.append(document.createElement('input'));
  });
  await page.keyboard.press('Escape');
  await expectHeard(['newer']);
  await page.goBack();
  await expectHeard(['newer', 'older', 'navigators']);

  await page.getByRole('textbox').press('Escape');
  // The page sees only the `keyup` of the Escape that closes an open calendar.
  await page.keyboard.up('Escape');
  await expectHeard([]);

  await page.evaluate(() => {
    device.alert('Question', '', undefined, { cancelable: true, onDismiss: () => heard.push('dismissed') });
  });
  await page.goBack();
  await expectHeard(['dismissed']);
  await page.getByRole('alertdialog').waitFor({ state: 'detached' });
});

test('alerts wait for each other, and only a cancelable one closes without an answer', async () => {
  await page.evaluate(() => {
    const onDismiss = () => heard.push('dismissed');
    const buttons = [
      { text: 'Annuler', style: 'cancel' as const, onPress: () => heard.push('Annuler') },
      { text: 'Oui', onPress: () => heard.push('Oui') },
    ];
    device.alert('Réinitialisation du compte', 'Voulez-vous <b>vraiment</b> ?', buttons, { onDismiss });
    device.alert('', 'Seconde question', buttons, { cancelable: true, onDismiss });
    device.alert('Troisième');
  });
  const first = page.getByRole('alertdialog', { name: 'Réinitialisation du compte' });
  await first.getByText('Voulez-vous <b>vraiment</b> ?').waitFor();
  for (const _ of [1, 2, 3]) await page.keyboard.press('Escape');
  await page.mouse.click(5, 5);
  expect(await page.getByRole('alertdialog').count()).toBe(1);
  await first.getByRole('button', { name: 'Oui' }).click();

  await page.getByRole('alertdialog', { name: 'Seconde question' }).waitFor();
  await page.mouse.click(5, 5);
  await page.getByRole('alertdialog', { name: 'Troisième' }).getByRole('button', { name: 'OK' }).click();
  // `dismissed` comes from the second alert, closed by the click outside it. The first has the
  // same `onDismiss` but was answered, so it adds `Oui` and nothing else.
  await expectHeard(['Oui', 'dismissed']);
  expect(await page.getByRole('alertdialog').count()).toBe(0);
});

test('the phone plays a sensor and a store when it is told to', async () => {
  const needUpdate = () =>
    page.evaluate(() => device.storeVersion.needUpdate({ provider: 'playStore', packageName: 'kalyra' }));
  // The outcome is turned into text inside the page, because an error that crosses to the test
  // process would lose fields of its own such as `details`.
  const authenticate = () =>
    page.evaluate(() =>
      device.biometrics.authenticate({ title: 'Authentification', reason: 'Pour entrer' }).then(
        () => 'recognised',
        ({ name, details }) => `${name} ${details}`,
      ),
    );
  expect(await authenticate()).toBe('TouchIDError not_available');
  expect(await needUpdate()).toEqual({ isNeeded: false, storeUrl: '' });

  await tellPhone('biometrics', { sensor: 'FaceID' });
  for (const [answer, outcome] of [
    ['Reconnaître', 'recognised'],
    ['Annuler', 'LAErrorUserCancel user_cancel'],
    ['Ne pas reconnaître', 'LAErrorAuthenticationFailed authentication_failed'],
  ]) {
    const authenticated = authenticate();
    // Without `exact`, `Reconnaître` would also match `Ne pas reconnaître`, since names are
    // otherwise compared by part and without regard to case.
    await page.getByRole('button', { name: answer, exact: true }).click();
    expect(await authenticated).toBe(outcome);
  }
  await tellPhone('biometrics', {});

  const storeUrl = 'https://magasin.example/kalyra';
  // The parts of a version count as numbers, from left to right. As text, `2024.10.1` would sort
  // before `2024.6.24` and no update would be offered; and the high month of `2023.12.30` must not
  // outweigh its older year.
  for (const [version, isNeeded] of [
    ['2024.6.24', false],
    ['2024.10.1', true],
    ['2023.12.30', false],
  ] as const) {
    await tellPhone('publish', { version, storeUrl });
    expect(await needUpdate()).toEqual({ isNeeded, storeUrl });
  }
});
