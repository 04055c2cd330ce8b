const { readdirSync } = require('node:fs');
const { join } = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

// Marks the script, so that the crash service finds its source map.
const config = process.env.SENTRY_PROJECT
  ? require('@sentry/react-native/metro').getSentryExpoConfig(__dirname, { getDefaultConfig })
  : getDefaultConfig(__dirname);

// What reads codes in a browser.
config.resolver.assetExts.push('wasm');

// An import stands for the value itself: nothing here depends on a circle of modules.
process.env.EXPO_UNSTABLE_LIVE_BINDINGS = '0';

// A module runs when it is first used. Of these packages nearly every start uses all, thousands of
// times: looking each module up again whenever it is used would cost more than it saves.
const runAtOnce = [
  '@babel/runtime',
  '@react-navigation/core',
  '@react-navigation/native',
  '@react-navigation/routers',
  '@react-navigation/stack',
  '@redux-saga',
  '@reduxjs/toolkit',
  'css-in-js-utils',
  'inline-style-prefixer',
  'react',
  'react-native-safe-area-context',
  'react-native-tab-view',
  'react-native-web/dist/exports/StyleSheet',
  'react-native-web/dist/exports/Text',
  'react-native-web/dist/exports/View',
  'react-native-web/dist/exports/createElement',
  'react-native-web/dist/modules',
  'react-redux',
  'redux-persist',
  'typed-redux-saga',
  'use-latest-callback',
].flatMap((name) => {
  const folder = join(__dirname, 'node_modules', name);
  return readdirSync(folder, { recursive: true }).map((file) => [join(folder, file), true]);
});
config.transformer.getTransformOptions = async () => ({
  transform: {
    experimentalImportSupport: true,
    inlineRequires: { blockList: Object.fromEntries(runAtOnce) },
  },
});
module.exports = config;
