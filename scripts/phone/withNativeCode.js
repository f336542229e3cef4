const {
  AndroidConfig,
  CodeGenerator,
  withAndroidStyles,
  withAppBuildGradle,
  withAppDelegate,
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
    code: `
    // React Native's own client keeps every answer readable on the disk, after signing out too.
    com.facebook.react.modules.network.OkHttpClientProvider.run {
      setOkHttpClientFactory {
        createClientBuilder()
          // The first screen's requests leave all at once, not five at a time.
          .dispatcher(okhttp3.Dispatcher().apply { maxRequestsPerHost = 12 })
          // Addresses are tried one after the other, without a limit, and in some offices those of IPv6 lead nowhere.
          .dns(object : okhttp3.Dns {
            override fun lookup(hostname: String) =
              okhttp3.Dns.SYSTEM.lookup(hostname).sortedBy { it is java.net.Inet6Address }
          })
          // When a connection breaks, OkHttp would send an order again that may have arrived. The script looks for it
          // first. Only what nobody can have read is repeated.
          .addNetworkInterceptor { chain ->
            val isPost = chain.request().method == "POST"
            val connection = chain.connection()!!
            // The services end connections that rest. Over HTTP/1.1 OkHttp looks for that only after ten seconds. When
            // such a connection is closed here, the request fails and is repeated on another.
            val hasEnded = isPost && connection.protocol() == okhttp3.Protocol.HTTP_1_1 && connection.socket().run {
              val limit = soTimeout
              soTimeout = 1
              val outcome = runCatching { getInputStream().read() }.exceptionOrNull()
              val isSilent = outcome is java.net.SocketTimeoutException
              if (isSilent) soTimeout = limit else runCatching { close() }
              !isSilent
            }
            try {
              chain.proceed(chain.request())
            } catch (failure: java.io.IOException) {
              val isUnread = hasEnded || "$failure".endsWith("REFUSED_STREAM") ||
                failure is okhttp3.internal.http2.ConnectionShutdownException
              // OkHttp repeats nothing after a ProtocolException.
              throw if (!isPost || isUnread) failure else java.net.ProtocolException("$failure")
            }
          }
          .build()
      }
    }
    // After this limit OkHttp tests the connection before it uses it again. Otherwise all requests after a tunnel would
    // wait for a dead one. The script's own limit of 30 seconds tells OkHttp nothing, so this one must come before it.
    // Regular pings would end slow connections that still deliver. Pictures may take longer.
    com.facebook.react.modules.network.NetworkingModule.setCustomClientBuilder {
      it.readTimeout(28, java.util.concurrent.TimeUnit.SECONDS)
    }`,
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

module.exports = (config) => PIECES.reduce(addPiece, withMemory(withTheme(config)));
