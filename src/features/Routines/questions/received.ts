import { EChecklistItemInputSources as ESources } from './constants';
import { getAllItemsFromSection, isMFTInputTypes, verifyValueWithCA } from './rules';
import type { TChecklist, TChecklistItem, TChecklistSection } from './types';

const hasSource = (sections: TChecklistSection[], takes: (item: TChecklistItem) => boolean) =>
  sections.some((section) => getAllItemsFromSection(section).some(takes));

function withDevices(checklist: TChecklist): TChecklist {
  const { sections = [] } = checklist;
  return {
    ...checklist,
    isAllowedMft: hasSource(sections, ({ inputTypes }) => isMFTInputTypes(inputTypes)),
    isAllowedIOT: hasSource(
      sections,
      ({ inputTypes }) => inputTypes?.includes(ESources.IOT) ?? false,
    ),
  };
}

/** A question that comes without a type has no input here, but it must not take the screen away. */
export const withTypes = (received: readonly TChecklistItem[] = []) =>
  received.map((item) => (item.type ? item : { ...item, type: { name: '' } }));

export const changeItems = (
  sections: readonly TChecklistSection[] | undefined,
  change: (items?: readonly TChecklistItem[]) => TChecklistItem[],
) =>
  sections?.map((section) => ({
    ...section,
    items: change(section.items),
    groups: section.groups?.map((group) => ({ ...group, items: change(group.items) })),
  }));

/** A routine as the back end sends it, with what the app has to know of its questions. */
export const toChecklist = (received: TChecklist) =>
  withDevices({
    ...received,
    sections: changeItems(received.sections, (items) => verifyValueWithCA(withTypes(items))),
  });
