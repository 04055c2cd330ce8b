/*
 * Builds the sections and items of a routine from a template, with a fresh id for each.
 * `buildSections` goes through sections and groups, `buildItems` flattens follow-ups into the
 * list, and `buildItem` makes a single unanswered item. Only questions that stand directly in a
 * section can be snoozed, as the snoozing times aren't passed on to groups or follow-ups.
 */
import type { Item, Limits, Section } from './schemas.ts';
import type { Question, Template } from './templates.ts';

/** Gives a number that no other routine, question or photo of the world has. */
export type NextId = () => number;

type Snoozing = { untilNextRoutine: string; untilNextShift: string; untilDate: string };

/**
 * All yes-or-no items share this one array, so changing it through one item would change the
 * others.
 */
const yesNoOptions = [
  { key: 'yes', description: 'Yes' },
  { key: 'no', description: 'No' },
  { key: 'n/a', description: 'N/A' },
];

/**
 * Naming a photo or comment at all makes it possible, and `required` makes it compulsory too.
 * Corrective actions need both limits and actions; with either missing there are none. The sensor
 * pair is split up, so PREP_TABLE with 2 becomes the equipment and its unit.
 */
export function buildItem(question: Question, nextId: NextId, snoozing?: Snoozing): Item {
  const { type, name, photo, comment, limits, actions, actionNeeds = [], sensor } = question;
  return {
    id: nextId(),
    name,
    details: question.details,
    tagName: question.tag,
    matrixQuestionTitle: question.title,
    type: {
      name: type,
      values: type === 'YESNO' ? yesNoOptions : undefined,
      imageSupported: photo !== undefined,
      imageRequired: photo === 'required',
      commentSupported: comment !== undefined,
      commentRequired: comment === 'required',
    },
    value: null,
    notAvailable: false,
    inputTypes: [...(question.inputs ?? ['USER' as const])],
    outOfRange: false,
    attachments: [],
    equipment: sensor?.[0],
    order: sensor?.[1],
    correctiveActions: limits &&
      actions && {
        id: nextId(),
        value: limits,
        actions: actions.map((action) => ({ actionId: nextId(), action, selected: false })),
        commentRequired: actionNeeds.includes('comment'),
        imageRequired: actionNeeds.includes('photo'),
        outOfRange: false,
      },
    snoozeOptions:
      question.canSnooze && snoozing
        ? [
            { id: 1, name: 'NEXT_SHIFT', maxSnoozeTimestamp: snoozing.untilNextShift },
            { id: 2, name: 'NEXT_ROUTINE', maxSnoozeTimestamp: snoozing.untilNextRoutine },
            { id: 3, name: 'PICK_A_DATE', maxSnoozeTimestamp: snoozing.untilDate },
          ]
        : undefined,
  };
}

/** Follow-ups stand after the question that leads to them, in the same list. */
function buildItems(questions: readonly Question[], nextId: NextId, snoozing?: Snoozing): Item[] {
  return questions.flatMap((question) => {
    const item = buildItem(question, nextId, snoozing);
    const { after, questions: next = [] } = question.followUps ?? {};
    // Goes down through follow-ups of follow-ups, so the result already holds the deeper levels,
    // linked to their own parents.
    const followUps = buildItems(next, nextId);
    // Links direct follow-ups only. If A leads to B and B to C, the list for A is B and C, but C
    // already depends on B and must keep that parent.
    for (const followUp of followUps.filter(({ dependency }) => !dependency)) {
      followUp.dependency = {
        parentItemId: item.id,
        expectedValue: after ?? ({} satisfies Limits),
        status: 'PENDING',
      };
      item.dependents = [...(item.dependents ?? []), followUp.id];
    }
    return [item, ...followUps];
  });
}

/**
 * Ids are drawn in reading order, with each section and group before the items it holds.
 */
export const buildSections = (template: Template, nextId: NextId, snoozing?: Snoozing): Section[] =>
  template.sections.map(({ name, description, questions, groups = [] }) => ({
    id: nextId(),
    name,
    description,
    items: buildItems(questions, nextId, snoozing),
    groups: groups.map((group) => ({
      id: nextId(),
      name: group.name,
      description: group.description,
      detail: group.detail,
      items: buildItems(group.questions, nextId),
    })),
  }));
