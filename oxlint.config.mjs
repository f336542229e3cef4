// The layers of src, from the lowest to the highest: see docs/architecture.md.
const layers = [
  'platform',
  'core',
  'ui',
  'dashboard/state',
  'dashboard/data',
  'signin',
  'onboarding',
  'dashboard/common',
  'dashboard/ratings',
  'dashboard/menu',
  'dashboard/calendar',
  'dashboard/meal_details',
  'dashboard/orders',
  'dashboard/taste_profile',
  'dashboard/account',
  'dashboard/shell',
  'legacy',
  'app',
];

// How many folders a file can be below its layer.
const DEPTHS = [0, 1, 2, 3];

const deviceLibraries = {
  regex: `^(${[
    '@preeternal/react-native-cookie-manager',
    '@react-native-async-storage',
    '@react-native-community/datetimepicker',
    '@react-native-firebase',
    '@react-native-google-signin',
    '@sentry',
    '@stripe',
    'expo-application',
    'expo-crypto',
    'expo-haptics',
    'expo-notifications',
    'expo-secure-store',
    'mixpanel-react-native',
    'react-native-webview',
  ].join('|')})(/|$)`,
  message:
    'Only src/platform imports libraries for device features, and has a file for the browser beside each.',
};
const luxon = { name: 'luxon', message: 'Use @/core/values/dates.' };
const toolkitText = {
  name: 'react-native',
  importNames: ['Text', 'TextInput'],
  message: "Use Text and TextInput from @/ui/Text, which have the app's text settings.",
  allowTypeImports: true,
};
const analyticsWithoutUser = {
  name: '@/core/reporting/analytics',
  importNames: ['useTrackAnalytics'],
  message: "Use the dashboard's own useTrackAnalytics in dashboard/common, which adds the user's data.",
};

// These work in Node and Chromium and crash on a phone. Anything newer than ES2023 is refused by tsconfig.phone.json.
const missingOnPhones = [
  { property: 'toSorted' },
  ...['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter'].map(
    (property) => ({ object: 'Intl', property }),
  ),
].map((builtIn) => ({ ...builtIn, message: "The JavaScript engine of phones doesn't have this." }));

/** The import rule for one layer, with all its options: an override replaces those of earlier ones. */
function importRule(layer, depth, { mayUseLuxon = false, mayUseHigherLayers = false } = {}) {
  const position = layers.indexOf(layer);
  const higherLayers = {
    regex: `^@/(${layers.slice(position + 1).join('|')})/`,
    allowTypeImports: true,
    message: 'A layer may import only from lower ones: see docs/architecture.md.',
  };
  const isDashboardView = layer.startsWith('dashboard/') && position > layers.indexOf('dashboard/common');
  const paths = [
    !mayUseLuxon && luxon,
    position > layers.indexOf('ui') && toolkitText,
    isDashboardView && analyticsWithoutUser,
  ];
  const patterns = [
    { regex: `^(\\./)?(\\.\\./){${depth + 1}}`, message: 'An import from another layer begins with @/.' },
    { regex: `^@/${layer}/`, message: 'An import from the same layer is relative.' },
    { regex: '^@/(.*/)?\\.\\./', message: 'An import that begins with @/ has no ../ in it.' },
    !mayUseHigherLayers && higherLayers,
    layer !== 'platform' && deviceLibraries,
  ];
  return {
    'no-restricted-imports': ['error', { paths: paths.filter(Boolean), patterns: patterns.filter(Boolean) }],
  };
}

export default {
  options: { denyWarnings: true, typeAware: true },
  plugins: ['react', 'typescript', 'unicorn', 'oxc', 'import', 'jsx-a11y'],
  rules: {
    'react/rules-of-hooks': 'error',
    'react/exhaustive-deps': 'error',
    'typescript/no-floating-promises': 'error',
    'typescript/no-explicit-any': 'error',
    'typescript/no-unsafe-member-access': 'error',
    'import/no-cycle': 'error',
  },
  overrides: [
    {
      files: ['index.ts', 'src/**'],
      rules: {
        'no-restricted-properties': ['error', ...missingOnPhones],
        'typescript/no-non-null-assertion': 'error',
      },
    },
    ...layers.flatMap((layer) =>
      DEPTHS.map((depth) => ({
        files: [`src/${layer}/${'*/'.repeat(depth)}**`],
        rules: importRule(layer, depth),
      })),
    ),
    { files: ['src/core/values/dates.ts'], rules: importRule('core', 1, { mayUseLuxon: true }) },
    {
      files: ['src/dashboard/state/testing/store.ts'],
      rules: importRule('dashboard/state', 1, { mayUseHigherLayers: true }),
    },
    {
      files: ['backend/**', 'e2e/**'],
      rules: {
        'no-restricted-imports': [
          'error',
          {
            patterns: [
              {
                regex: '^@/|/src/',
                message: 'The local backend and the browser tests must not import code of the app.',
              },
            ],
          },
        ],
      },
    },
    {
      files: ['**/*.test.ts', '**/*.test.tsx', '*.js', '*.mjs'],
      rules: {
        'no-restricted-properties': 'off',
        'typescript/no-non-null-assertion': 'off',
        'typescript/no-unsafe-member-access': 'off',
      },
    },
  ],
  ignorePatterns: ['dist', 'scratch', 'node_modules', 'android', 'ios'],
};
