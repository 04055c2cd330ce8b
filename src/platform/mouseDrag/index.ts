import type { ScrollView } from 'react-native';

type TView = React.ComponentRef<typeof ScrollView>;

/** Lets a mouse pull a scroll view along, until the function that is given back runs. A finger does so anyway. */
export const dragWithMouse = (_view: TView) => () => {};
