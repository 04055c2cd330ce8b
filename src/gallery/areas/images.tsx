/*
 * Shows the bitmaps, remote icons, award badges, photo tiles, the photo viewer and the loading
 * skeleton. Nothing here holds state: each specimen is fully described by its props, and one
 * sample photo stands behind the badge, tile and viewer specimens. The bitmap group is generated
 * from the images map, so a new entry there appears by itself.
 */
import { Image, StyleSheet, View } from 'react-native';
import { AppsImages } from '@/components/images/AppsImages';
import { AwardBadgeImage } from '@/components/images/AwardBadgeImage';
import { images } from '@/components/images/images';
import { SvgIconFromUri } from '@/components/images/SvgIconFromUri';
import {
  VISIT_TYPE_HOMEPAGE_FALLBACK_ICON,
  VISIT_TYPE_HOMEPAGE_FALLBACK_MINI_ICON,
} from '@/components/images/visitTypeFallbackIcons';
import { ImageViewer } from '@/components/photos/ImageViewer';
import { PhotoItem } from '@/components/photos/PhotoItem';
import { Skeleton } from '@/components/skeleton/Skeleton';
import { colors } from '@/theme/colors';
import { PHOTO } from '../photo';
import { Group, Specimen, type TArea } from '../specimen';

export const imagesArea: TArea = {
  name: 'Images',
  // The login background is drawn a second time, outside the loop, at a phone's proportions,
  // because the square frames with "contain" shrink a tall picture. The photo tiles vary one
  // situation at a time: none yet, narrow, filled, read only and not sent. In the viewer, fill
  // puts the same object in all five places, which is fine for display but means that changing one
  // entry would change them all.
  Content: () => (
    <>
      <Group title="Bitmaps">
        {Object.entries(images).map(([name, source]) => (
          <Specimen key={name} label={name}>
            <Image source={source} style={styles.bitmap} resizeMode="contain" />
          </Specimen>
        ))}
        <Specimen label="AppsImages.LoginBackground">
          <Image source={images[AppsImages.LoginBackground]} style={styles.phone} />
        </Specimen>
      </Group>
      <Group title="SvgIconFromUri">
        <Specimen label="a visit type's own" dark>
          <SvgIconFromUri iconUrl={VISIT_TYPE_HOMEPAGE_FALLBACK_ICON} iconSize={36} />
        </Specimen>
        <Specimen label="small">
          <SvgIconFromUri iconUrl={VISIT_TYPE_HOMEPAGE_FALLBACK_MINI_ICON} iconSize={28} />
        </Specimen>
        <Specimen label="failed">
          <SvgIconFromUri iconUrl="" />
        </Specimen>
      </Group>
      <Group title="AwardBadgeImage">
        <Specimen label="a badge">
          <AwardBadgeImage iconUrl={PHOTO} />
        </Specimen>
        <Specimen label="failed">
          <AwardBadgeImage iconUrl="" />
        </Specimen>
      </Group>
      <Group title="PhotoItem">
        <Specimen wide label="no photo yet">
          <PhotoItem />
        </Specimen>
        <Specimen label="in a narrow place">
          <View style={styles.narrow}>
            <PhotoItem isMatrixQuestion />
          </View>
        </Specimen>
        <Specimen label="a photo">
          <PhotoItem imageStoragePath={PHOTO} />
        </Specimen>
        <Specimen label="read only">
          <PhotoItem readOnly imageStoragePath={PHOTO} />
        </Specimen>
        <Specimen wide label="not sent">
          <PhotoItem enableRetryUploading isUploadPhotoFailed imageStoragePath={PHOTO} />
        </Specimen>
      </Group>
      <Group title="ImageViewer">
        <Specimen wide label="five photos">
          <ImageViewer shouldShowImagePreview images={Array(5).fill({ url: PHOTO })} />
        </Specimen>
      </Group>
      <Group title="Skeleton">
        <Specimen label="loading">
          <View style={styles.skeleton}>
            <Skeleton isLoading layout={[styles.line, styles.shortLine]} />
          </View>
        </Specimen>
      </Group>
    </>
  ),
};

/**
 * The square bitmap frame has a background so that the edges of transparent or non-square pictures
 * can be seen. The two skeleton bars need 12 + 8 + 12 = 32 of the 40 high container, so the
 * placeholder fits without clipping. Both bars are passed to Skeleton as its layout rather than
 * applied to a view here, so their sizes define what the placeholder looks like.
 */
const styles = StyleSheet.create({
  bitmap: { width: 160, height: 160, backgroundColor: colors.background },
  phone: { width: 195, height: 422 },
  narrow: { width: 140 },
  skeleton: { width: 200, height: 40 },
  line: { width: 200, height: 12 },
  shortLine: { width: 120, height: 12, marginTop: 8 },
});
