/*
 * Checks that the ref given to `SheetTextInput` holds a field with `focus` while it is mounted.
 */
import { render, screen } from '@testing-library/react-native';
import { type ComponentRef, createRef } from 'react';
import type { TextInput } from 'react-native';
import { SheetTextInput } from './index';

it('gives its owner the field, who can then put the focus into it', async () => {
  const field = createRef<ComponentRef<typeof TextInput>>();
  await render(<SheetTextInput ref={field} testID="comment" />);
  expect(typeof field.current?.focus).toBe('function');
  // React clears the ref on unmount, and that must reach the owner.
  await screen.unmount();
  expect(field.current).toBeNull();
});
