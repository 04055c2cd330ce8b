// Unit tests see the build settings' defaults, whatever the shell says.
for (const name of Object.keys(process.env)) {
  if (name.startsWith('EXPO_PUBLIC_')) delete process.env[name];
}

const preset = require('jest-expo/jest-preset');

const SCRIPTS = '\\.[jt]sx?$';
const [transformer, options] = preset.transform[SCRIPTS];

module.exports = {
  preset: 'jest-expo',
  // What the app loads when it is first shown, a test requires.
  transform: {
    ...preset.transform,
    [SCRIPTS]: [transformer, { ...options, plugins: ['@babel/plugin-transform-dynamic-import'] }],
  },
  resolver: 'react-native-reanimated/jest/resolver',
  setupFilesAfterEnv: ['<rootDir>/jest.setup.ts'],
  // Jest takes the icons' CommonJS form as it is; their ES modules it would have to transform.
  moduleNameMapper: {
    '^lucide-react-native/icons/(.*)$':
      '<rootDir>/node_modules/lucide-react-native/dist/cjs/icons/$1.js',
  },
  // A busy machine is slow, and a hanging test is told all the same.
  testTimeout: 180_000,
  testMatch: ['<rootDir>/{src,play}/**/*.test.{ts,tsx}', '<rootDir>/backend/**/*.test.ts'],
  // Nearly everything is transformed, once: many packages ship ES modules only.
  transformIgnorePatterns: [
    '/node_modules/(react|react-dom|lodash|typescript|@babel|axios/dist/node)/',
    '/node_modules/react-native-reanimated/plugin/',
    '/node_modules/@react-native/babel-preset/',
  ],
};
