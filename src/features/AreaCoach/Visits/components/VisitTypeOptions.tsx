/*
 * Lists the visit types the user may view at one level as rows of a bottom sheet, headed by a row
 * that clears the choice. The types come from the store and are requested through Loaded;
 * groupVisitTypeByParent then decides which stand alone and which unfold under a family. The
 * choice travels by name: the caller passes in the current one, a press hands back the new one,
 * and nothing of it is kept here.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { useProgress } from '@/components/hooks/useRequest';
import { useSelected } from '@/components/hooks/useSelected';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { SvgIconFromUri } from '@/components/images/SvgIconFromUri';
import { Loaded } from '@/components/status/Loaded';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fetchVisitTypes, visitTypesFetch } from '../actions';
import { type EVisitLevel, EVisitTypePermission } from '../constants';
import { groupVisitTypeByParent } from '../families';
import { selectAllVisitTypes } from '../selectors';
import type { TVisitTypeTile } from '../types';

type TChoice = {
  /** The name of the chosen type; none stands for all. */
  value?: string;
  /**
   * Gets undefined from the row for all visits, which takes the filter away.
   */
  onChange: (value?: string) => void;
};

const TypeIcon = ({ type }: { type: TVisitTypeTile }) => (
  <SvgIconFromUri
    iconUrl={type.miniIconUrl}
    iconSize={24}
    color={type.backgroundColor}
    containerStyle={styles.icon}
  />
);

type TTypeProps = TChoice & { type: TVisitTypeTile; isChild?: boolean };

/**
 * Names are compared, not ids, so types that share a name would be marked together.
 */
const TypeRow = ({ type, isChild, value, onChange }: TTypeProps) => (
  <BottomSheetItemComponent
    title={type.name}
    Icon={<TypeIcon type={type} />}
    selected={type.name === value}
    onPress={() => onChange(type.name)}
    containerStyle={isChild && styles.child}
  />
);

/** Opens to show the types that belong together; by itself it can't be chosen. */
function FamilyRow({ type: family, ...choice }: TTypeProps) {
  // Each family has its own state, so several can be open at once. It begins closed, even when the
  // chosen type is one of its children.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <BottomSheetItemComponent
        title={family.name}
        Icon={<TypeIcon type={family} />}
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        rightElement={
          <SvgIcon
            name={AppIcons.ArrowDown}
            width={12}
            height={12}
            color={colors.gray600}
            containerStyle={isOpen && styles.turned}
          />
        }
      />
      {isOpen &&
        family.children?.map((type) => <TypeRow key={type.id} {...choice} type={type} isChild />)}
    </>
  );
}

/** The types of visits that can be looked for. */
export function VisitTypeOptions({ visitLevel, ...choice }: TChoice & { visitLevel: EVisitLevel }) {
  const dispatch = useDispatch();
  // A type without a level counts as one of the level asked for. With visitLevel STORE, a single
  // known COUNTRY type makes isOther true and the whole list is held back as undefined. An empty
  // list passes, since some finds nothing in it.
  const known = useSelected(selectAllVisitTypes, EVisitTypePermission.VIEW);
  // Until the answer comes, those of the other level are still there.
  const isOther = known?.some((type) => (type.visitLevel ?? visitLevel) !== visitLevel);
  // Stays the same function between renders until the level changes, and then asks for the types
  // of the new one.
  const load = useCallback(
    () => dispatch(fetchVisitTypes({ permission: EVisitTypePermission.VIEW, visitLevel })),
    [dispatch, visitLevel],
  );
  return (
    <Loaded
      data={isOther ? undefined : known}
      {...useProgress(visitTypesFetch)}
      load={load}
      onlyMissing
    >
      {(types) => (
        <View>
          <BottomSheetItemComponent
            title={translate('mobile.coach.visits.filter.visitType.allVisits')}
            selected={!choice.value}
            onPress={() => choice.onChange(undefined)}
          />
          {groupVisitTypeByParent(types).map((type) => {
            // Only the presence of children is tested, so a type with an empty array would also
            // become a family, one that opens to nothing.
            const Row = type.children ? FamilyRow : TypeRow;
            return <Row key={type.id} {...choice} type={type} />;
          })}
        </View>
      )}
    </Loaded>
  );
}

const styles = StyleSheet.create({
  icon: { marginRight: 16 },
  turned: { transform: [{ rotate: '180deg' }] },
  child: { paddingLeft: 56 },
});
