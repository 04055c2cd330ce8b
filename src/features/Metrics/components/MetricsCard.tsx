import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { Loaded } from '@/components/status/Loaded';
import { BaseText } from '@/components/text/BaseText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { GRID_OFFSET_HORIZONTAL } from '@/theme/metrics';
import { LoadingBox } from './LoadingBox';

/** What `useRequest` gives for the card's figures. */
export type TCardRequest = { isLoading: boolean; hasFailed: boolean; load: () => void };

type TProps<Data> = {
  title?: string;
  /** Undefined as long as there is no answer. */
  data: Data | undefined;
  /** Whether the answer says anything. */
  hasData: boolean;
  request: TCardRequest;
  /** What couldn't be loaded, in a sentence. */
  failedTitle?: string;
  /** Leads to more about the figures, also while there are none. */
  buttonTitle?: string;
  onPress?: () => void;
  cardContainerStyle?: StyleProp<ViewStyle>;
  cardTitleStyle?: StyleProp<TextStyle>;
  children: (data: Data) => ReactNode;
};

/** The frame of a card with a restaurant's figures. It asks for them when it is first shown. */
export function MetricsCard<Data>({
  title,
  data,
  hasData,
  request,
  failedTitle,
  buttonTitle,
  onPress,
  cardContainerStyle,
  cardTitleStyle,
  children,
}: TProps<Data>) {
  return (
    <View style={[styles.card, cardContainerStyle]}>
      {!!title && (
        <BaseText role="heading" style={[styles.title, cardTitleStyle]}>
          {title}
        </BaseText>
      )}
      <Loaded {...request} data={data} failedTitle={failedTitle} skeleton={<LoadingBox />}>
        {(figures) =>
          hasData ? (
            children(figures)
          ) : (
            <View style={styles.empty}>
              <BaseText style={styles.emptyText}>
                {translate('mobile.dashboard.metric.noDataAvailable')}
              </BaseText>
            </View>
          )
        }
      </Loaded>
      {!!buttonTitle && <SecondaryButton text={buttonTitle} onPress={onPress} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    gap: 16,
    padding: GRID_OFFSET_HORIZONTAL,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: colors.grey10,
    backgroundColor: colors.white,
  },
  title: { ...fonts.SEMIBOLD_16_24, letterSpacing: 0.5 },
  empty: {
    alignItems: 'center',
    justifyContent: 'center',
    height: 150,
    backgroundColor: colors.gray100,
  },
  emptyText: { ...fonts.REGULAR_14_20, color: colors.gray600, textAlign: 'center' },
});
