// The Android module's own Java class, on this machine's JDK, against the region.
import { type ChildProcessWithoutNullStreams, execFileSync, spawn } from 'node:child_process';
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:https';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { delimiter, join } from 'node:path';
import { createInterface } from 'node:readline';

import { ENVIRONMENTS } from '@/core/config/environments/environments';
import { openAuthority } from '../../demo/region/authority';
import { openTestRegion, type TestRegion } from '../../demo/region/testing/testRegion';

const ROOT = join(__dirname, '../..');
const SOURCE = join(
  ROOT,
  'modules/http-with-certificate/android/src/main/java/kalyra/certificate/CertificateSockets.java',
);
const OKHTTP =
  process.env.OKHTTP_CLASSPATH ?? ['/usr/share/java/okhttp.jar', '/usr/share/java/okio.jar'].join(delimiter);
const WHO = '/api/v2/professionnels/connecte';

let region: TestRegion;
let folder: string;
let java: ChildProcessWithoutNullStreams;
let doctor: Person;
let nurse: Person;

interface Person {
  id: string;
  pair: readonly [data: string, password: string];
}

const waiting: ((outcome: string) => void)[] = [];

const tell = (...words: readonly string[]) =>
  new Promise<string>((resolve) => java.stdin.write(`${waiting.push(resolve) - 1} ${words.join(' ')}\n`));

const install = ({ pair }: Person) => tell('install', ...pair);
const logOut = () => tell('install', '', '');
const askWho = () => tell('get', region.base('KESTRAL', 'securedServices') + WHO);
const answeredAs = ({ id }: Person) => expect.stringMatching(new RegExp(`^200 .*"${id}"`));
const REFUSED = expect.stringMatching(/^failed /);

/** Sends a slow request, and returns while the region still holds back its answer. */
async function askSlowly(): Promise<{ answer: Promise<string> }> {
  region.faults.add({ path: WHO, times: 1, delay: 1500, late: true });
  const take = region.faults.take.bind(region.faults);
  const arrived = new Promise<void>((resolve) => {
    jest.spyOn(region.faults, 'take').mockImplementationOnce((path) => (resolve(), take(path)));
  });
  const answer = askWho();
  await arrived;
  return { answer };
}

function listen(): Promise<string> {
  const { pathname } = new URL(ENVIRONMENTS.KESTRAL.INT().liens.WEBSOCKET_SERVER);
  return tell('listen', `${region.address.hosts.secured}${pathname.replace(/\/$/, '')}/?EIO=4&transport=websocket`);
}

beforeAll(async () => {
  region = await openTestRegion({ conversations: 5, messages: 5 });
  [doctor, nurse] = region.people.all
    .filter(({ edition, password }) => edition === 'KESTRAL' && password)
    .slice(0, 2)
    .map(({ idTechPs }) => ({ id: idTechPs, pair: region.certificateOf(idTechPs) }));

  folder = mkdtempSync(join(tmpdir(), 'certificate-'));
  const trust = join(folder, 'trust.p12');
  execFileSync('javac', ['--release', '8', '-cp', OKHTTP, '-d', folder, SOURCE, join(__dirname, 'Driver.java')], {
    stdio: 'pipe',
  });
  execFileSync('keytool', ['-importcert', '-noprompt', '-keystore', trust, '-storepass', 'region'], {
    input: region.authority.certificate,
    stdio: 'pipe',
  });
  java = spawn('java', [
    `-Djavax.net.ssl.trustStore=${trust}`,
    '-Djavax.net.ssl.trustStorePassword=region',
    ...['-cp', OKHTTP + delimiter + folder, 'Driver'],
  ]);
  createInterface({ input: java.stdout }).on('line', (line) => {
    const [number, ...outcome] = line.split(' ');
    waiting[Number(number)](outcome.join(' '));
  });
});

afterAll(async () => {
  java.kill();
  await region.close();
  rmSync(folder, { recursive: true });
});

test('the region answers the professional whose certificate is installed, and nobody without one', async () => {
  expect(await askWho()).toEqual(REFUSED);
  for (const person of [doctor, nurse, doctor]) {
    expect(await install(person)).toBe('installed');
    expect(await askWho()).toEqual(answeredAs(person));
  }
  expect(await logOut()).toBe('no certificate or no password');
  expect(await askWho()).toEqual(REFUSED);
});

test.each([
  ['a wrong password', () => [nurse.pair[0], 'wrong']],
  ['a damaged archive', () => [nurse.pair[0].slice(0, 400), nurse.pair[1]]],
])('%s is refused, and leaves no certificate installed', async (_name, pair) => {
  await install(doctor);
  expect(await tell('install', ...pair())).toMatch(/^the certificate cannot be opened/);
  expect(await askWho()).toEqual(REFUSED);
});

test('installing the same pair again cuts neither a running request nor the live events', async () => {
  await install(doctor);
  expect(await listen()).toBe('open');
  const { answer } = await askSlowly();
  await install(doctor);
  expect(await answer).toEqual(answeredAs(doctor));
  expect(await tell('socketState')).toBe('open');
});

test('a logout ends the busy connections too, also those from before a reinstallation', async () => {
  await install(doctor);
  expect(await listen()).toBe('open');
  await install(doctor);
  const { answer } = await askSlowly();
  await logOut();
  expect(await answer).toEqual(REFUSED);
  expect(await tell('awaitEnd')).toBe('cut');
  expect(await askWho()).toEqual(REFUSED);
});

test('a server of an unknown authority or under a wrong name is refused', async () => {
  await install(doctor);
  const { serverKey, serverCertificate } = openAuthority(join(folder, 'stranger'));
  const stranger = createServer({ key: serverKey, cert: serverCertificate }, (_request, answer) => answer.end());
  await new Promise<void>((resolve) => stranger.listen(0, '127.0.0.1', resolve));
  const outcome = await tell('get', `https://securise.region.localhost:${(stranger.address() as AddressInfo).port}/`);
  stranger.close();
  expect(outcome).toMatch(/^failed .*SSLHandshakeException/);

  const { port } = new URL(region.address.hosts.secured);
  expect(await tell('get', `https://ailleurs.example:${port}/`)).toMatch(/^failed .*SSLPeerUnverifiedException/);
});

test('a silent server is given up, yet not while the live connection waits for events', async () => {
  for (const limit of (await tell('limits')).split(' ')) expect(Number(limit)).toBeGreaterThan(25_000);
});

test.each([
  ['android', ['kalyra.certificate.HttpWithCertificateModule', 'kalyra.certificate.HttpWithCertificatePackage']],
  ['apple', ['"HttpWithCertificateModule"', '"HttpWithCertificateSubscriber"']],
])('a build for %s links the module', (platform, names) => {
  const linked = execFileSync('npx', ['--no', '--', 'expo-modules-autolinking', 'resolve', '-p', platform, '--json'], {
    cwd: ROOT,
    encoding: 'utf8',
  });
  for (const name of names) expect(linked).toContain(name);
});
