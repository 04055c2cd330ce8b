/*
 * Shows a micro-app's notification in a modal of two steps. The first offers to open the app,
 * which logs the click, closes the modal and then opens it, or to put it off. Putting off sets
 * `isPutOff`, and the same modal then shows WhereToFind, whose button closes it. Both steps draw
 * on the params read from the state, and analytics records the showing and each choice in the
 * first step.
 */
import { useEffect, useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { images } from '@/components/images/images';
import { GeneralModal } from '@/components/modals/frames/GeneralModal';
import { IllustrationModal } from '@/components/modals/frames/IllustrationModal';
import { ModalTitle } from '@/components/modals/frames/ModalTitle';
import { useCloseModal } from '@/components/modals/hooks';
import { selectModalParams } from '@/components/modals/selectors';
import { BaseText } from '@/components/text/BaseText';
import type { TNotificationHistoryItem } from '@/features/Notifications/types';
import { translate } from '@/i18n/translate';
import { navigationRef } from '@/navigation/service';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { ECustomEvents, logClick, logEvent } from '@/utils/analytics';
import { EMappEventLogger } from '../constants';
import { openMicroApp } from '../open';
import type { TMicroApp } from '../types';
import { MicroAppIcon } from './MicroAppIcon';

type TParams = { mapp: TMicroApp; notificationItem: TNotificationHistoryItem };

/**
 * Makes the params of this modal known to the shared interface; it has no effect at run time.
 */
declare module '@/components/modals/types' {
  interface IModalParams {
    MAPP_PRONOUNCED_NOTIFICATION: TParams;
  }
}

/** What a micro-app has to say at once. Who doesn't want it now learns where to find it later. */
export function PronouncedNotification() {
  const { mapp, notificationItem } = useSelector(selectModalParams<TParams>);
  const close = useCloseModal();
  // Lives as long as the modal is mounted, so a notification shown anew starts with the first step
  // again.
  const [isPutOff, setIsPutOff] = useState(false);
  // The empty list makes this one event per mount: moving on to the second step doesn't log it
  // again.
  useEffect(() => {
    // The name is empty when the navigator has no current route; the event is sent all the same.
    const screen = navigationRef.getCurrentRoute()?.name ?? '';
    logEvent(ECustomEvents.MappPronounceNotificationShow, {
      screen_view: screen,
      screen_class: screen,
    });
  }, []);
  // The hooks above must run on every render, so this check can't move up before them.
  if (!mapp || !notificationItem) return null;
  if (isPutOff) return <WhereToFind microApp={mapp} close={close} />;

  // The `Desc` texts take precedence. The fallback applies to null and undefined only, so an empty
  // `titleDesc` would show as an empty title and not as `title`.
  const { titleDesc, title, bodyDesc, message } = notificationItem;
  const { mappId } = mapp;
  return (
    <IllustrationModal
      Illustration={<MicroAppIcon imageUrl={mapp.imageUrl} size={96} />}
      title={titleDesc ?? title}
      subtitle={bodyDesc ?? message}
      Buttons={
        <View style={styles.buttons}>
          <PrimaryButton
            text={translate('mobile.mapp.notification.modal.button.primary')}
            onPress={() => {
              logClick({ where: EMappEventLogger.PRONOUNCED_OPEN, mappId });
              close();
              openMicroApp(mapp);
            }}
          />
          <UnderlinedButton
            text={translate('mobile.mapp.notification.modal.button.dismiss')}
            textColor={colors.gray500}
            onPress={() => {
              logClick({ where: EMappEventLogger.PRONOUNCED_DISMISS, mappId });
              // Doesn't close the modal: the dismissal leads to the hint, and its button closes.
              setIsPutOff(true);
            }}
          />
        </View>
      }
    />
  );
}

/**
 * Gets `close` from the parent, so that both steps end the same modal.
 */
function WhereToFind({ microApp, close }: { microApp: TMicroApp; close: () => void }) {
  const mappName = translate(microApp.nameTranslationKey);
  // Completes the key and gives each text the app's name to insert: `text('title')` reads
  // `mobile.mapp.notification.modal.find.title`.
  const text = (key: string) =>
    translate(`mobile.mapp.notification.modal.find.${key}`, { mappName });
  return (
    <GeneralModal>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content}>
        <BaseText style={fonts.BOLD_16_24}>{mappName}</BaseText>
        <ModalTitle style={styles.title}>{text('title')}</ModalTitle>
        <BaseText style={styles.step}>{text('subtitle1')}</BaseText>
        <View style={styles.list}>
          <Image source={images.findSurveyInMicroapps} style={styles.list} resizeMode="contain" />
          <View style={styles.tile}>
            <MicroAppIcon imageUrl={microApp.imageUrl} size={50} />
          </View>
        </View>
        <BaseText style={styles.step}>{text('subtitle2')}</BaseText>
        <Image
          source={images.findSurveyInNotifications}
          style={styles.notification}
          resizeMode="contain"
        />
      </ScrollView>
      <View style={styles.confirm}>
        <PrimaryButton text={text('button.confirm')} onPress={close} />
      </View>
    </GeneralModal>
  );
}

/**
 * `list` serves both the picture and the box around it, so the offset of `tile` counts from the
 * top of the picture. With a height of 184 and a top of 42 the tile is 142 high, and the icon of
 * 50 centred in it begins at 42 + 46 = 88. Changing one of these numbers moves the icon away from
 * its place in the picture.
 */
const styles = StyleSheet.create({
  buttons: { alignItems: 'center', gap: 15 },
  scroll: { flexGrow: 0, flexShrink: 1, alignSelf: 'stretch' },
  content: { alignItems: 'center', gap: 16 },
  title: { ...fonts.SEMIBOLD_20_24, textAlign: 'center' },
  step: { ...fonts.REGULAR_16_24, alignSelf: 'flex-start' },
  list: { width: '100%', height: 184 },
  // The picture has a place for it.
  tile: {
    ...StyleSheet.absoluteFill,
    top: 42,
    alignItems: 'center',
    justifyContent: 'center',
  },
  notification: { width: '100%', height: 56 },
  confirm: { marginTop: 32, alignSelf: 'stretch' },
});
