import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseSwitchHandler } from '@/components/choices/BaseSwitchHandler';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { IS_RTL } from '@/platform/facts';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { VisitTypeNameTag } from '../../components/VisitTypeNameTag';
import type { TVisitType } from '../../Visits/types';

/** The rows of the forms of visits. The forms hold the values. */

const Arrow = () => <SvgIcon name={AppIcons.ArrowRight} width={8} height={16} isRTL={IS_RTL} />;

type TReadOnlyProps = {
  title: string;
  value?: string;
  onPress?: () => void;
  valueStyle?: StyleProp<TextStyle>;
};

export function ReadOnlyItem({ title, value, onPress, valueStyle }: TReadOnlyProps) {
  const content = (
    <>
      <BaseText style={styles.title}>{title}</BaseText>
      <BaseText style={[fonts.REGULAR_16_24, valueStyle]}>{value || '-'}</BaseText>
    </>
  );
  if (!onPress) return <View style={styles.block}>{content}</View>;
  return (
    <PressableOpacity onPress={onPress} style={styles.block}>
      {content}
    </PressableOpacity>
  );
}

/** A row that leads to a choice. */
const Choice = ({ onPress, children }: { onPress: () => void; children: ReactNode }) => (
  <PressableOpacity onPress={onPress} style={styles.row}>
    <View style={styles.texts}>{children}</View>
    <Arrow />
  </PressableOpacity>
);

type TStoreProps = {
  title: string;
  corvelNumber?: string;
  onPress: () => void;
  storeInfo?: { storeName?: string; storeAddress?: string; storeConcept?: string };
};

export function StoreNo({ title, corvelNumber, onPress, storeInfo }: TStoreProps) {
  const place = [storeInfo?.storeName, storeInfo?.storeAddress].filter(Boolean).join(', ');
  return (
    <Choice onPress={onPress}>
      <BaseText style={styles.title}>{title}</BaseText>
      <BaseText style={corvelNumber ? fonts.REGULAR_16_24 : styles.placeholder}>
        {corvelNumber || translate('mobile.common.pleaseChoose')}
      </BaseText>
      {(place || storeInfo?.storeConcept) && (
        <View style={styles.details}>
          <BaseText style={styles.place}>{place}</BaseText>
          <BaseText style={[styles.hint, styles.brand]}>{storeInfo?.storeConcept}</BaseText>
        </View>
      )}
    </Choice>
  );
}

type TTypeProps = {
  title: string;
  visitType?: Pick<TVisitType, 'name' | 'miniIconUrl' | 'backgroundColor'> | null;
  onPress: () => void;
};

export const SelectVisitTypeForm = ({ title, visitType, onPress }: TTypeProps) => (
  <Choice onPress={onPress}>
    <BaseText style={styles.title}>{title}</BaseText>
    {visitType ? (
      <View style={styles.tag}>
        <VisitTypeNameTag
          label={visitType.name}
          iconUrl={visitType.miniIconUrl}
          color={visitType.backgroundColor}
        />
      </View>
    ) : (
      <BaseText style={styles.placeholder}>{translate('mobile.common.pleaseChoose')}</BaseText>
    )}
  </Choice>
);

type TSwitchProps = {
  value: boolean;
  handler: (value: boolean) => void;
  title: string;
  subTitle?: string;
  disabled?: boolean;
};

export const SwitchHandler = ({ value, handler, title, subTitle, disabled }: TSwitchProps) => (
  <View style={styles.row}>
    <View style={styles.texts}>
      <BaseText style={fonts.REGULAR_16_24}>{title}</BaseText>
      {!!subTitle && <BaseText style={styles.hint}>{subTitle}</BaseText>}
    </View>
    <BaseSwitchHandler value={value} onValueChange={handler} disabled={disabled} label={title} />
  </View>
);

type TMarkProps = { value: boolean; onChange: (value: boolean) => void; disabled?: boolean };

/** Marks a visit as one that doesn't count. */
export const TestVisitSwitch = ({ value, onChange, disabled }: TMarkProps) => (
  <SwitchHandler
    title={translate('mobile.coach.visit.creation.form.testVisit')}
    subTitle={translate('mobile.coach.visit.creation.form.testVisit.description')}
    value={value}
    handler={onChange}
    disabled={disabled}
  />
);

/** Whether what didn't apply at the last visit is taken over. */
export const CopyNASwitch = ({ value, onChange, disabled }: TMarkProps) => (
  <SwitchHandler
    title={translate('mobile.coach.visit.creation.form.copyNA')}
    value={value}
    handler={onChange}
    disabled={disabled}
  />
);

/** What has become of a new visit that isn't known to be there, or not to be. */
export const VisitNews = ({ text }: { text: string }) =>
  text ? (
    <BaseText aria-live="polite" style={styles.news}>
      {text}
    </BaseText>
  ) : null;

const styles = StyleSheet.create({
  news: { ...fonts.REGULAR_14_20, paddingBottom: 12, textAlign: 'center' },
  block: { paddingVertical: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingVertical: 12 },
  texts: { flex: 1 },
  title: { ...fonts.REGULAR_12_16, color: colors.gray500 },
  placeholder: { ...fonts.REGULAR_16_24, color: colors.gray400 },
  details: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  place: { ...fonts.REGULAR_14_20, flexShrink: 1, color: colors.gray500 },
  hint: { ...fonts.REGULAR_14_20, color: colors.gray500 },
  brand: { flexShrink: 0 },
  tag: { flexDirection: 'row', paddingTop: 4 },
});
