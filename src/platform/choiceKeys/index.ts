import type { ComponentProps } from 'react';
import type { Pressable } from 'react-native';

type TProps = Pick<ComponentProps<typeof Pressable>, 'onKeyDown'>;

/** For a pressable that is no button. Phones press what has the focus, and lead to it, by themselves. */
export const choiceKeys: TProps = {};
