import { registerRootComponent } from 'expo';

// Chosen while bundling, so that a build holds either the app, the gallery of its components, or what
// the benches hold it against.
if (process.env.EXPO_PUBLIC_BENCH === 'bare') {
  registerRootComponent(require('./bench/BareApp').BareApp);
} else if (process.env.EXPO_PUBLIC_BENCH === 'lists') {
  registerRootComponent(require('./bench/least/Lists').Lists);
} else if (process.env.EXPO_PUBLIC_BENCH === 'start') {
  registerRootComponent(require('./bench/least/Start').Start);
} else if (process.env.EXPO_PUBLIC_STORY_BOOK === 'true') {
  registerRootComponent(require('@/gallery/Gallery').Gallery);
} else {
  registerRootComponent(require('@/app/App').App);
}
