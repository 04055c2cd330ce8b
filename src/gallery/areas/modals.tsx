/*
 * Shows the app's modals on one gallery page, already open in boxes instead of over the page. An
 * entry of REQUESTS is dispatched into a store made for it alone, and the component that
 * `modalManager` holds for its name is rendered under that store, so its parameters travel through
 * the state and not through props. LogoModal and IllustrationModal take their content as props and
 * need no such store. The photo preview and the feature guide wait for a press of their buttons.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import {
  FeatureGuideProvider,
  useGuidedTour,
} from '@/components/featureGuide/FeatureGuideProvider';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { IllustrationModal } from '@/components/modals/frames/IllustrationModal';
import { LogoModal } from '@/components/modals/frames/LogoModal';
import { modalManager } from '@/components/modals/registry';
import type { TModalRequest } from '@/components/modals/types';
import { ImagePreviewModal } from '@/components/photos/ImagePreviewModal';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { colorWithOpacity } from '@/utils/colors';
import { PHOTO } from '../photo';
import { Group, Specimen, type TArea } from '../specimen';
import { createGalleryStore } from '../store';

/**
 * Read by CONFIRM, BASE_MODAL, DESCRIPTION_DETAILS and LogoModal, so a change of its length alters
 * the layout of four specimens.
 */
const LONG =
  'Every answer of this routine is kept on this phone and goes out as soon as there is a connection.';

const nothing = () => {};

/**
 * `label` doubles as the React key and has to be unique, which is why the second CONFIRM has a
 * longer one. Some parameters are elements or functions (`children`, `renderComponent`,
 * `onSelectedDate`); they end up in the store, which works because the gallery's store runs
 * without middleware that would check for serializable values.
 */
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
  {
    label: 'FULLSCREEN',
    request: {
      name: EModals.FULLSCREEN,
      params: { renderComponent: () => <BaseText>Content of the caller</BaseText> },
    },
  },
  {
    label: 'SELECT_DATE',
    request: {
      name: EModals.SELECT_DATE,
      params: { selectedDate: '2026-03-12', onSelectedDate: nothing },
    },
  },
  {
    label: 'DESCRIPTION_DETAILS',
    request: {
      name: EModals.DESCRIPTION_DETAILS,
      params: { title: 'Walk-in cooler', detailsText: LONG, showBackButton: true },
    },
  },
  {
    label: 'IMAGE_PREVIEW',
    request: {
      name: EModals.IMAGE_PREVIEW,
      params: { imageUrl: PHOTO, backButtonText: 'Routine' },
    },
  },
];

/** A modal as it lies over a phone's screen. */
function OnScreen({ request }: { request: TModalRequest }) {
  // The initializer runs at mount and not on later renders, so the modal's state survives them. It
  // also means that a changed `request` prop would not reach the store; the entries of REQUESTS
  // are constant and keyed by label, so that doesn't arise.
  const [store] = useState(() => {
    const made = createGalleryStore();
    // Dispatched before the first render of `Body`, which can therefore read its parameters at
    // once. In an effect, the first render would meet a store with no modal opened.
    made.dispatch(openModal(request));
    return made;
  });
  // `Body` gets no props: what it shows has to come from the store above it. For a name without a
  // registered component the box stays empty instead of throwing.
  const Body = modalManager.getModal(request.name);
  return (
    <Provider store={store}>
      <View style={styles.screen}>{Body && <Body />}</View>
    </Provider>
  );
}

/** What covers the whole window opens at a press. */
function Overlays() {
  // -1 is no index of a photo and stands for "closed": a press sets 0, the first of the two
  // images, and closing sets -1 again. The second image's url, 'missing', leads to no photo.
  const [shownPhoto, setShownPhoto] = useState(-1);
  return (
    <Group title="Over the whole screen">
      <PrimaryButton text="ImagePreviewModal" onPress={() => setShownPhoto(0)} />
      <ImagePreviewModal
        initialIndex={shownPhoto}
        imageUrls={[{ url: PHOTO }, { url: 'missing' }]}
        onRequestClose={() => setShownPhoto(-1)}
      />
      <FeatureGuideProvider>
        <GuidedButton />
      </FeatureGuideProvider>
    </Group>
  );
}

/**
 * A component of its own because the hook has to be called below FeatureGuideProvider; called in
 * Overlays, it would run above the provider.
 */
function GuidedButton() {
  const { registerStep, start } = useGuidedTour();
  // Whatever `registerStep` returns becomes the effect's cleanup, run at unmount or before
  // registering again when `registerStep` changes.
  useEffect(
    () =>
      registerStep({
        name: 'more',
        order: 1,
        text: 'Here are the details of this visit.',
        isVisible: true,
        // A fixed rectangle, from 100 to 140 on both axes, so it doesn't follow the place of the
        // button.
        measure: async () => ({ x: 100, y: 100, width: 40, height: 40 }),
      }),
    [registerStep],
  );
  return <PrimaryButton text="FeatureGuide" onPress={() => void start()} />;
}

export const modalsArea: TArea = {
  name: 'Modals',
  Content: () => (
    <>
      <Group title="Modals">
        {REQUESTS.map(({ label, request }) => (
          <Specimen key={label} wide label={label}>
            <OnScreen request={request} />
          </Specimen>
        ))}
        <Specimen wide label="LogoModal, with its own button">
          <View style={styles.screen}>
            <LogoModal
              iconName={AppIcons.ClearBorderedLogo}
              title="No shift today"
              subtitle={LONG}
            />
          </View>
        </Specimen>
        <Specimen wide label="IllustrationModal">
          <View style={styles.screen}>
            <IllustrationModal
              Illustration={<SvgIcon name={AppIcons.ShiftNoteModal} width={168} height={168} />}
              title="You Have Notes From Previous Shift"
              subtitle="Read them before you begin."
              Buttons={<PrimaryButton text="Read" />}
              onCancel={nothing}
            />
          </View>
        </Specimen>
      </Group>
      <Overlays />
    </>
  ),
};

/**
 * A Specimen sets no height, so the box brings its own 600 for the modal to be centred in. What is
 * larger is clipped, and the half-transparent black plays the backdrop.
 */
const styles = StyleSheet.create({
  screen: {
    height: 600,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: colorWithOpacity(colors.black, 0.5),
  },
});
