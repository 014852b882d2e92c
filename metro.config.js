const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// A route names its screen with a plain import; the import is evaluated when the route first opens.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
});

// In a browser, lists keep their measures while their screen is covered.
const LIST_MEASURES = require.resolve('./app/ui/list/measureLayout.web.ts');
config.resolver.resolveRequest = (context, name, platform) =>
  platform === 'web' && name.endsWith('/utils/measureLayout') && context.originModulePath.includes('flash-list')
    ? { type: 'sourceFile', filePath: LIST_MEASURES }
    : context.resolveRequest(context, name, platform);

module.exports = config;
