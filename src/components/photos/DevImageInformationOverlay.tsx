/*
 * Lays a photo's size, dimensions and path over the lower left corner, if developer tools are on
 * and there is an address. The check sits in a component of its own, so nothing is read while the
 * tools are off.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BaseText } from '@/components/text/BaseText';
import { useFeatureDecisions } from '@/config/featureToggles/hooks';
import { colors } from '@/theme/colors';
import { getImageInfo, type TImageInfo } from './imageInfo';

/** For developers: how large the photo is that shows. */
export function DevImageInformationOverlay({ uri }: { uri?: string }) {
  const { includeDevTools } = useFeatureDecisions();
  return includeDevTools() && uri ? <Information uri={uri} /> : null;
}

function Information({ uri }: { uri: string }) {
  const [info, setInfo] = useState<TImageInfo>();
  useEffect(() => {
    // Belongs to one run of the effect. The cleanup clears it, so a slow answer for an earlier
    // `uri` can't replace a newer one.
    let isWanted = true;
    getImageInfo(uri)
      .then(([first]) => isWanted && setInfo(first))
      // What was known stays.
      .catch(() => {});
    return () => {
      isWanted = false;
    };
  }, [uri]);

  // Each line is also its React key; the different labels keep the keys apart.
  const lines = info
    ? [
        `Size: ${info.fileSize}${info.fileSizeMetric}`,
        `Dimensions (W x H): ${info.width}x${info.height}`,
        `Path:${info.filePath}`,
      ]
    : ['Fetching photo information...'];
  return (
    <View style={styles.box}>
      {lines.map((line) => (
        <BaseText key={line}>{line}</BaseText>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { position: 'absolute', left: 0, bottom: 0, padding: 8, backgroundColor: colors.white },
});
