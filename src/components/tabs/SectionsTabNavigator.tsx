/*
 * Turns a routine's sections into tab descriptions for `CollapsibleTabs`, while the caller's two
 * components draw the label and the content. The section's id, as a string, is the tab's name and
 * so the link between the two sides: a screen calls `openSection` with a number, and the matching
 * tab is opened by its string.
 */
import { type ComponentType, memo, type ReactNode } from 'react';
import { BottomSheetProvider } from '@/components/bottomSheet/BottomSheetProvider';
import { CollapsibleTabs } from './CollapsibleTabs';
import type { TTabLabelProps } from './TabBar';

type TRoutine = { checklistId: number; storeId?: number | string };

export type TSectionTabProps = TRoutine & {
  sectionId: number;
  label: string;
  tabLabelProps: TTabLabelProps;
};

export type TSectionScreenProps = TRoutine & {
  sectionId: number;
  successRoutine?: boolean;
  isOverdue?: boolean;
  openSection: (sectionId: number) => void;
};

type TProps = TRoutine & {
  sectionsNavigationConfig?: readonly { sectionId: number; name: string }[];
  successRoutine?: boolean;
  isOverdue?: boolean;
  renderHeader?: () => ReactNode;
  ScreenComponent: ComponentType<TSectionScreenProps>;
  TabComponent: ComponentType<TSectionTabProps>;
  isLazy?: boolean;
};

/** One tab for each section of a routine, under the routine's header. They share one bottom sheet. */
export const SectionsTabNavigator = memo(function SectionsTabNavigator({
  sectionsNavigationConfig,
  checklistId,
  storeId,
  successRoutine,
  isOverdue,
  renderHeader,
  ScreenComponent,
  TabComponent,
  isLazy,
}: TProps) {
  // Undefined and an empty list both end here, before the header or the sheet's provider is drawn.
  if (!sectionsNavigationConfig?.length) return null;
  const tabs = sectionsNavigationConfig.map(({ sectionId, name }) => {
    const section = { sectionId, checklistId, storeId };
    // Named by id, not by title, so two sections with the same title still have different names.
    // The ids must differ within a routine.
    return {
      name: String(sectionId),
      renderLabel: (tabLabelProps: TTabLabelProps) => (
        <TabComponent {...section} label={name} tabLabelProps={tabLabelProps} />
      ),
      // A screen that calls `openSection(2)` ends in `openTab('2')`.
      renderContent: (openTab: (name: string) => void) => (
        <ScreenComponent
          {...section}
          successRoutine={successRoutine}
          isOverdue={isOverdue}
          openSection={(id) => openTab(String(id))}
        />
      ),
    };
  });
  return (
    <BottomSheetProvider>
      <CollapsibleTabs tabs={tabs} renderHeader={renderHeader} isLazy={isLazy} scrollEnable />
    </BottomSheetProvider>
  );
});
