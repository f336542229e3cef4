// Firebase's kits report by themselves once they are linked, so only the builds that need one link it.
const hasAnalytics = process.env.EXPO_PUBLIC_FIREBASE_ANALYTICS === 'on';
const hasPushOnIos = Boolean(process.env.GOOGLE_SERVICES_FILE_IOS);

const linkedOn = ({ android, ios }) =>
  android && ios ? {} : { platforms: { ...(!android && { android: null }), ...(!ios && { ios: null }) } };

module.exports = {
  dependencies: {
    '@react-native-firebase/analytics': linkedOn({ android: hasAnalytics, ios: hasAnalytics }),
    '@react-native-firebase/app': linkedOn({ android: hasAnalytics, ios: hasAnalytics || hasPushOnIos }),
    // On Android expo-notifications already speaks to Firebase, and two receivers would compete for its messages.
    '@react-native-firebase/messaging': linkedOn({ android: false, ios: hasPushOnIos }),
  },
};
