/*
 * Describes the answer about a store's trainings as schemas and derives the types from them, so
 * that check and type can't drift apart.
 */
import * as v from 'valibot';
import { detail, detailOr, listOf, timestamp } from '@/network/answers';

const text = detail(v.string());

/**
 * Progress and completedAt can each be undefined, and whoever shows a course has to allow for
 * that.
 */
const course = v.object({
  name: v.string(),
  /** In per cent. */
  progress: detail(v.number()),
  completedAt: detail(timestamp),
});
export type TTrainingCourse = v.InferOutput<typeof course>;

/** Somebody who works in a restaurant, with their courses. */
const teamMember = v.object({
  velmoraId: v.string(),
  firstName: text,
  lastName: text,
  operationalRole: text,
  courses: detailOr(listOf(course), []),
});
export type TTeamMemberTraining = v.InferOutput<typeof teamMember>;

export const storeTrainings = listOf(teamMember);

/** By restaurant. */
export type TTrainingsState = Record<string, TTeamMemberTraining[] | undefined>;

export type TTrainingParams = { TEAM_MEMBER_TRAINING_DETAIL: { velmoraId: string } };
