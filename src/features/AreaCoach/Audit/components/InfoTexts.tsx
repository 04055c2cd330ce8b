import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { BULLET_SIGN } from '@/components/text/BulletText';
import { translate } from '@/i18n/translate';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';

/** The back end's texts have a bullet of their own, which the app's fonts draw too large. */
export const getStringWithBulletPrettified = (text?: string) =>
  text?.replaceAll('●', BULLET_SIGN) ?? '';

type TProps = {
  /** What the texts are about. */
  of?: 'item' | 'standard';
  description?: string;
  auditorNote?: string;
  headingStyle?: StyleProp<TextStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** What a standard or an answer means, and what an auditor has to know about it. */
export function InfoTexts({
  of = 'item',
  description,
  auditorNote,
  headingStyle,
  textStyle,
}: TProps) {
  const parts = [
    { heading: `mobile.coach.${of}.info.generalInfo` as const, text: description },
    { heading: `mobile.coach.${of}.info.auditorNotes` as const, text: auditorNote },
  ];
  return (
    <View style={styles.parts}>
      {parts.map(
        ({ heading, text }) =>
          !!text && (
            <View key={heading}>
              <BaseText style={[styles.heading, headingStyle]}>{translate(heading)}</BaseText>
              <BaseText style={[styles.text, textStyle]}>
                {getStringWithBulletPrettified(text)}
              </BaseText>
            </View>
          ),
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  parts: { gap: 16 },
  heading: { ...fonts.REGULAR_14_20, color: colors.black },
  text: fonts.REGULAR_14_20,
});
