// Which packages stay out of a phone's build. Gradle and Xcode ask, and know no settings but those of .env.
const { existsSync, readFileSync } = require('node:fs');
const { join } = require('node:path');
const { parseEnv } = require('node:util');

const file = join(__dirname, '.env');
const isRead = existsSync(file) && !process.env.EXPO_NO_DOTENV;
const written = isRead ? parseEnv(readFileSync(file, 'utf8')) : {};
const hasPushService = process.env.GOOGLE_SERVICE_INFO_FILE ?? written.GOOGLE_SERVICE_INFO_FILE;

// Android hears from the push service without them.
const pushService = { platforms: { android: null, ...(!hasPushService && { ios: null }) } };

module.exports = {
  dependencies: {
    '@react-native-firebase/app': pushService,
    '@react-native-firebase/messaging': pushService,
  },
};
