/*
 * Joins a pressable header to a container that slides the children open and shut. One state,
 * `isOpen`, drives the arrow, the container and what accessibility tools are told. A press flips
 * it, and a change of `isInitiallyExpanded` overrides it; between such changes the presses decide.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseText } from '@/components/text/BaseText';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { createParentTestIDObject } from '@/utils/testIds';
import { ArrowCollapsible } from './ArrowCollapsible';
import { CollapsableContainer } from './CollapsableContainer';

export const simpleAccordionTestIDs = createParentTestIDObject('SimpleAccordion', [
  'Toggle',
  'Text',
  'ArrowIcon',
  'AnimatedContentContainer',
  'Content',
]);

type TProps = {
  /** Opens or closes it also later, when it changes. */
  isInitiallyExpanded?: boolean;
  /**
   * Shown only while `customSimpleAccordionTitle` is null or undefined.
   */
  accordionTitle?: string;
  /** Of its button, where the title alone doesn't say what it belongs to. */
  accessibilityLabel?: string;
  /** In place of the title. */
  customSimpleAccordionTitle?: ReactNode;
  /** Always in sight, below the title. */
  subHeader?: ReactNode;
  /** Leaves the section as it is: without an arrow nobody expects that it opens. */
  hideIcon?: boolean;
  /**
   * Stops presses and fades the arrow, but a change of `isInitiallyExpanded` still opens or closes
   * the section.
   */
  isDisabled?: boolean;
  /**
   * Applied last, so it wins over the header's own padding and background.
   */
  headerContainerStyle?: StyleProp<ViewStyle>;
  /**
   * Unmounted once the section has slid shut, so any state inside them starts anew at the next
   * opening.
   */
  children?: ReactNode;
};

/** A section that a press on its header opens and closes. */
export function SimpleAccordion({
  isInitiallyExpanded = false,
  accordionTitle,
  accessibilityLabel,
  customSimpleAccordionTitle,
  subHeader,
  hideIcon = false,
  isDisabled = false,
  headerContainerStyle,
  children,
}: TProps) {
  // The prop as last seen, which tells a real change from a mere new render.
  const [wasExpanded, setWasExpanded] = useState(isInitiallyExpanded);
  const [isOpen, setIsOpen] = useState(isInitiallyExpanded);
  // Done while rendering, so React starts over with the new state before the old one is shown.
  // Example: with the prop at false, a section opened by hand stays open through further renders;
  // the prop going to true keeps it open, and going back to false closes it.
  if (wasExpanded !== isInitiallyExpanded) {
    setWasExpanded(isInitiallyExpanded);
    setIsOpen(isInitiallyExpanded);
  }
  // The sub-header lies inside the pressable and toggles too, while the children lie outside it.
  // The toggle works from the latest state, so two presses before a render cancel each other out.
  return (
    <View>
      <PressableOpacity
        {...simpleAccordionTestIDs.Toggle}
        accessibilityLabel={accessibilityLabel}
        aria-expanded={isOpen}
        disabled={isDisabled || hideIcon}
        onPress={() => setIsOpen((isNow) => !isNow)}
      >
        <View style={[styles.header, !hideIcon && styles.besideArrow, headerContainerStyle]}>
          {customSimpleAccordionTitle ?? (
            <BaseText {...simpleAccordionTestIDs.Text} style={styles.title}>
              {accordionTitle}
            </BaseText>
          )}
          {!hideIcon && (
            <ArrowCollapsible
              {...simpleAccordionTestIDs.ArrowIcon}
              isOpen={isOpen}
              size={16}
              containerStyle={isDisabled && styles.disabledArrow}
            />
          )}
        </View>
        {subHeader}
      </PressableOpacity>
      <CollapsableContainer
        {...simpleAccordionTestIDs.AnimatedContentContainer}
        isExpanded={isOpen}
      >
        <View {...simpleAccordionTestIDs.Content}>{children}</View>
      </CollapsableContainer>
    </View>
  );
}

/**
 * `flexShrink` lets a long title wrap instead of pushing the arrow out of the row.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    backgroundColor: colors.white,
  },
  besideArrow: { paddingEnd: 24 },
  title: { ...fonts.MEDIUM_16_24, flexShrink: 1 },
  disabledArrow: { opacity: 0.5 },
});
