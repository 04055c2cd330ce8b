/*
 * Shows the manager on duty as a select row and lets a press open the list of candidates in a
 * fullscreen modal. What is dispatched is a render function that closes over the props of that
 * moment, so an open list keeps the value and the restaurant it was opened with.
 */
import { useDispatch } from 'react-redux';
import { SelectItem } from '@/components/forms/SelectItem';
import { closeModal, openModal } from '@/components/modals/actions';
import { EModals } from '@/components/modals/constants';
import type { TRestaurantParams } from '../visitForm/types';
import type { TManagerOption } from './options';
import { VisitFormModList } from './VisitFormModList';

type TProps = {
  title: string;
  value: TManagerOption | null;
  modSelectHandler: (option: TManagerOption) => void;
  visitTypeId?: number;
  restaurant: TRestaurantParams;
};

/** The manager on duty, chosen on a page of its own. */
export function MOD({ title, value, modSelectHandler, visitTypeId, restaurant }: TProps) {
  const dispatch = useDispatch();
  const close = () => dispatch(closeModal());
  const open = () => {
    const renderComponent = () => (
      <VisitFormModList
        visitTypeId={visitTypeId}
        value={value}
        restaurant={restaurant}
        onItemPress={(option) => {
          // The form gets the option before the modal goes; the list's own close button passes
          // none.
          modSelectHandler(option);
          close();
        }}
        onClosePress={close}
      />
    );
    dispatch(
      openModal({ name: EModals.FULLSCREEN, params: { needWrapper: false, renderComponent } }),
    );
  };
  return <SelectItem title={title} value={value} onSelectPress={open} />;
}
