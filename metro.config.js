const { readdirSync } = require('node:fs');
const { join } = require('node:path');

const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// These settings are written into the compiled files: without them in its key, the cache would give one edition the
// servers of another.
config.cacheVersion = JSON.stringify(
  Object.entries(process.env)
    .filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
    .sort(),
);

// The files of the home screen. They are evaluated together while the user types his code. Otherwise each one would be
// evaluated on first use, while he waits for the inbox.
const HOME = [
  ...['app/messagerie/inbox', 'app/messagerie/home', 'app/ui/list'],
  ...[
    '@shopify/flash-list/dist',
    '@react-navigation/drawer/lib/module',
    '@react-navigation/bottom-tabs/lib/module',
  ].map((name) => `node_modules/${name}`),
];
const homeFiles = HOME.flatMap((folder) =>
  readdirSync(join(__dirname, folder), { recursive: true }).map((file) => [join(__dirname, folder, file), true]),
);

// Screens are imported plainly in the route table, but each is evaluated only when its route first opens.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: { blockList: Object.fromEntries(homeFiles) } },
});

// In a browser, lists keep their measures while another screen covers them.
const LIST_MEASURES = require.resolve('./app/ui/list/measureLayout.web.ts');
config.resolver.resolveRequest = (context, name, platform) =>
  platform === 'web' && name.endsWith('/utils/measureLayout') && context.originModulePath.includes('flash-list')
    ? { type: 'sourceFile', filePath: LIST_MEASURES }
    : context.resolveRequest(context, name, platform);

module.exports = config;
