/*
 * Runs the rating sheet against a real store state and checks what ends up in the feedbacks of the
 * visit. The helper loads a visit, replaces its focus areas by the given names and makes it the
 * active one, which the stepper needs before it can show any pages.
 */
import { openScreen } from '@play/openScreen';
import { fireEvent, screen } from '@testing-library/react-native';
import { fetchActiveVisitSuccess, setActiveVisitId } from '../actions';
import { getActiveVisit } from '../api';
import { selectAuditInformationByVisitId } from '../selectors';
import { SmartVisitRating } from './SmartVisitRating';

const visitId = 7004;
/**
 * Shared by the tests, so openSheet clears it and the counts below are those of a single test.
 */
const onClose = jest.fn();

async function openSheet(...names: string[]) {
  onClose.mockClear();
  const app = await openScreen(() => <SmartVisitRating onClose={onClose} />, {
    user: 'rosa.delgado',
  });
  // The code is what a feedback carries as its category, so 'Speed' is expected back as 'SPEED'.
  const focusAreas = names.map((name) => ({ name, code: name.toUpperCase() }));
  const visit = await getActiveVisit(visitId);
  await app.dispatch(fetchActiveVisitSuccess({ ...visit, focusAreas }, { visitId }));
  await app.dispatch(setActiveVisitId(visitId));
  return {
    ...app,
    press: (name: string) => fireEvent.press(screen.getByLabelText(name)),
    feedbacks: () => selectAuditInformationByVisitId(app.getState(), visitId)?.feedbacks,
  };
}

it('asks for one area after the other, counts the last press, and ends with a comment', async () => {
  const app = await openSheet('Speed', 'Taste');
  await app.shows('1/3');
  await app.press('2 of 5 stars: Could be better');
  // Comes before the pages move on, so it replaces the 2 stars.
  await app.press('4 of 5 stars: Good');
  // Held on to while its page is still there, to be pressed after the next one has come. That late
  // press must not turn the 4 into a 3.
  const leaving = screen.getByLabelText('3 of 5 stars: Just okay');
  await app.shows('2/3');
  await fireEvent.press(leaving);
  await app.press('1 of 5 stars: Bad');
  await app.shows('3/3');
  await fireEvent.changeText(
    screen.getByPlaceholderText('Tell us what you think (optional)'),
    'ok',
  );
  await fireEvent.press(screen.getByText('Rate'));
  expect(app.feedbacks()).toEqual([
    { category: 'SPEED', rating: 4 },
    { category: 'TASTE', rating: 1 },
    { category: 'OVERALL', comment: 'ok' },
  ]);
  expect(onClose).toHaveBeenCalledTimes(1);
});

it('keeps nothing of what is skipped', async () => {
  const app = await openSheet('Speed');
  const before = app.feedbacks();
  await app.press('5 of 5 stars: Highly useful');
  await fireEvent.press(screen.getByText('Skip'));
  expect(onClose).toHaveBeenCalledTimes(1);
  // The same object as before: the stars went into the progress, and the feedbacks were not
  // touched.
  expect(app.feedbacks()).toBe(before);
});

it('asks for a comment only where a visit has no areas', async () => {
  const app = await openSheet();
  await app.shows('1/1');
  await fireEvent.press(screen.getByText('Rate'));
  expect(app.feedbacks()).toEqual([]);
});
