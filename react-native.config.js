// Firebase's messaging library is left out where it does harm: on Android its service would take the messages from
// expo-notifications; on iOS it can't start without the Firebase file.
const firebase = { platforms: { android: null, ...(process.env.FIREBASE_IOS_FILE ? {} : { ios: null }) } };

module.exports = {
  dependencies: { '@react-native-firebase/app': firebase, '@react-native-firebase/messaging': firebase },
};
