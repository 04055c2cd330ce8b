import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { BaseText } from '@/components/text/BaseText';
import { crashReporter } from '@/platform/crashReporter';
import { SelectableText } from '@/platform/SelectableText';
import { TextLink } from '@/platform/TextLink';
import { emptyArray } from '@/state/slices';
import { colors } from '@/theme/colors';
import { selectWhitelistedDomains } from '../selectors';
import { isLinkAllowed, linksOf, openLink, toAddress } from './links';
import { cutPieces, piecesOf } from './pieces';
import type { TMarkedText } from './types';

const useDomains = () => useSelector(selectWhitelistedDomains) ?? emptyArray;

type TPiecesProps = { text: TMarkedText; maxLength?: number; canOpenLinks?: boolean };

/** Names and links in their colours. Links to unknown domains look like any other word. */
export function MarkedPieces({ text, maxLength = Infinity, canOpenLinks = false }: TPiecesProps) {
  const domains = useDomains();
  return cutPieces(piecesOf(text), maxLength).map((piece, index) => {
    const key = `${index}-${piece.type}`;
    if (piece.type === 'mention')
      return (
        <BaseText key={key} style={styles.mention}>
          {piece.text}
        </BaseText>
      );
    if (piece.type === 'text' || !isLinkAllowed(piece.url, domains)) return piece.text;
    return canOpenLinks ? (
      <TextLink
        key={key}
        url={toAddress(piece.url)}
        color={colors.blue800}
        onPress={() => openLink(piece.url).catch(crashReporter.captureException)}
      >
        {piece.text}
      </TextLink>
    ) : (
      <BaseText key={key} style={styles.link}>
        {piece.text}
      </BaseText>
    );
  });
}

type TProps = {
  text: TMarkedText;
  /** How many characters are shown. */
  maxLength?: number;
  isSelectable?: boolean;
  style?: StyleProp<TextStyle>;
  /** Goes on right behind the text. */
  children?: ReactNode;
};

/** A text as it is read, with the colleagues whom it mentions, and links that can be opened. */
export function MarkedText({ text, maxLength, isSelectable, style, children }: TProps) {
  const hasLinks = linksOf(text, useDomains()).allowed.length > 0;
  const content = (
    <BaseText style={[styles.text, style]}>
      <MarkedPieces text={text} maxLength={maxLength} canOpenLinks />
      {children}
    </BaseText>
  );
  return isSelectable ? <SelectableText hasLinks={hasLinks}>{content}</SelectableText> : content;
}

const styles = StyleSheet.create({
  // As its own script runs, whatever the reader's.
  text: { textAlign: 'auto' },
  mention: { color: colors.primary500 },
  link: { color: colors.blue800 },
});
