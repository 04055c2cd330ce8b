/*
 * Shows the parts that structure a screen: points, progress, swiped pages, accordions, tabs and
 * the grid. One list of section names supplies the repeated content, and the tab descriptions are
 * derived from it when the module loads. Most specimens are driven by fixed props; the pages and
 * their dots instead share one animated position, created in `Pages`.
 */
import { StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { ExpandedGroup, ExpandedItem } from '@/components/accordion/ExpandedGroup';
import { Column, Row } from '@/components/Grid';
import { PageDots } from '@/components/PageDots';
import { PercentageProgress } from '@/components/progress/PercentageProgress';
import { ProgressBar } from '@/components/progress/ProgressBar';
import { SwipedPages } from '@/components/SwipedPages';
import { CollapsibleTabs } from '@/components/tabs/CollapsibleTabs';
import { CollapsedTabBarLabel } from '@/components/tabs/TabBar';
import { TabBarLabel } from '@/components/tabs/TabBarLabel';
import { BaseText } from '@/components/text/BaseText';
import { Point } from '@/components/text/Point';
import { colors } from '@/theme/colors';
import { fonts } from '@/theme/fonts';
import { Group, Specimen, type TArea } from '../specimen';

/**
 * The names are used as React keys and as the ids of the accordion's items, so they must differ.
 * The label "the second of six" counts on there being six of them.
 */
const SECTIONS = ['Opening', 'Walk-in', 'Make line', 'Fryers', 'Front counter', 'Closing'];

/**
 * Built once, outside any component, so the array and its render functions keep their identity
 * from render to render. The second tabs specimen takes the first three entries.
 */
const tabs = SECTIONS.map((name, index) => ({
  name,
  renderLabel: (tabLabelProps: { isFocused: boolean }) => (
    <CollapsedTabBarLabel label={name} tabLabelProps={tabLabelProps} />
  ),
  // The heights repeat as 120, 360, 600. In a box 280 high, the first kind fits and the other two
  // have to scroll, so switching tabs goes between short and long content.
  renderContent: () => (
    <View style={[styles.tabContent, { height: 120 + 240 * (index % 3) }]}>
      <BaseText>{name}</BaseText>
    </View>
  ),
}));

/**
 * 120 of the box's 280 go to this header, which leaves 160 for the tab bar and the content until
 * it has scrolled away.
 */
const header = () => (
  <View style={styles.tabHeader}>
    <BaseText style={fonts.BOLD_20_30}>A header that scrolls away</BaseText>
  </View>
);

function Pages() {
  // Counts from 0, so 1 starts on "Walk-in", the second page. Both children get the same shared
  // value, which keeps the dots in step with the pages; a change of it doesn't render `Pages`
  // again.
  const position = useSharedValue(1);
  return (
    <>
      <SwipedPages position={position} style={styles.pages}>
        {SECTIONS.map((name) => (
          <BaseText key={name} style={fonts.BOLD_20_30}>
            {name}
          </BaseText>
        ))}
      </SwipedPages>
      <PageDots count={SECTIONS.length} position={position} goTo={() => {}} />
    </>
  );
}

export const structureArea: TArea = {
  name: 'Structure',
  // The two kinds of progress differ in scale: PercentageProgress counts to 100, with 150 as a
  // value beyond the end, while ProgressBar takes a fraction up to 1. `isCompleted` is independent
  // of the percentage, hence the specimen with 25. The thin bar gets no `progress` itself; its
  // container holds the counts, 3 of 7 or about 0.43. Accordion items after the first hide their
  // top border, so that neighbours don't draw two lines. In the grid, columns of 50 put six names
  // into three rows, and columns of 33 into two, as three of them take 99 of 100.
  Content: () => (
    <>
      <Group title="Point">
        <Specimen label="a number">
          <Point point={10} />
        </Specimen>
        <Specimen label="star last">
          <Point point={10} iconPosition="end" spaceBetween={4} variant="md" />
        </Specimen>
        <Specimen label="too late">
          <Point point={10} active={false} />
        </Specimen>
        <Specimen label="not earned yet">
          <Point point={10} disabled />
        </Specimen>
        <Specimen label="not known">
          <Point />
        </Specimen>
      </Group>
      <Group title="PercentageProgress">
        {[0, 25, 50, 75, 100, 150].map((percentage) => (
          <Specimen key={percentage} label={`${percentage}`}>
            <PercentageProgress percentage={percentage} />
          </Specimen>
        ))}
        <Specimen label="completed">
          <PercentageProgress percentage={100} isCompleted />
        </Specimen>
        <Specimen label="a quarter of the ring">
          <PercentageProgress percentage={25} isCompleted />
        </Specimen>
        <Specimen label="check mark">
          <PercentageProgress percentage={100} isCompletedIcon />
        </Specimen>
      </Group>
      <Group title="SwipedPages, PageDots">
        <Specimen wide label="the second of six">
          <Pages />
        </Specimen>
      </Group>
      <Group title="ProgressBar">
        {[0, 0.2, 0.5, 1].map((progress) => (
          <Specimen key={progress} wide label={`${progress}`}>
            <ProgressBar progress={progress} colorized />
          </Specimen>
        ))}
        <Specimen wide label="thin, in a container">
          <ProgressBar.Container completedItems={3} totalItems={7}>
            <ProgressBar.Header showTextProgress>{SECTIONS[0]}</ProgressBar.Header>
            <ProgressBar thin />
          </ProgressBar.Container>
        </Specimen>
      </Group>
      <Group title="ExpandedGroup">
        <Specimen wide label="at most one is open">
          <ExpandedGroup>
            {SECTIONS.slice(0, 3).map((name, index) => (
              <ExpandedItem
                key={name}
                id={name}
                hideTopBorder={index > 0}
                headerStyle={styles.row}
                expandHeader={<BaseText style={fonts.SEMIBOLD_14_20}>{name}</BaseText>}
              >
                <BaseText style={styles.details}>What belongs to it</BaseText>
              </ExpandedItem>
            ))}
          </ExpandedGroup>
        </Specimen>
      </Group>
      <Group title="Tabs">
        <Specimen label="TabBarLabel">
          <TabBarLabel label="Current" focused />
          <TabBarLabel label="History" />
        </Specimen>
        <Specimen wide label="CollapsibleTabs">
          <View style={styles.tabs}>
            <CollapsibleTabs tabs={tabs} renderHeader={header} scrollEnable />
          </View>
        </Specimen>
        <Specimen wide label="sharing the width">
          <View style={styles.tabs}>
            <CollapsibleTabs tabs={tabs.slice(0, 3)} />
          </View>
        </Specimen>
      </Group>
      <Group title="Grid">
        <Specimen wide label="half the row each; a third on wide screens">
          <Row>
            {SECTIONS.map((name) => (
              <Column key={name} size={50} lgSize={33}>
                <BaseText>{name}</BaseText>
              </Column>
            ))}
          </Row>
        </Specimen>
      </Group>
    </>
  ),
};

/**
 * `tabs` needs its fixed height because a Specimen gives none, and the tabs must be lower than
 * their content to have something to scroll.
 */
const styles = StyleSheet.create({
  pages: { height: 40 },
  row: { padding: 12 },
  details: { paddingHorizontal: 12 },
  tabs: { height: 280 },
  tabHeader: { height: 120, padding: 16, backgroundColor: colors.blue050 },
  tabContent: { padding: 16, backgroundColor: colors.gray100 },
});
