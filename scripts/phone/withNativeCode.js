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

/** What the templates lack. Each piece goes before the first line that `before` matches, or else the build stops. */
const PIECES = [
  {
    name: 'network-client',
    file: withMainApplication,
    before: /loadReactNative\(this\)/,
    // In a file of its own: see `withNetworkClient`.
    code: `
    orvane.setUpNetworkClient()`,
  },
  {
    name: 'no-http-cache',
    file: withAppDelegate,
    before: /let delegate = ReactNativeDelegate\(\)/,
    code: `
    // The system's own cache keeps answers readable on the disk, and the requests with their session.
    URLCache.shared = URLCache(memoryCapacity: 0, diskCapacity: 0, directory: nil)`,
  },
  {
    name: 'followed-link',
    file: withMainActivity,
    before: /super\.onCreate\(/,
    code: `
    // Android opens an ended window again with the link or message that opened it the first time.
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
  // When a link opens an ended window again, no script runs yet to hear of it. It asks for the window's intent later.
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
  // With a listener, Android hands its splash screen over to be faded out. If the window is left meanwhile, Android 12
  // and 13 crash the application (expo 44584) or keep the splash screen for good.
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
// The template signs a release with a key that everybody has.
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
  // Android's own dialogs, such as those for dates, are drawn in this colour.
  { name: 'colorAccent', value: '@color/colorPrimary' },
  // From Android 15 on, lines would break by the letters' outlines. React Native measures a text without them, and its
  // last word could be missing.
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
