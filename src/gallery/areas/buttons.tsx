/*
 * Lays out the buttons, and some small text components, in the states they can be in. Each group
 * gathers related components, and each specimen pairs one state with a label that says what to
 * look for. The states are fixed through props, so the area looks the same each time it is drawn
 * in a brand. Nothing here reacts to a press: the one handler that is passed does nothing.
 */
import { StyleSheet, View } from 'react-native';
import { DeleteButton } from '@/components/buttons/DeleteButton';
import { ElementWithCounter } from '@/components/buttons/ElementWithCounter';
import { IconButton } from '@/components/buttons/IconButton';
import { PrimaryButton } from '@/components/buttons/PrimaryButton';
import { PrimaryButtonLarge } from '@/components/buttons/PrimaryButtonLarge';
import { ReverseButton } from '@/components/buttons/ReverseButton';
import { SecondaryButton } from '@/components/buttons/SecondaryButton';
import { SecondaryButtonLarge } from '@/components/buttons/SecondaryButtonLarge';
import { UnderlinedButton } from '@/components/buttons/UnderlinedButton';
import { AppIcons } from '@/components/icons/AssetsManager';
import { SvgIcon } from '@/components/icons/SvgIcon';
import { ListItemSeparator } from '@/components/ListItemSeparator';
import { Badge } from '@/components/text/Badge';
import { BulletText } from '@/components/text/BulletText';
import { colors } from '@/theme/colors';
import { Group, Specimen, type TArea } from '../specimen';

/**
 * Serves wherever a text has to run out of room: as the label of a primary button and, with more
 * words added, as a bullet text whose further lines should show their indent. Shortening it could
 * make both specimens pass on one line and show nothing.
 */
const LONG = 'A label that is too long for one line on a small phone';
/**
 * Created once as the module loads, so its icon is looked up then, before the gallery has set a
 * brand. The icons inside Content are looked up at each render instead; one that depends on the
 * brand belongs there.
 */
const arrow = <SvgIcon name={AppIcons.ArrowRight} width={16} height={16} />;

/**
 * The name is the text on the gallery's button and also what an address asks for, as in
 * area=Buttons, so renaming it changes that address too.
 */
export const buttonsArea: TArea = {
  name: 'Buttons',
  // The gallery renders this as a component and hands it nothing but a key, so it has to manage
  // without props. Loading and disabled are shown apart and together, because a button given both
  // must settle on one look. The counter's number and its accessibility label are written
  // separately: a count other than 3 needs a new label as well.
  Content: () => (
    <>
      <Group title="PrimaryButton">
        <Specimen wide label="as it is">
          <PrimaryButton text="Submit" />
        </Specimen>
        <Specimen wide label="disabled">
          <PrimaryButton text="Submit" isDisabled />
        </Specimen>
        <Specimen wide label="loading">
          <PrimaryButton text="Submit" isLoading />
        </Specimen>
        <Specimen wide label="loading and disabled">
          <PrimaryButton text="Submit" isLoading isDisabled />
        </Specimen>
        <Specimen wide label="long">
          <PrimaryButton text={LONG} />
        </Specimen>
        <Specimen label="small">
          <PrimaryButton text="Add" isSmall />
        </Specimen>
        <Specimen label="small, disabled">
          <PrimaryButton text="Add" isSmall isDisabled />
        </Specimen>
        <Specimen wide label="large">
          <PrimaryButtonLarge text="Got it" />
        </Specimen>
        <Specimen wide label="large, disabled">
          <PrimaryButtonLarge text="Got it" isDisabled />
        </Specimen>
      </Group>
      <Group title="SecondaryButton">
        <Specimen wide label="as it is">
          <SecondaryButton text="Join" rightIconComponent={arrow} />
        </Specimen>
        <Specimen wide label="disabled">
          <SecondaryButton text="Join" isDisabled />
        </Specimen>
        <Specimen wide label="loading">
          <SecondaryButton text="Join" isLoading />
        </Specimen>
        <Specimen wide label="large">
          <SecondaryButtonLarge text="Join" />
        </Specimen>
        <Specimen wide label="large, disabled">
          <SecondaryButtonLarge text="Join" isDisabled />
        </Specimen>
        <Specimen wide label="ReverseButton">
          <ReverseButton text="Careers" />
        </Specimen>
        <Specimen wide label="ReverseButton, disabled">
          <ReverseButton text="Careers" isDisabled />
        </Specimen>
      </Group>
      <Group title="UnderlinedButton">
        <Specimen label="as it is">
          <UnderlinedButton text="Show by restaurant" />
        </Specimen>
        <Specimen label="disabled">
          <UnderlinedButton text="Show by restaurant" isDisabled />
        </Specimen>
        <Specimen label="loading">
          <UnderlinedButton text="Show by restaurant" isLoading />
        </Specimen>
        <Specimen label="without a line, blue">
          <UnderlinedButton text="Details" underline={false} textColor={colors.blue800} />
        </Specimen>
      </Group>
      <Group title="With icons">
        <Specimen label="IconButton">
          <IconButton iconName={AppIcons.Camera} accessibilityLabel="Take a photo" />
        </Specimen>
        <Specimen label="disabled">
          <IconButton iconName={AppIcons.Camera} accessibilityLabel="Take a photo" disabled />
        </Specimen>
        <Specimen label="DeleteButton">
          <View style={styles.photo}>
            <DeleteButton />
          </View>
        </Specimen>
        <Specimen label="ElementWithCounter">
          <View style={styles.counter}>
            <ElementWithCounter count={3} accessibilityLabel="3 comments" onPress={() => {}}>
              <SvgIcon name={AppIcons.Chat} width={24} height={24} />
            </ElementWithCounter>
          </View>
        </Specimen>
      </Group>
      <Group title="Text">
        <Specimen label="Badge">
          <Badge title="Due soon" color={colors.orange800} background={colors.orange050} />
        </Specimen>
        <Specimen wide label="BulletText">
          <BulletText text={`${LONG}, and that goes on under itself`} />
        </Specimen>
        <Specimen wide label="ListItemSeparator">
          <ListItemSeparator />
          <ListItemSeparator hasPaddingHorizontal={false} />
        </Specimen>
      </Group>
    </>
  ),
};

/**
 * Stands below its use, which works because Content runs only after the whole module has loaded.
 * The grey box of 96 by 64 takes the place of a picture under the delete button; the other style
 * leaves space above and to the right of the icon with the counter.
 */
const styles = StyleSheet.create({
  photo: { width: 96, height: 64, backgroundColor: colors.gray300 },
  counter: { paddingTop: 4, paddingRight: 24 },
});
