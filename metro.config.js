const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);

// A route names its screen with a plain import; the import is evaluated when the route first opens.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
});

module.exports = config;
