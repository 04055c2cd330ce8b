/*
 * Turns the written chapters of a questionnaire into the tree of categories, subcategories,
 * standards, answers and details that belongs to one visit. buildForm owns a counter and hands it
 * down through the other builders, so ids follow the order in which the tree is walked. Answers,
 * comments and photos are keyed by these ids, so a change in that order would attach them to other
 * items.
 */
import type { Category, Picklist, Standard, SubPicklist } from './schemas.ts';
import type { Chapter, Choice, Detail, Question } from './standards/words.ts';

type NextId = () => number;

/**
 * Serves for details and, through buildChoice, for the part that answers share with them. Without
 * a value, both the type and the range of the comment stay undefined.
 */
const buildDetail = (detail: Detail, nextId: NextId, parentCode: string): SubPicklist => {
  const id = nextId();
  return {
    id,
    dataType: 'SubPicklist',
    itemCode: `${parentCode}.${id}`,
    name: detail.name,
    description: detail.about,
    auditorNote: detail.note,
    photoCommentType: detail.value?.[0],
    photoCommentRange: detail.value?.[1],
    maxPhotoCount: detail.mostPhotos,
    picklistPhotoRequired: detail.needsPhoto ?? false,
  };
};

const buildChoice = (choice: Choice, nextId: NextId, parentCode: string): Picklist => {
  // The code is taken out because it is the prefix for the details: answer S70125.70126 has a
  // detail S70125.70126.70127.
  const { id, itemCode, ...common } = buildDetail(choice, nextId, parentCode);
  // dataType has to come after the spread, which brings along "SubPicklist" from buildDetail.
  return {
    id,
    itemCode,
    ...common,
    dataType: 'Picklist',
    scoring: choice.scoring,
    scoringValue: choice.score,
    keyName: choice.key,
    bizType: choice.business,
    standards: (choice.details ?? []).map((detail) => buildDetail(detail, nextId, itemCode)),
  };
};

const buildQuestion = (question: Question, nextId: NextId): Standard => {
  // Taken before the choices are built, so a standard has a lower number than its answers, and
  // they than their details.
  const id = nextId();
  const itemCode = `S${id}`;
  // Two flags follow from whether a value is there at all, so a repetition count of 0 still sets
  // deviatedInPreviousVisit.
  return {
    id,
    dataType: 'Standard',
    itemCode,
    name: question.name,
    description: question.about,
    auditorNote: question.note,
    wikiLink: question.wiki,
    summaryCat: question.summary,
    safetyCode: question.code,
    bizLevel: question.level,
    points: question.points ?? 1,
    singlePicklistDriven: question.isSingle ?? false,
    closureDecision: question.closure !== undefined,
    closureType: question.closure,
    scoringGroupId: question.group,
    scoringParentGroupId: question.family,
    dataOnly: question.isDataOnly ?? false,
    maxPhotoCount: question.mostPhotos,
    numberOfDeviatedRepetitions: question.repeated,
    deviatedInPreviousVisit: question.repeated !== undefined,
    standards: question.choices.map((choice) => buildChoice(choice, nextId, itemCode)),
  };
};

/**
 * Gives every item of a visit an id that no item of any visit has. As in tables that have grown for
 * years, some ids begin with others, and the first category hasn't the lowest.
 */
export function buildForm(chapters: readonly Chapter[], visitId: number): Category[] {
  // The places from 1 up to the number of chapters are kept for the categories; everything else
  // counts on from there.
  let last = chapters.length;
  // Joins digits and doesn't add: visit 7012 and place 4 give 70124, place 40 gives 701240.
  const toId = (place: number) => Number(`${visitId}${place}`);
  const nextId = () => {
    last += 1;
    return toId(last);
  };
  // Categories are numbered backwards. With three chapters in visit 7012 they get 70123, 70122 and
  // 70121, and the first subcategory gets 70124.
  return chapters.map(({ name, parts }, index) => ({
    id: toId(chapters.length - index),
    dataType: 'Category',
    itemCode: `C${index + 1}`,
    name,
    standards: parts.map((part) => ({
      id: nextId(),
      dataType: 'SubCategory',
      itemCode: `C${index + 1}.${part.name}`,
      name: part.name,
      standards: part.questions.map((question) => buildQuestion(question, nextId)),
    })),
  }));
}
