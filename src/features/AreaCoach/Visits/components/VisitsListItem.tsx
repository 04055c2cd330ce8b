/*
 * Shows one visit that opens on a press and, if it is removable, can be deleted by a swipe or with
 * a button. Both ways of deleting run the same handler from useDeletion, which refuses offline and
 * otherwise asks in a modal; only a confirmation reaches the caller's onDelete. The close function
 * from useSwipedRow links the two halves, so that a refused or cancelled deletion also puts the
 * swiped row back.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { IconButton } from '@/components/buttons/IconButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import { translate } from '@/i18n/translate';
import { selectIsNetworkConnected } from '@/network/connectivity/selectors';
import { colors } from '@/theme/colors';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { SwipeToAction } from '../../components/SwipeToAction';
import { useSwipedRow } from '../../components/swipedRows';
import { useOpenVisit, useRefusal } from '../hooks';
import { getSubTitleForVisit } from '../places';
import type { TVisit } from '../types';
import { VisitItem } from './VisitItem';

type TProps = {
  visit: TVisit;
  /**
   * Called only after the user has confirmed.
   */
  onDelete: (visit: TVisit) => void;
  /** The row is about to open; what it gives closes it again. */
  onOpen: (close: () => void) => void;
  testID: string;
};

/** A restaurant can have several open visits. */
const nameOf = (visit: TVisit) =>
  [visit.visitType, getSubTitleForVisit({ ...visit, corvelNumber: visit.storeCorvelNumber })]
    .filter(Boolean)
    .join(', ');

/** Asks before a visit is deleted, or says why it can't be. */
function useDeletion({ visit, onDelete }: TProps, close: () => void) {
  const dispatch = useDispatch();
  const refuse = useRefusal();
  const isOnline = useSelector(selectIsNetworkConnected);
  return () => {
    // Checked when deleting is tried, so the button and the swipe stay available offline and lead
    // to an explanation.
    if (!isOnline) {
      refuse(translate('mobile.coach.visit.item.delete.offline'), close);
      return;
    }
    // The row isn't closed here, so it keeps its position while the question is asked. Cancelling
    // closes it.
    dispatch(
      openModal({
        name: EModals.CONFIRM_V2,
        params: {
          title: nameOf(visit),
          subtitle: translate('mobile.coach.visit.item.delete.subtitleVisit'),
          confirmButtonText: translate('mobile.coach.visit.item.delete.confirmButton'),
          cancelButtonText: translate('mobile.coach.visit.item.delete.backButton'),
          onConfirm: (closeModal) => {
            // The result isn't waited for: the modal closes right after the deletion has been
            // handed to the caller.
            onDelete(visit);
            closeModal();
          },
          onCancel: close,
        },
      }),
    );
  };
}

/** A visit to open. One that can be deleted is, by a swipe or with the button beside its name. */
export const VisitsListItem = memo(function VisitsListItem(props: TProps) {
  // The memo compares props one by one, so onDelete and onOpen must keep their identity between
  // renders for unchanged rows to be skipped.
  const { visit, onOpen, testID } = props;
  const { close, swipeProps, unlessSwiping } = useSwipedRow(onOpen);
  const open = useOpenVisit();
  const remove = useDeletion(props, close);

  // The press is wrapped so that the touch that swipes a row doesn't open the visit as well.
  const content = (
    <VisitItem visit={visit} onPress={unlessSwiping(() => open(visit))} testID={testID} />
  );
  // Has to come after all the hooks, as a visit may become removable or stop being so, and React
  // needs the same hooks in each render.
  if (!visit.isRemovable) return content;
  return (
    <SwipeToAction {...swipeProps} subject={nameOf(visit)} onDelete={remove}>
      {content}
      <View style={styles.corner}>
        <IconButton
          accessibilityLabel={`${translate('mobile.common.remove')}: ${nameOf(visit)}`}
          iconName={AppIcons.TrashBin}
          iconColor={colors.gray500}
          onPress={remove}
        />
      </View>
    </SwipeToAction>
  );
});

/**
 * Lies over the row instead of taking up room in its layout.
 */
const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 16, right: GRID_OFFSET_HORIZONTAL + 4 },
});
