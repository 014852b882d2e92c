// The native projects as Expo generates them for two builds. They can't be compiled here.
import { execFile } from 'node:child_process';
import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { promisify } from 'node:util';

import { version } from '../../package.json';

const ROOT = join(__dirname, '../..');
const SOURCES = [
  'app',
  'assets',
  'modules',
  'plugins',
  'scripts',
  'app.config.ts',
  'package.json',
  'react-native.config.js',
  'tsconfig.json',
];

const scratch = mkdtempSync(join(tmpdir(), 'native-'));

/** Generates the projects in a copy, because the command may rewrite package.json. */
async function prebuild(edition: string, environment: string, settings: Record<string, string> = {}) {
  const cwd = join(scratch, edition);
  for (const name of SOURCES) cpSync(join(ROOT, name), join(cwd, name), { recursive: true });
  symlinkSync(join(ROOT, 'node_modules'), join(cwd, 'node_modules'));
  const build = { EXPO_PUBLIC_EDITION: edition, EXPO_PUBLIC_ENVIRONMENT: environment, ...settings };
  const env = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1', ...build };
  const run = async (...words: string[]) =>
    (await promisify(execFile)('npx', ['--no', '--', ...words], { cwd, env })).stdout;

  await run('expo', 'prebuild', '--no-install');
  const read = (path: string) => readFileSync(join(cwd, path), 'latin1');
  const { applicationId } =
    /applicationId '(?<applicationId>[^']+)'/.exec(read('android/app/build.gradle'))?.groups ?? {};
  const project = readdirSync(join(cwd, 'ios')).find((name) => name.endsWith('.xcodeproj')) ?? '';
  const target = `ios/${project.replace('.xcodeproj', '')}`;
  const links = async (platform: string) =>
    run('expo-modules-autolinking', 'react-native-config', '-p', platform, '--json');
  return {
    gradle: read('android/app/build.gradle'),
    properties: read('android/gradle.properties'),
    activity: read(`android/app/src/main/java/${applicationId?.replaceAll('.', '/')}/MainActivity.kt`),
    manifest: read('android/app/src/main/AndroidManifest.xml'),
    strings: read('android/app/src/main/res/values/strings.xml'),
    icon: read('android/app/src/main/res/mipmap-mdpi/ic_launcher.webp'),
    xcode: read(`ios/${project}/project.pbxproj`),
    info: readFileSync(join(cwd, target, 'Info.plist'), 'utf8'),
    delegate: read(`${target}/AppDelegate.swift`),
    entitlements: read(`${target}/${target.slice(4)}.entitlements`),
    hasFirebase: {
      android: (await links('android')).includes('react-native-firebase'),
      ios: (await links('ios')).includes('react-native-firebase'),
    },
  };
}

let vorne: Awaited<ReturnType<typeof prebuild>>;
let kestral: typeof vorne;

beforeAll(async () => {
  const firebase = {
    FIREBASE_IOS_FILE: join(scratch, 'GoogleService-Info.plist'),
    FIREBASE_ANDROID_FILE: join(scratch, 'google-services.json'),
  };
  writeFileSync(firebase.FIREBASE_IOS_FILE, '<?xml version="1.0"?><plist version="1.0"><dict/></plist>');
  writeFileSync(firebase.FIREBASE_ANDROID_FILE, '{}');
  [vorne, kestral] = await Promise.all([
    prebuild('VORNE', 'PROD'),
    prebuild('KESTRAL', 'FORMATION', { ...firebase, IOS_IDENTIFIER: 'fr.exemple.ferrow' }),
  ]);
});

afterAll(() => rmSync(scratch, { recursive: true }));

test('each build has its own name, identifier, icon and links, and opens the same root component', () => {
  const expected = [
    [vorne, 'Kalyra', 'region.esante.kalyra', 'region.esante.kalyra'],
    [kestral, 'FERROW FORMATION', 'region.esante.ferrow.formation', 'fr.exemple.ferrow.formation'],
  ] as const;
  const hosts = expected.map(([project, name, androidIdentifier, iosIdentifier]) => {
    expect(project.strings).toContain(`>${name}<`);
    expect(project.info).toContain(`<string>${name}</string>`);
    expect(project.gradle).toContain(`applicationId '${androidIdentifier}'`);
    expect(project.xcode).toMatch(new RegExp(`PRODUCT_BUNDLE_IDENTIFIER = "?${iosIdentifier}"?;`));
    expect(project.xcode).toContain('TARGETED_DEVICE_FAMILY = "1,2"');
    expect(project.delegate).toContain('withModuleName: "Kalyra"');
    const host = /android:host="([^"]+)"/.exec(project.manifest)?.[1];
    expect(project.entitlements).toContain(`applinks:${host}`);
    return host;
  });
  expect(hosts[0]).not.toBe(hosts[1]);
  expect(vorne.icon).not.toBe(kestral.icon);
});

test.each([
  ['/teleconsultation/42', true],
  ['/region/teleconsultation/visio/42', true],
  ['/region/sante/teleconsultation/42', true],
  ['/region/teleconsultations', false],
])('on Android a link to %s opens the app: %s', (path, isOpened) => {
  // Android ends ".*" at the first character that can follow, and never tries a later one.
  const patterns = [...vorne.manifest.matchAll(/android:pathPattern="([^"]+)"/g)].map(
    ([, pattern]) => new RegExp(`^${pattern.replace(/\.\*(.)/g, '[^$1]*$1')}$`),
  );
  expect(patterns.some((pattern) => pattern.test(path))).toBe(isOpened);
});

test('only the permissions that the app uses are asked for, in French', () => {
  const texts = [...vorne.info.matchAll(/<key>NS(\w+)UsageDescription<\/key>\s*<string>([^<]*)/g)];
  expect(texts.map(([, name]) => name).sort()).toEqual([
    'Camera',
    'Contacts',
    'FaceID',
    'LocationWhenInUse',
    'Microphone',
    'Motion',
    'PhotoLibrary',
    'PhotoLibraryAdd',
  ]);
  for (const [, , text] of texts) expect(text).toMatch(/^Kalyra .*(vous|votre)/);
  for (const name of ['WRITE_CONTACTS', 'SYSTEM_ALERT_WINDOW'])
    expect(vorne.manifest).toContain(`${name}" tools:node="remove"`);
  expect(vorne.manifest).not.toContain('ACCESS_BACKGROUND_LOCATION');
});

test('Android has room for what is kept offline', () => {
  expect(vorne.properties).toMatch(/^AsyncStorage_db_size_in_MB=200$/m);
});

test('each release has a greater number than the one before, for the Android store', () => {
  const number = Number(/versionCode (\d+)/.exec(vorne.gradle)?.[1]);
  const [year, month, day] = version.split('.').map(Number);
  expect(number).toBe(year * 10000 + month * 100 + day);
});

test('an ended Android app forgets the notification or link that first opened it, before it starts again', () => {
  expect(vorne.activity).toMatch(/savedInstanceState != null [^]*setIntent\(.*Intent\(\)\)[^]*super\.onCreate\(null\)/);
  // A link that is tapped while the app starts reaches no listener: it must be found in the activity.
  expect(vorne.activity).toMatch(/onNewIntent\([^)]*\) {[^}]*^ {4}setIntent\(intent\)$/m);
  expect(vorne.activity).toContain('getMainComponentName(): String = "Kalyra"');
});

test('builds of two editions on one machine keep their own settings', async () => {
  const compile = async (edition: string) => {
    const output = join(scratch, `${edition}.js`);
    const file = 'app/platform/build/index.ts';
    const options = ['--platform', 'android', '--dev', 'false', '--entry-file', file, '--bundle-output', output];
    const env = { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1', EXPO_PUBLIC_EDITION: edition };
    await promisify(execFile)('npx', ['--no', '--', 'expo', 'export:embed', ...options], { cwd: ROOT, env });
    return readFileSync(output, 'utf8');
  };
  expect(await compile('MIRVO')).toContain('MIRVO');
  expect(await compile('DANTEL')).toContain('DANTEL');
});

test("Firebase's library is linked on iOS only, and only with its file", () => {
  expect(vorne.hasFirebase).toEqual({ android: false, ios: false });
  expect(vorne.delegate + vorne.gradle).not.toMatch(/Firebase|google-services/);
  expect(kestral.hasFirebase).toEqual({ android: false, ios: true });
  expect(kestral.delegate).toContain('FirebaseApp.configure()');
  expect(kestral.gradle).toContain('com.google.gms.google-services');
});
