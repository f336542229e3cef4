// The rooms of the house in their order: an import runs only towards the beginning of this list.
const rooms = [
  'src/platform',
  'src/core',
  'src/ui',
  'src/dashboard/state',
  'src/dashboard/data',
  'src/dashboard/common',
  'src/dashboard/ratings',
  'src/dashboard/menu',
  'src/dashboard/calendar',
  'src/dashboard/meal_details',
  'src/dashboard/orders',
  'src/signin',
  'src/onboarding',
  'src/dashboard/taste_profile',
  'src/dashboard/account',
  'src/dashboard/shell',
  'src/legacy',
  'src/app',
];

const luxon = { name: 'luxon', message: 'Dates go through src/core/dates.' };
const toolkitText = {
  name: 'react-native',
  importNames: ['Text', 'TextInput'],
  message: "Use Text and TextInput of src/ui/Text: they carry the application's text defaults.",
  allowTypeImports: true,
};

function importsOf(room, index) {
  const later = rooms.slice(index + 1).map((name) => name.split('/').at(-1));
  const isBelowTheDashboard = index < rooms.indexOf('src/dashboard/state');
  const closed = [...later, 'backend', ...(isBelowTheDashboard ? ['dashboard'] : [])];
  return {
    files: [`${room}/**`],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          paths: index < rooms.indexOf('src/ui') + 1 ? [luxon] : [luxon, toolkitText],
          patterns: [
            {
              regex: `/(${closed.join('|')})/`,
              allowTypeImports: true,
              message: 'An import runs only to the rooms on the left: see the README.',
            },
          ],
        },
      ],
    },
  };
}

export default {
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
    ...rooms.map(importsOf),
    { files: ['src/core/dates.ts'], rules: { 'no-restricted-imports': 'off' } },
    {
      files: ['backend/**', 'e2e/**'],
      rules: {
        'no-restricted-imports': [
          'error',
          {
            patterns: [
              {
                regex: '/src/',
                message: 'The stand-in and the browser tests know the application only from outside.',
              },
            ],
          },
        ],
      },
    },
    {
      files: ['**/*.test.ts', '**/*.test.tsx', '*.js', '*.mjs'],
      rules: { 'typescript/no-unsafe-member-access': 'off' },
    },
  ],
  ignorePatterns: ['dist', 'scratch', 'node_modules', 'android', 'ios'],
};
