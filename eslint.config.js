const expo = require('eslint-config-expo/flat');
const prettier = require('eslint-config-prettier');
const reactNative = require('eslint-plugin-react-native');

// Components of the kit that accept plain text as a child.
const TEXT_COMPONENTS = ['Text', 'SpokenText', 'UnseenText'];

module.exports = [
  { ignores: ['node_modules/', 'dist/', '.expo/', '.region/', '.cache/'] },
  ...expo,
  prettier,
  {
    files: ['**/*.{ts,tsx}'],
    languageOptions: { parserOptions: { projectService: true, tsconfigRootDir: __dirname } },
    rules: {
      '@typescript-eslint/consistent-type-imports': 'error',
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/no-floating-promises': 'error',
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_', varsIgnorePattern: '^_' }],
      'no-empty': 'error',
      'no-eval': 'error',
      'no-new-func': 'error',
      'no-restricted-syntax': [
        'error',
        {
          selector: 'ObjectExpression > SpreadElement > ObjectExpression',
          message: 'Write one property a line: TypeScript finds no unknown field in a spread literal.',
        },
      ],
      'react-hooks/exhaustive-deps': 'error',
      'import/no-named-as-default-member': 'off',
    },
  },
  {
    files: ['app/**/*.{ts,tsx}', 'packages/**/*.{ts,tsx}'],
    plugins: { 'react-native': reactNative },
    rules: {
      'no-console': 'error',
      'react-native/no-raw-text': ['error', { skip: TEXT_COMPONENTS }],
    },
  },
  {
    files: ['*.js', 'plugins/*.js'],
    languageOptions: { globals: { __dirname: 'readonly', jest: 'readonly', module: 'writable', require: 'readonly' } },
  },
  {
    // Only the log service writes to the console.
    files: ['app/platform/log/*.ts'],
    rules: { 'no-console': 'off' },
  },
];
