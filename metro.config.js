const { getDefaultConfig } = require('expo/metro-config');

// Marks the script, so that the crash service finds its source map.
const config = process.env.SENTRY_PROJECT
  ? require('@sentry/react-native/metro').getSentryExpoConfig(__dirname, { getDefaultConfig })
  : getDefaultConfig(__dirname);
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: true, inlineRequires: true },
});
module.exports = config;
