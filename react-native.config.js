// The second analytics service reports by itself once it is linked, so only the builds that ask for it link it.
const unlinked = { platforms: { android: null, ios: null } };

module.exports = {
  dependencies:
    process.env.EXPO_PUBLIC_FIREBASE_ANALYTICS === 'on'
      ? {}
      : { '@react-native-firebase/app': unlinked, '@react-native-firebase/analytics': unlinked },
};
