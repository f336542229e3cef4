const { copyFileSync } = require('node:fs');
const path = require('node:path');

const {
  AndroidConfig,
  CodeGenerator,
  withAndroidStyles,
  withAppBuildGradle,
  withAppDelegate,
  withDangerousMod,
  withGradleProperties,
  withMainActivity,
  withMainApplication,
} = require('expo/config-plugins');

/**
 * Code that Expo's templates lack. Each piece is inserted before the first line that matches `before`. The build stops
 * if there is none.
 */
const PIECES = [
  {
    name: 'network-client',
    file: withMainApplication,
    before: /loadReactNative\(this\)/,
    // The function is in a file of its own: see `withNetworkClient`.
    code: `
    orvane.setUpNetworkClient()`,
  },
  {
    name: 'no-http-cache',
    file: withAppDelegate,
    before: /let delegate = ReactNativeDelegate\(\)/,
    code: `
    // The system's cache would store answers on the disk, together with requests that contain the session.
    URLCache.shared = URLCache(memoryCapacity: 0, diskCapacity: 0, directory: nil)`,
  },
  {
    name: 'followed-link',
    file: withMainActivity,
    before: /super\.onCreate\(/,
    code: `
    // When Android opens a closed window again, it repeats the link or message that first opened it.
    val isFromHistory = intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) {
      intent = android.content.Intent(android.content.Intent.ACTION_MAIN)
    }`,
  },
  {
    name: 'link-before-start',
    file: withMainActivity,
    before: /override fun onCreate\(/,
    code: `
  // If a link opens a closed window again, no JavaScript runs yet. It reads the window's intent later, so store the
  // link there.
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }
`,
  },
  {
    name: 'splash-exit',
    file: withMainActivity,
    before: /override fun onCreate\(/,
    code: `
  // With a listener, Android lets the app fade out the splash screen. If the user leaves the app meanwhile, Android 12
  // and 13 crash it (expo 44584) or never remove the splash screen.
  override fun onStart() {
    super.onStart()
    if (Build.VERSION.SDK_INT in Build.VERSION_CODES.S..Build.VERSION_CODES.TIRAMISU) {
      splashScreen.clearOnExitAnimationListener()
    }
  }
`,
  },
  {
    name: 'release-key',
    file: withAppBuildGradle,
    before: /^dependencies \{/,
    code: `
// The template signs releases with a key that is public.
if (System.getenv('ANDROID_KEYSTORE')) {
    android.signingConfigs {
        release {
            storeFile rootDir.toPath().resolveSibling(System.getenv('ANDROID_KEYSTORE')).toFile()
            storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
            keyAlias System.getenv('ANDROID_KEY_ALIAS')
            keyPassword System.getenv('ANDROID_KEY_PASSWORD')
        }
    }
    android.buildTypes.release.signingConfig = android.signingConfigs.release
}
`,
  },
];

const addPiece = (config, { before, code, file, name }) =>
  file(config, (project) => {
    const { contents } = CodeGenerator.mergeContents({
      anchor: before,
      comment: '//',
      newSrc: code.slice(1),
      offset: 0,
      src: project.modResults.contents,
      tag: name,
    });
    project.modResults.contents = contents;
    return project;
  });

const withNetworkClient = (config) =>
  withDangerousMod(config, [
    'android',
    (project) => {
      const sources = path.join(project.modRequest.platformProjectRoot, 'app/src/main/java');
      copyFileSync(path.join(__dirname, 'NetworkClient.kt'), path.join(sources, 'NetworkClient.kt'));
      return project;
    },
  ]);

const THEME = [
  // Android's own dialogs, such as the date picker, use this colour.
  { name: 'colorAccent', value: '@color/colorPrimary' },
  // From Android 15 on, lines break by the outlines of letters. React Native measures texts without them, so the last
  // word could be missing.
  { name: 'android:useBoundsForWidth', value: 'false', targetApi: '35' },
];

const withTheme = (config) =>
  withAndroidStyles(config, (project) => {
    const parent = AndroidConfig.Styles.getAppThemeGroup();
    for (const item of THEME) {
      project.modResults = AndroidConfig.Styles.assignStylesValue(project.modResults, {
        add: true,
        parent,
        ...item,
      });
    }
    return project;
  });

/** A release build checks the code of all libraries, which needs more than the 512 MB of metaspace in the template. */
const withMemory = (config) =>
  withGradleProperties(config, (project) => {
    project.modResults = AndroidConfig.BuildProperties.updateAndroidBuildProperty(
      project.modResults,
      'org.gradle.jvmargs',
      '-Xmx4096m -XX:MaxMetaspaceSize=1024m',
    );
    return project;
  });

module.exports = (config) => PIECES.reduce(addPiece, withNetworkClient(withMemory(withTheme(config))));
