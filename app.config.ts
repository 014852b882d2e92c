import type { ExpoConfig } from 'expo/config';
import { require as requireTypeScript } from 'tsx/cjs/api';

import { version } from './package.json';
import type * as Identity from './scripts/identity';

// Expo compiles only this file and doesn't know the app's import aliases: other TypeScript files are loaded here.
const { describeBuild } = requireTypeScript('./scripts/identity.ts', __filename) as typeof Identity;

const { name, appName, androidIdentifier, iosIdentifier, scheme, linkHost, color, pictures } = describeBuild();
const FIREBASE_ANDROID_FILE = process.env.FIREBASE_ANDROID_FILE;
const FIREBASE_IOS_FILE = process.env.FIREBASE_IOS_FILE;

/** Permissions that libraries or the native template ask for, and that the app doesn't need. */
const UNNEEDED_PERMISSIONS = ['WRITE_CONTACTS', 'SYSTEM_ALERT_WINDOW', 'RECORD_AUDIO', 'ACTIVITY_RECOGNITION'];

/** Android's store wants a greater number for each release: "2024.6.24" gives 20240624. */
const toVersionCode = (release: string) =>
  Number(release.replace(/\.(\d+)/g, (_, number: string) => number.padStart(2, '0')));

const faceIDPermission = `${appName} reconnaît votre visage pour ouvrir votre messagerie.`;

const config: ExpoConfig = {
  name,
  slug: 'kalyra',
  scheme,
  icon: pictures.icon,
  orientation: 'default',
  userInterfaceStyle: 'light',
  platforms: ['android', 'ios', 'web'],
  android: {
    package: androidIdentifier,
    versionCode: toVersionCode(version),
    adaptiveIcon: { foregroundImage: pictures.sign, backgroundColor: color },
    googleServicesFile: FIREBASE_ANDROID_FILE,
    blockedPermissions: UNNEEDED_PERMISSIONS.map((permission) => `android.permission.${permission}`),
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        category: ['BROWSABLE', 'DEFAULT'],
        // Android ends ".*" at the next slash: each depth of the path needs a pattern of its own.
        data: ['', '/.*', '/.*/.*'].map((folders) => ({
          scheme: 'https',
          host: linkHost,
          pathPattern: `${folders}/teleconsultation/.*`,
        })),
      },
    ],
  },
  ios: {
    bundleIdentifier: iosIdentifier,
    supportsTablet: true,
    googleServicesFile: FIREBASE_IOS_FILE,
    associatedDomains: [`applinks:${linkHost}`],
    infoPlist: {
      CFBundleDevelopmentRegion: 'fr',
      CFBundleLocalizations: ['fr'],
      // The document preview offers to save a picture, and iOS ends an app that doesn't say why.
      NSPhotoLibraryAddUsageDescription: `${appName} enregistre dans vos photos les images que vous choisissez.`,
    },
  },
  web: { bundler: 'metro', output: 'single' },
  experiments: { reactCompiler: true },
  extra: { hasIosFirebase: Boolean(FIREBASE_IOS_FILE) },
  plugins: [
    './plugins/withComponentName',
    './plugins/withFreshIntent',
    './plugins/withStorageLimit',
    ...(FIREBASE_IOS_FILE ? ['./plugins/withIosFirebase'] : []),
    ['expo-splash-screen', { image: pictures.logo, imageWidth: 180, backgroundColor: '#ffffff' }],
    ['expo-notifications', { icon: pictures.badge, color, sounds: ['./assets/visio.wav'] }],
    ['expo-local-authentication', { faceIDPermission }],
    ['expo-secure-store', { faceIDPermission }],
    [
      'expo-contacts',
      { contactsPermission: `${appName} lit dans vos contacts le numéro du confrère que vous invitez.` },
    ],
    [
      'expo-image-picker',
      {
        photosPermission: `${appName} joint les photos que vous choisissez à vos messages et aux dossiers.`,
        cameraPermission: `${appName} joint les photos que vous prenez à vos messages et aux dossiers.`,
        // A web form may ask for a video, and iOS ends an app that records without saying why.
        microphonePermission: `${appName} enregistre le son des vidéos que vous filmez dans un formulaire.`,
      },
    ],
    [
      'expo-location',
      {
        locationWhenInUsePermission: `${appName} indique la distance qui vous sépare de vos patients et de vos confrères.`,
        locationAlwaysAndWhenInUsePermission: false,
        locationAlwaysPermission: false,
        // The App Store wants this text because the location library could read movements.
        motionUsagePermission: `${appName} ne lit pas les mouvements de votre téléphone.`,
      },
    ],
  ],
};

export default config;
