import { AppView } from './AppView';
import { appBootstrap } from './bootstrap';
import { createStore } from './createStore';
import { fetchLikelyCode, launch } from './launch';

fetchLikelyCode();
/** The app's one store; it lives as long as the process. */
const app = createStore();
launch(app);
void appBootstrap();

/** The root component. */
export const App = () => <AppView store={app.store} />;
