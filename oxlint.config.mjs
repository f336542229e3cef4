// The rooms of the house in their order: an import runs only towards the beginning of this list.
const rooms = [
  'platform',
  'core',
  'ui',
  'dashboard/state',
  'dashboard/data',
  'dashboard/common',
  'dashboard/ratings',
  'dashboard/menu',
  'dashboard/calendar',
  'dashboard/meal_details',
  'dashboard/orders',
  'signin',
  'onboarding',
  'dashboard/taste_profile',
  'dashboard/account',
  'dashboard/shell',
  'legacy',
  'app',
];

// How many folders deep a file may lie in its room.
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
  message: "The device's libraries stay in src/platform, where each has a sibling for the browser.",
};
const luxon = { name: 'luxon', message: 'Dates go through @/core/values/dates.' };
const toolkitText = {
  name: 'react-native',
  importNames: ['Text', 'TextInput'],
  message: "Use Text and TextInput of @/ui/Text: they carry the application's text defaults.",
  allowTypeImports: true,
};
const analyticsWithoutUser = {
  name: '@/core/reporting/analytics',
  importNames: ['useTrackAnalytics'],
  message: "The dashboard's own useTrackAnalytics, in dashboard/common, also says whose event it is.",
};

// These work in Node and Chromium and crash on a phone. Anything newer than ES2023 is refused by tsconfig.phone.json.
const missingOnPhones = [
  { property: 'toSorted' },
  ...['DisplayNames', 'ListFormat', 'Locale', 'PluralRules', 'RelativeTimeFormat', 'Segmenter'].map(
    (property) => ({ object: 'Intl', property }),
  ),
].map((builtIn) => ({ ...builtIn, message: "The phones' script engine doesn't have this." }));

/** An override replaces the rule's earlier options, so an exception repeats all that still holds for its file. */
function importRule(room, depth, { mayUseLuxon = false, mayUseLaterRooms = false } = {}) {
  const position = rooms.indexOf(room);
  const laterRooms = {
    regex: `^@/(${rooms.slice(position + 1).join('|')})/`,
    allowTypeImports: true,
    message: 'An import runs only to an earlier room: see docs/architecture.md.',
  };
  const isDashboardView = room.startsWith('dashboard/') && position > rooms.indexOf('dashboard/common');
  const paths = [
    !mayUseLuxon && luxon,
    position > rooms.indexOf('ui') && toolkitText,
    isDashboardView && analyticsWithoutUser,
  ];
  const patterns = [
    { regex: `^(\\./)?(\\.\\./){${depth + 1}}`, message: 'An import that leaves its room begins with @/.' },
    { regex: `^@/${room}/`, message: 'An import inside its room is relative.' },
    { regex: '^@/(.*/)?\\.\\./', message: 'An import that begins with @/ names its room and stays there.' },
    !mayUseLaterRooms && laterRooms,
    room !== 'platform' && deviceLibraries,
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
    ...rooms.flatMap((room) =>
      DEPTHS.map((depth) => ({
        files: [`src/${room}/${'*/'.repeat(depth)}**`],
        rules: importRule(room, depth),
      })),
    ),
    { files: ['src/core/values/dates.ts'], rules: importRule('core', 1, { mayUseLuxon: true }) },
    {
      files: ['src/dashboard/state/testing/store.ts'],
      rules: importRule('dashboard/state', 1, { mayUseLaterRooms: true }),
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
                message: 'The stand-in and the browser tests know the application only from outside.',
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
