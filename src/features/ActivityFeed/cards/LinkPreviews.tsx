import { ActivityIndicator, Image, StyleSheet, View } from 'react-native';
import { PressableOpacity } from '@/components/buttons/PressableOpacity';
import { BaseText } from '@/components/text/BaseText';
import { WebPage } from '@/components/WebPage';
import { device } from '@/platform/device';
import type { TLinkPreview } from '@/platform/linkPreviews';
import { openURL } from '@/platform/urlOpener';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { useLinkPreviews } from './useLinkPreviews';
import { extractYouTubeVideoId, isYouTubeUrl } from './videos';

type TProps = {
  /** Allowed ones only, in the order of the text. */
  links: readonly string[];
  /** Plays videos in their place; otherwise they have a card like other pages. */
  shouldPlayVideos?: boolean;
};

/** What the links of a text lead to. */
export function LinkPreviews({ links, shouldPlayVideos = true }: TProps) {
  const isPlayed = (link: string) => shouldPlayVideos && isYouTubeUrl(link);
  const different = [...new Set(links)];
  const { previewOf, isLoading } = useLinkPreviews(different.filter((link) => !isPlayed(link)));

  return (
    <>
      {different.map((link) => {
        if (isPlayed(link)) return <Video key={link} id={extractYouTubeVideoId(link)} />;
        const preview = previewOf(link);
        return preview && <Card key={link} link={link} preview={preview} />;
      })}
      {isLoading && <ActivityIndicator color={colors.gray400} style={styles.loading} />}
    </>
  );
}

/** The player refuses to play for nobody: an app tells its name as a site's. */
const REFERRER = `https://${device.bundleId}`;

/** A channel, or a list of videos, can't be played. */
const Video = ({ id }: { id?: string }) =>
  id ? (
    <View style={styles.video}>
      <WebPage url={`https://www.youtube.com/embed/${id}?playsinline=1`} referrer={REFERRER} />
    </View>
  ) : null;

type TCardProps = { link: string; preview: TLinkPreview };

/** It opens what stands in the text, whatever the page calls itself. */
function Card({ link, preview: { title, description, image } }: TCardProps) {
  const shape = image?.width && image.height ? image.width / image.height : 1;
  const picture = image && { uri: image.url };
  return (
    <PressableOpacity
      role="link"
      activeOpacity={1}
      onPress={() => void openURL(link).catch(() => {})}
      style={styles.card}
    >
      <View style={styles.top}>
        <View style={styles.words}>
          <BaseText numberOfLines={2} style={fonts.MEDIUM_16_24}>
            {title}
          </BaseText>
          <BaseText
            numberOfLines={3}
            style={description ? fonts.REGULAR_12_20 : fonts.REGULAR_12_24}
          >
            {description ?? (image ? undefined : link)}
          </BaseText>
        </View>
        {picture && shape === 1 && <Image source={picture} style={styles.thumbnail} />}
      </View>
      {picture && shape !== 1 && (
        // An upright picture is as high as the card is wide.
        <View style={[styles.place, { aspectRatio: Math.max(shape, 1) }]}>
          <Image source={picture} resizeMode="contain" style={styles.picture} />
        </View>
      )}
    </PressableOpacity>
  );
}

const styles = StyleSheet.create({
  loading: { marginBottom: 8 },
  video: { height: 300, marginVertical: 16, backgroundColor: colors.black },
  card: { marginVertical: 4, padding: 8, borderRadius: 4, backgroundColor: colors.gray100 },
  top: { flexDirection: 'row', gap: 4 },
  words: { flex: 1 },
  thumbnail: { width: 48, height: 48, borderRadius: 12 },
  place: { width: '100%', marginTop: 8 },
  picture: { width: '100%', height: '100%' },
});
