import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { AppIcons } from '@/components/icons/AssetsManager';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { modalManager } from '@/components/modals/registry';
import type { TModalRequest } from '@/components/modals/types';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { colorWithOpacity } from '@/utils/colors';
import { Group, Specimen, type TArea } from '../specimen';
import { createGalleryStore } from '../store';

const LONG =
  'Every answer of this routine is kept on this phone and goes out as soon as there is a connection.';

const REQUESTS: readonly { label: string; request: TModalRequest }[] = [
  {
    label: 'CONFIRM',
    request: {
      name: EModals.CONFIRM,
      params: { title: 'Do you want to log out?', subtitle: LONG },
    },
  },
  {
    label: 'CONFIRM: one answer, on its way',
    request: {
      name: EModals.CONFIRM,
      params: { title: 'Send the routine?', isLoading: true, showCancelButton: false },
    },
  },
  {
    label: 'CONFIRM_V2',
    request: {
      name: EModals.CONFIRM_V2,
      params: {
        title: 'Delete the photo?',
        subtitle: 'It can’t be brought back.',
        children: <BaseText>Content of the caller</BaseText>,
      },
    },
  },
  {
    label: 'CONFIRM_V3',
    request: {
      name: EModals.CONFIRM_V3,
      params: {
        iconName: AppIcons.LogoSuccess,
        title: 'All done',
        subtitle: 'What next?',
        confirmButton: [{ title: 'Next routine' }, { title: 'Shift notes' }],
      },
    },
  },
  {
    label: 'BASE_MODAL',
    request: { name: EModals.BASE_MODAL, params: { title: 'Saved on this phone', subtitle: LONG } },
  },
  {
    label: 'HANDLE_ERROR',
    request: { name: EModals.HANDLE_ERROR, params: { traceId: '5f1c-0a' } },
  },
  { label: 'OFFLINE', request: { name: EModals.OFFLINE } },
];

/** A modal as it lies over a phone's screen. */
function OnScreen({ request }: { request: TModalRequest }) {
  const [store] = useState(() => {
    const made = createGalleryStore();
    made.dispatch(openModal(request));
    return made;
  });
  const Body = modalManager.getModal(request.name);
  return (
    <Provider store={store}>
      <View style={styles.screen}>{Body && <Body />}</View>
    </Provider>
  );
}

export const modalsArea: TArea = {
  name: 'Modals',
  Content: () => (
    <Group title="Modals">
      {REQUESTS.map(({ label, request }) => (
        <Specimen key={label} wide label={label}>
          <OnScreen request={request} />
        </Specimen>
      ))}
    </Group>
  ),
};

const styles = StyleSheet.create({
  screen: {
    height: 600,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: colorWithOpacity(colors.black, 0.5),
  },
});
