const { dirname, join } = require('node:path');

const { withPlugins } = require('expo/config-plugins');

const library = dirname(require.resolve('@react-native-firebase/app/package.json'));
const { withFirebaseAppDelegate, withIosGoogleServicesFile } = require(join(library, 'plugin/build/ios'));

/** The iOS half of the library's own plugin: on Android, expo-notifications speaks to Firebase itself. */
module.exports = (config) =>
  withPlugins(config, [
    withFirebaseAppDelegate,
    withIosGoogleServicesFile,
    // Firebase comes as a Swift package, which static pods can't share.
    ['expo-build-properties', { ios: { useFrameworks: 'dynamic' } }],
  ]);
