import type { ComponentProps } from 'react';
import { Pressable, type StyleProp, type ViewStyle } from 'react-native';
import { choiceKeys } from '@/platform/choiceKeys';
import { IS_WEB } from '@/platform/facts';
import { TouchArea } from '@/platform/TouchArea';
import { DEFAULT_ACTIVE_OPACITY } from '@/theme/metrics';
import { type TPressHandler, usePress } from './usePress';

type TState = { pressed: boolean };

export type TPressableOpacityProps = Omit<ComponentProps<typeof Pressable>, 'style' | 'onPress'> & {
  onPress?: TPressHandler | null;
  'aria-pressed'?: boolean;
  /** A tap that comes sooner than so many milliseconds after the last one doesn't act. */
  debounceTime?: number;
  /** Names a button that the next screen has at the same place, such as "Next page": pressed on and on, it leads on and on. */
  way?: string;
  /** The opacity while a finger is on it; 1 for none of its own. */
  activeOpacity?: number;
  style?: StyleProp<ViewStyle> | ((state: TState) => StyleProp<ViewStyle>);
};

/**
 * What every pressable of the app is made of. It is a button to assistive technology. A row that
 * holds buttons of its own passes `accessible={false}`, since nobody could reach them in a button.
 */
export function PressableOpacity({
  onPress,
  debounceTime,
  way,
  activeOpacity = DEFAULT_ACTIVE_OPACITY,
  style,
  children,
  accessible,
  role = accessible === false ? undefined : 'button',
  ...rest
}: TPressableOpacityProps) {
  const press = usePress(onPress, debounceTime, way);
  const { hitSlop } = rest;
  const isChosen = rest['aria-pressed'] ?? rest['aria-selected'];
  const isPressedButton = IS_WEB && role === 'button';
  return (
    <Pressable
      role={role}
      accessible={accessible}
      {...(role !== 'button' && choiceKeys)}
      {...rest}
      // Phones know no pressed buttons, browsers no selected ones.
      aria-selected={isPressedButton ? undefined : isChosen}
      {...(isPressedButton && { 'aria-pressed': isChosen })}
      onPress={press}
      style={(state) => [
        typeof style === 'function' ? style(state) : style,
        state.pressed && activeOpacity < 1 && { opacity: activeOpacity },
      ]}
    >
      {(state) => (
        <>
          {hitSlop != null && <TouchArea />}
          {typeof children === 'function' ? children(state) : children}
        </>
      )}
    </Pressable>
  );
}
