/*
 * Draws the title block of a header: the title, or a skeleton until there is one, above a row with
 * the visit type's tag and a subtitle. The type is looked up in the store by name or by id, and
 * supplies the label, icon and colour that the props leave out.
 */
import { StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { useScreenFocus } from '@/components/headers/useScreenFocus';
import { useSelected } from '@/components/hooks/useSelected';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { selectVisitTypeById, selectVisitTypeByName } from '../Visits/selectors';
import { VisitTypeNameTag } from './VisitTypeNameTag';

type TProps = {
  visitTypeId?: number;
  visitTypeName?: string;
  title?: string;
  subtitle?: string;
  /**
   * Makes the whole block pressable, and also decides whether the title takes the screen's focus.
   */
  onPress?: () => unknown;
  hideLabel?: boolean;
  /** In place of the type's own. */
  visitTypeIcon?: string;
  /**
   * Comes before the type's own colour; an empty string counts as not given.
   */
  backgroundColor?: string;
};

/** A visit's screen by its name, with the type of the visit and its place below. */
export function AreaCoachCustomHeaderTitle({
  visitTypeId,
  visitTypeName,
  title,
  subtitle,
  onPress,
  hideLabel = false,
  visitTypeIcon,
  backgroundColor,
}: TProps) {
  const focus = useScreenFocus();
  // Hooks must run on every render, so both lookups are made and one is chosen afterwards.
  const byName = useSelected(selectVisitTypeByName, visitTypeName);
  const byId = useSelected(selectVisitTypeById, visitTypeId);
  // A given name decides even if it finds nothing: the id isn't tried then, and the tag shows the
  // name without a type's icon or colour.
  const type = visitTypeName ? byName : byId;
  return (
    <PressableOpacity onPress={onPress} accessible={false} tabIndex={-1} style={styles.block}>
      <Skeleton isLoading={!title} layout={TITLE_BONE}>
        <BaseText
          // Where the screen can be left, the button before the title has the focus.
          ref={onPress ? undefined : focus}
          role="heading"
          aria-level={1}
          numberOfLines={2}
          style={styles.title}
        >
          {title}
        </BaseText>
      </Skeleton>
      <View style={styles.row}>
        {!hideLabel && (
          <VisitTypeNameTag
            label={visitTypeName || type?.name || ''}
            iconUrl={visitTypeIcon || type?.miniIconUrl}
            color={backgroundColor || type?.backgroundColor}
          />
        )}
        {!!subtitle && (
          <BaseText numberOfLines={1} style={styles.subtitle}>
            {subtitle}
          </BaseText>
        )}
      </View>
    </PressableOpacity>
  );
}

/**
 * Kept outside the component, so the skeleton gets the same array on each render.
 */
const TITLE_BONE = [{ width: 100, height: 24 }];

const styles = StyleSheet.create({
  block: { flex: 1, gap: 2 },
  title: { ...fonts.MEDIUM_20_24, color: colors.black },
  row: { flexDirection: 'row', alignItems: 'center' },
  subtitle: { ...fonts.REGULAR_14_20, flexShrink: 0, marginLeft: 4 },
});
