// Firebase's libraries send data by themselves once they are linked. So link each one only in builds that need it.
const hasAnalytics = process.env.EXPO_PUBLIC_FIREBASE_ANALYTICS === 'on';
const hasPushOnIos = Boolean(process.env.GOOGLE_SERVICES_FILE_IOS);

const linkedOn = ({ android, ios }) =>
  android && ios ? {} : { platforms: { ...(!android && { android: null }), ...(!ios && { ios: null }) } };

module.exports = {
  dependencies: {
    '@react-native-firebase/analytics': linkedOn({ android: hasAnalytics, ios: hasAnalytics }),
    '@react-native-firebase/app': linkedOn({ android: hasAnalytics, ios: hasAnalytics || hasPushOnIos }),
    // On Android, expo-notifications already gets Firebase's messages, and a second receiver would take some of them.
    '@react-native-firebase/messaging': linkedOn({ android: false, ios: hasPushOnIos }),
  },
};
