// On Android the library's service would take the messages from expo-notifications; on iOS it can't start without its file.
const firebase = { platforms: { android: null, ...(process.env.FIREBASE_IOS_FILE ? {} : { ios: null }) } };

module.exports = {
  dependencies: { '@react-native-firebase/app': firebase, '@react-native-firebase/messaging': firebase },
};
