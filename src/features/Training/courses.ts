import { ETrainingsSections } from './constants';
import type { TTrainingCourse } from './types';

const DONE = 100;

/** The courses that somebody is at, and those that are behind them. */
export const getTrainingCoursesWithStatus = (courses: readonly TTrainingCourse[]) => ({
  [ETrainingsSections.IN_PROGRESS]: courses.filter(({ progress }) => progress !== DONE),
  [ETrainingsSections.COMPLETED]: courses.filter(({ progress }) => progress === DONE),
});
