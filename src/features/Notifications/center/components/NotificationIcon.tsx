/*
 * Picks one of three ways to draw a picture of the same size, by the address that came with the
 * notification.
 */
import { Image, StyleSheet } from 'react-native';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { SvgIconFromUri } from '@/components/images/SvgIconFromUri';

const SIZE = 40;

/** The picture beside a notification: the sender's, or the restaurant's sign. */
export function NotificationIcon({ iconUrl }: { iconUrl?: string }) {
  // An empty address counts as none.
  if (!iconUrl) return <SvgIcon name={AppIcons.RestaurantSign} width={SIZE} height={SIZE} />;
  // React Native's `Image` doesn't draw SVG, so it goes another way.
  if (iconUrl.endsWith('.svg')) return <SvgIconFromUri iconUrl={iconUrl} iconSize={SIZE} />;
  return <Image source={{ uri: iconUrl }} resizeMode="contain" style={styles.picture} />;
}

const styles = StyleSheet.create({ picture: { width: SIZE, height: SIZE } });
