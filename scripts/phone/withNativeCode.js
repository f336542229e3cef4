const { CodeGenerator, withAppDelegate, withMainApplication } = require('expo/config-plugins');

/** What the templates lack. Each piece goes before the first line that `before` matches, or else the build stops. */
const PIECES = [
  {
    name: 'no-http-cache',
    file: withMainApplication,
    before: /loadReactNative\(this\)/,
    code: `
    // React Native's own client keeps every answer readable on the disk, after signing out too.
    com.facebook.react.modules.network.OkHttpClientProvider.run {
      setOkHttpClientFactory { createClientBuilder().build() }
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

module.exports = (config) => PIECES.reduce(addPiece, config);
