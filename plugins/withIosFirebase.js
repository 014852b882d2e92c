const { dirname, join } = require('node:path');

const { withPlugins } = require('expo/config-plugins');

const library = dirname(require.resolve('@react-native-firebase/app/package.json'));
const { withFirebaseAppDelegate, withIosGoogleServicesFile } = require(join(library, 'plugin/build/ios'));

/** Applies only the iOS half of the library's plugin: on Android, expo-notifications talks to Firebase itself. */
module.exports = (config) =>
  withPlugins(config, [
    withFirebaseAppDelegate,
    withIosGoogleServicesFile,
    // Firebase comes as a Swift package, which static libraries can't share.
    ['expo-build-properties', { ios: { useFrameworks: 'dynamic' } }],
  ]);
