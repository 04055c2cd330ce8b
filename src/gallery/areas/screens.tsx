/*
 * Sets headers, whole-screen states and list rows next to each other, with their states fixed by
 * literal props. Nothing here holds state or loads data, so a specimen looks the same after a
 * press unless its component keeps state itself. Components that fill the space they are given are
 * put into boxes of a set size, because a Specimen has no height of its own to offer. Headers and
 * rows go in without a box and take the full width.
 */
import { StyleSheet, View } from 'react-native';
import { BottomSheetItemComponent } from '@/components/bottomSheet/BottomSheetItemComponent';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { DescriptionDetailsWithRight } from '@/components/description/DescriptionDetailsWithRight';
import { DescriptionWithDetails } from '@/components/description/DescriptionWithDetails';
import { FlatListSelectItem } from '@/components/FlatListSelectItem';
import { BackButton } from '@/components/headers/BackButton';
import { CrossButton } from '@/components/headers/CrossButton';
import { GeneralHeader } from '@/components/headers/GeneralHeader';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ImageLoader } from '@/components/photos/ImageLoader';
import { MaterialSnackbar } from '@/components/snackbar/MaterialSnackbar';
import { CompletionScreen } from '@/components/status/CompletionScreen';
import { EmptyScreenList } from '@/components/status/EmptyScreenList';
import { LoadFailed } from '@/components/status/LoadFailed';
import { LoadingOverlay } from '@/components/status/LoadingOverlay';
import { LoadingScreen } from '@/components/status/LoadingScreen';
import { NextPage } from '@/components/status/NextPage';
import { Note } from '@/components/status/Note';
import { OfflineScreen } from '@/components/status/OfflineScreen';
import { RefreshFailed } from '@/components/status/RefreshFailed';
import { SectionHeader } from '@/components/status/SectionHeader';
import { BaseText } from '@/components/text/BaseText';
import { EAreaCoachHeaderVariant } from '@/navigation/routes';
import { colors } from '@/theme/colors';
import { PHOTO } from '../photo';
import { Group, Specimen, type TArea } from '../specimen';

/**
 * Given where a component expects a handler: retrying, asking for the next page or pressing the
 * snackbar's action changes no prop here. NextPage, for one, keeps `isLoading={false}` after a
 * press, and LoadFailed goes on showing its failure.
 */
const nothing = () => {};
/**
 * One element, created when the module loads and placed in three headers: two GeneralHeaders and
 * the SectionHeader. Sharing it is fine, since a React element is an immutable description and
 * React mounts a separate instance at every place where it appears.
 */
const more = <SvgIcon name={AppIcons.VerticalThreeDots} width={24} height={24} />;

/**
 * Besides the usual look, the specimens cover edge cases. The header with the cross has a title
 * long enough to compete with the element on its right, and "Visits" hides the icon. Of the three
 * sheet items, one can be pressed, one is selected and one is disabled; the last two get no
 * `onPress`. In DescriptionDetailsWithRight the caller draws the right side itself and is handed
 * `openDetails`, so it is the Help button that opens the details.
 */
export const screensArea: TArea = {
  name: 'Screens',
  // The two ImageLoaders differ in their source alone. PHOTO is a complete picture inside a data
  // URI, while the failing one is a PNG data URI with two base64 characters, one byte at most,
  // where the signature of a PNG already takes eight bytes. Both outcomes thus appear without a
  // network. LoadingOverlay comes after a line of text in the same box, so that one can see how
  // much of the content below shows through; alone in the box it would have nothing to cover. The
  // snackbar's `visible` is constant, so no state here ever hides it.
  Content: () => (
    <>
      <Group title="Headers">
        <Specimen wide label="GeneralHeader">
          <GeneralHeader title="Opening" subTitle="Due at 10:00" rightElement={more} />
        </Specimen>
        <Specimen wide label="GeneralHeader: cross, long title">
          <GeneralHeader
            title="Cleaning of the fryers and of everything around them"
            variant={EAreaCoachHeaderVariant.CROSS}
            rightElement={more}
          />
        </Specimen>
        <Specimen wide label="GeneralHeader: without a way back">
          <GeneralHeader title="Visits" isIconHidden />
        </Specimen>
        <Specimen wide label="BackButton">
          <BackButton routeFrom="Routines" />
        </Specimen>
        <Specimen wide label="CrossButton">
          <CrossButton caption="Choose another restaurant" onPress={nothing} />
        </Specimen>
        <Specimen wide label="SectionHeader">
          <SectionHeader title="today’s routines" rightSideComponent={more} />
        </Specimen>
      </Group>
      <Group title="States of a screen">
        <Specimen label="EmptyScreenList">
          <View style={styles.screen}>
            <EmptyScreenList
              title="Nothing to do"
              subtitle="The next routine begins when your shift does."
            />
          </View>
        </Specimen>
        <Specimen label="OfflineScreen">
          <View style={styles.screen}>
            <OfflineScreen />
          </View>
        </Specimen>
        <Specimen label="LoadFailed">
          <View style={styles.screen}>
            <LoadFailed onRetry={nothing} />
          </View>
        </Specimen>
        <Specimen wide label="RefreshFailed">
          <RefreshFailed onRetry={nothing} />
        </Specimen>
        <Specimen wide label="NextPage">
          <NextPage isLoading={false} onPress={nothing} />
        </Specimen>
        <Specimen label="CompletionScreen">
          <View style={styles.long}>
            <CompletionScreen title="Well done" message="The visit is finished." />
          </View>
        </Specimen>
        <Specimen label="LoadingScreen">
          <View style={styles.part}>
            <LoadingScreen />
          </View>
        </Specimen>
        <Specimen label="LoadingOverlay">
          <View style={styles.part}>
            <BaseText>What lies below it</BaseText>
            <LoadingOverlay />
          </View>
        </Specimen>
        <Specimen label="ImageLoader">
          <View style={styles.part}>
            <ImageLoader image={PHOTO} containerStyle={styles.picture} />
          </View>
        </Specimen>
        <Specimen label="ImageLoader: failed">
          <View style={styles.part}>
            <ImageLoader image="data:image/png;base64,AA" containerStyle={styles.picture} />
          </View>
        </Specimen>
        <Specimen label="MaterialSnackbar">
          <View style={styles.part}>
            <MaterialSnackbar
              visible
              text="Your answers are on their way"
              action={{ label: 'Details', onPress: nothing }}
            />
          </View>
        </Specimen>
        <Specimen wide label="Note">
          <Note
            noteIconName={AppIcons.LabelOutline}
            noteText="Take the photo so that the label can be read."
          />
        </Specimen>
      </Group>
      <Group title="Rows">
        <Specimen wide label="DescriptionWithDetails">
          <DescriptionWithDetails
            description="Is the walk-in cooler below 5 °C?"
            detailsText="Read the thermometer at its door."
          />
        </Specimen>
        <Specimen wide label="DescriptionDetailsWithRight">
          <DescriptionDetailsWithRight
            description="Is the walk-in cooler below 5 °C?"
            detailsText="Read the thermometer at its door."
            renderContentRight={(openDetails) => (
              <UnderlinedButton text="Help" onPress={openDetails} />
            )}
          />
        </Specimen>
        <Specimen wide label="FlatListSelectItem">
          <FlatListSelectItem
            itemCode="10482"
            title="Abbey Road"
            subTitle="3 Abbey Road, London"
            concept="Delivery"
            onPress={nothing}
          />
        </Specimen>
        <Specimen wide label="BottomSheetItemComponent">
          <BottomSheetItemComponent title="Info" iconName={AppIcons.InfoIcon} onPress={nothing} />
          <BottomSheetItemComponent title="Chosen" iconName={AppIcons.Snooze} selected />
          <BottomSheetItemComponent title="Disabled" iconName={AppIcons.Search} disabled />
        </Specimen>
      </Group>
    </>
  ),
};

/**
 * The boxes are 312 wide, and the stage of a Specimen adds 8 of padding on either side, which
 * makes 328. With the gap of 16, two stand side by side from a width of 672 and three from 1016;
 * on less they wrap. CompletionScreen gets `long`, 700 high instead of 460. `picture` needs the
 * fixed height of `part`: its `flex: 1` takes up the 200 there, but in a parent without a height
 * it would have no free space to grow into.
 */
const styles = StyleSheet.create({
  screen: { width: 312, height: 460 },
  long: { width: 312, height: 700 },
  part: { width: 312, height: 200, backgroundColor: colors.white },
  picture: { flex: 1 },
});
