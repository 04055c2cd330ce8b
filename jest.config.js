module.exports = {
  preset: 'jest-expo',
  resolver: 'react-native-reanimated/jest/resolver',
  setupFilesAfterEnv: ['<rootDir>/jest.setup.ts'],
  testMatch: ['<rootDir>/src/**/*.test.{ts,tsx}', '<rootDir>/backend/**/*.test.ts'],
  // Nearly everything is transformed, once: many packages ship ES modules only.
  transformIgnorePatterns: [
    '/node_modules/(react|react-dom|lodash|typescript|@babel|axios/dist/node)/',
    '/node_modules/react-native-reanimated/plugin/',
    '/node_modules/@react-native/babel-preset/',
  ],
};
