import { screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';

type TNode = Extract<ReturnType<typeof screen.toJSON>, { type: string }>;
type TChild = TNode | string;

const isHidden = ({ props }: TNode) =>
  props.accessibilityElementsHidden === true ||
  props['aria-hidden'] === true ||
  props.importantForAccessibility === 'no-hide-descendants' ||
  props.activityState === 0 ||
  StyleSheet.flatten(props.style)?.display === 'none';

const textOf = (node: TChild): string =>
  typeof node === 'string' ? node : (node.children ?? []).map(textOf).join('');

function stateOf({ props }: TNode) {
  const { checked, selected, disabled } = props.accessibilityState ?? {};
  const states = {
    checked: checked ?? props['aria-checked'],
    selected: selected ?? props['aria-selected'],
    disabled: disabled ?? props['aria-disabled'],
  };
  const held = Object.entries(states).flatMap(([name, isOn]) => (isOn === true ? [name] : []));
  return held.length > 0 ? [`(${held})`] : [];
}

/** What can be seen: every text, field and control in its order. */
function read(node: TChild): string[] {
  if (typeof node === 'string') return [node];
  if (isHidden(node)) return [];
  const { type, props, children } = node;
  if (type === 'Text') return [textOf(node)];
  if (type === 'TextInput') return [`[${props.value ?? props.defaultValue ?? ''}]`];
  if (type === 'ActivityIndicator' || props.accessibilityState?.busy) return [WAITING];
  return [...(children ?? []).flatMap(read), ...stateOf(node)];
}

/** Stands for a spinner, or for the grey boxes of what is still loading. */
export const WAITING = '…';

/** The layer of the app's notices, as tests know it. */
export const NOTICE = 'Modal';

const findLayer = (node: TChild): TNode | undefined => {
  if (typeof node === 'string') return undefined;
  if (node.props.testID === NOTICE) return node;
  return (node.children ?? []).map(findLayer).findLast(Boolean);
};

/** A notice covers everything else. */
export function lookAtScreen() {
  const root = [screen.toJSON()].flat().flatMap((one) => one ?? []);
  const layer = root.map(findLayer).findLast(Boolean);
  return layer ? read(layer) : root.flatMap(read);
}
