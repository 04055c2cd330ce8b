/*
 * Calls the app's own API functions against a back end in the same process, so that a request or
 * an answer on which the two disagree shows up here. Axios gets an adapter bound to that back end,
 * and the network manager holds the address configuration and the token. All tests share one back
 * end and one token, and nothing is reset between them: what one test writes or whom it signs in
 * stays for the next.
 */
import axios from 'axios';
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import { fetchFeatureFlagConfig } from '@/config/featureToggles/api';
import * as feed from '@/features/ActivityFeed/api';
import {
  getAllFranchiseesByCountryIsoCode,
  getMyStoreLeaderboard,
  getMyTeamLeaderboard,
  getRestaurantsRoutinesStatusCount,
  getUserCountries,
  getUserRegions,
  getUsers,
} from '@/features/AreaCoach/Dashboard/api';
import {
  deleteActiveVisit,
  getActiveVisits,
  getVisitCourse,
  getVisitRatings,
  getVisits,
  getVisitTypes,
} from '@/features/AreaCoach/Visits/api';
import { getRestaurantRoutineMetrics } from '@/features/Metrics/api';
import { getHistoryChecklists, getHistoryChecklistsByStores } from '@/features/RoutineHistory/api';
import { putChecklistItemsOffline } from '@/features/Routines/answers/api';
import { getChecklists, getChecklistsV2 } from '@/features/Routines/lists/api';
import {
  postCheckListAttachments,
  removeChecklistAttachments,
} from '@/features/Routines/photos/api';
import { getIoTData } from '@/features/Routines/sensors/api';
import { getSnoozeList } from '@/features/Routines/snoozes/api';
import { patchSubmitChecklistV1 } from '@/features/Routines/submissions/api';
import {
  getConfigRoutines,
  getEquipment,
  getIotDevices,
  getStoreAssets,
  getStoreSchedule,
  getStoreTimezones,
  patchStoreSchedule,
  putEquipment,
  putStoreAssets,
  putStoreTimezone,
} from '@/features/StoreProfile/api';
import { toAssetsBody } from '@/features/StoreProfile/assetsRecord';
import {
  getCurrentShift,
  getShifts,
  getStore,
  getUserStores,
  postShiftAssignments,
} from '@/features/stores/api';
import { getUserDateScore, getUserScore, getUserScoreHeader } from '@/features/UserScores/api';
import { networkManager } from '@/network/networkManager';
import { now } from '@/utils/clock';
import { getDayDate } from '@/utils/dates';
import { DAY_IN_MS } from '@/utils/time';
import { availableTimezones } from '@/utils/timezones';
import { createBackend } from './app.ts';
import { backendAdapter } from './testing/axiosAdapter.ts';
import { createWorldClient, inProcess } from './testing/client.ts';

/**
 * No clock is passed, so this back end runs on real time. Dates below are therefore reckoned from
 * now instead of being written out.
 */
const backend = createBackend();

beforeAll(async () => {
  // This replaces the default adapter for the whole axios module, and must come before the first
  // API call. The sign-in goes through the in-process client instead, and its token is then handed
  // to the app's network manager.
  axios.defaults.adapter = backendAdapter(backend);
  networkManager.setApiConfig(getFinalApiConfig('dev'));
  const { idToken } = await createWorldClient(inProcess(backend)).signIn('ben.okafor');
  networkManager.addAuthHeader(idToken);
});
afterAll(() => backend.close());

it('takes what the app sends for a restaurant’s profile, and gives it back', async () => {
  const storeId = 1102;
  // Nothing is compared for these two calls. They only have to resolve, as a rejected one fails
  // the test.
  await getStore(storeId);
  await fetchFeatureFlagConfig();
  const schedule = await getStoreSchedule(storeId);
  // Only Monday is sent, yet the whole schedule is expected back: a patch has to leave the other
  // six days as they were.
  expect(await patchStoreSchedule(storeId, { MONDAY: schedule.MONDAY })).toEqual(schedule);

  // Each round writes back just what it has read, so a field that is lost or altered on the way
  // breaks the comparison. Assets are read once more after the write, as their answer has another
  // shape than the body that toAssetsBody makes.
  for (const withSensors of [false, true]) {
    const { equipments } = await getEquipment(storeId, withSensors);
    expect(await putEquipment(storeId, equipments, withSensors)).toEqual({ equipments });
    const assets = await getStoreAssets(storeId);
    await putStoreAssets(storeId, toAssetsBody(assets, false), withSensors);
    expect(await getStoreAssets(storeId)).toEqual(assets);
  }

  const { name } = await getStoreTimezones(storeId);
  // The back end's zone must be in the app's own list, since putStoreTimezone takes the entry and
  // not merely its name.
  const zone = availableTimezones.find((timezone) => timezone.name === name);
  if (!zone) throw new Error(`The app doesn’t know the zone ${name}.`);
  await putStoreTimezone(storeId, zone);
  // The zone just saved is the restaurant's own, so naming it must give the same routines as
  // leaving it out.
  expect(await getConfigRoutines(storeId, zone)).toEqual(await getConfigRoutines(storeId));
  expect((await getIotDevices(storeId)).length).toBeGreaterThan(0);
});

it('takes what the app sends while a shift’s routines are filled in', async () => {
  const storeId = 1102;
  expect((await getUserStores()).stores.map(({ id }) => id)).toContain(storeId);
  const [shift] = await getShifts(storeId);
  if (!shift) throw new Error('No shift is running.');
  // The current shift is asked for only after this assignment, and has to belong to the same
  // restaurant.
  await postShiftAssignments(storeId, shift.id);
  expect((await getCurrentShift())?.store?.id).toBe(storeId);

  const status = 'IN_PROGRESS,COMPLETED,NOT_STARTED,OVERDUE';
  const type = 'MANDATORY_ROUTINE';
  await getChecklistsV2({ storeId, shiftId: shift.id, type, status });
  const { checklists } = await getChecklists(storeId, shift.id);
  // The routine is found by its name in the back end's data; renaming it there ends this test with
  // the error below. The check of the first item also ensures that there is one to hang a photo on
  // and one to submit.
  const routine = checklists.find(({ name }) => name === 'Dining room and rest rooms');
  const items = routine?.sections?.[0]?.items ?? [];
  if (!routine || !items[0]) throw new Error('The short routine is missing.');

  // The photo is added and taken away again before any answer is sent, so the routine is submitted
  // without it. If no photo came back, the removal would ask for id 0.
  const [photo] = await postCheckListAttachments(
    [{ imageBase64: 'QQ==' }],
    routine.id,
    items[0].id,
  );
  await removeChecklistAttachments(photo?.id ?? 0, routine.id, items[0].id);
  // Every item gets the same answer, whatever its type. An item without a type sends an empty one.
  const answers = items.map(({ id, type: { name } = {} }) => ({
    id,
    type: name ?? '',
    contentType: ['VALUE' as const],
    value: 'yes',
    imageBase64: null,
  }));
  // The answers are split so that both ways of sending are used and each item is answered once: of
  // five items, the last four go ahead here and the first travels with the submission.
  await putChecklistItemsOffline(routine.id, answers.slice(1));
  const submission = { status: 'COMPLETED', items: answers.slice(0, 1), location: {} };
  await patchSubmitChecklistV1(routine.id, {
    ...submission,
    submitTimestamp: new Date().toISOString(),
  });

  await getSnoozeList({ storeId, offset: 0 });
  expect((await getIoTData(routine.id, storeId, shift.id)).length).toBeGreaterThan(0);
  const filters = { offset: 0, pageSize: 20, name: [], status: [], dateFrom: null };
  // The history is read after the submission, and the routine must be on its first page of twenty.
  const { items: past = [] } = await getHistoryChecklists({ ...filters, storeId });
  expect(past.map(({ id }) => id)).toContain(routine.id);
  const sorted = { ...filters, sortBy: 'completion_time_seconds', sortDir: 'desc' };
  // A full page is expected, so the restaurant needs at least twenty past routines in the back
  // end's data.
  expect(
    (await getHistoryChecklistsByStores({ ...sorted, storeIds: [storeId] })).items,
  ).toHaveLength(20);
});

it('tells an area coach of visits, and deletes one', async () => {
  // The new token replaces the earlier one in the network manager, and stays there for the next
  // test, which signs nobody in.
  const { idToken } = await createWorldClient(inProcess(backend)).signIn('rosa.delgado');
  networkManager.addAuthHeader(idToken);

  expect((await getVisitTypes('creation')).map(({ name }) => name)).toContain('Smart Visit');
  const countryTypes = await getVisitTypes('view', 'COUNTRY');
  // Comparing sets proves two things at once: at least one type came back, and none of them has
  // another level.
  expect(new Set(countryTypes.map(({ visitLevel }) => visitLevel))).toEqual(new Set(['COUNTRY']));

  const [visit] = await getActiveVisits();
  if (!visit) throw new Error('No visit is open.');
  await deleteActiveVisit(visit.id);
  // Four are left after one is deleted, so the test counts on five open visits at the start.
  // Opening or closing one for this coach earlier in the file would upset it.
  expect(await getActiveVisits()).toHaveLength(4);

  const filters = { query: '', visitLevel: 'STORE', visitEntityType: 'REAL' } as const;
  const page = await getVisits({ ...filters, status: 'FINISHED', visitType: 'Safety' }, 0);
  // One finished visit is followed through three calls. The list, the ratings and the course must
  // tell the same of it.
  const [finished] = page.items;
  if (!finished) throw new Error('No visit is finished.');
  expect(finished).toMatchObject({ visitType: 'Safety', isCompleted: true, isTest: false });
  expect((await getVisitRatings(finished.id)).visitType).toBe('Safety');
  expect((await getVisitCourse(finished.id)).finishedAt).toBe(finished.finishedAt);
});

it('rates people, each in their restaurant', async () => {
  const about = { storeId: 1102, userId: 202, period: 'MONTH' } as const;
  const { chart = {}, overallScore } = await getUserScore(about);
  // Keys that are dates keep the order in which they were added, so this takes the chart's last
  // entry. Its score must be the overall one, and the two calls below must agree with it.
  const [last = ''] = Object.keys(chart).slice(-1);
  expect(chart[last]).toBe(overallScore);
  expect(await getUserDateScore({ ...about, date: last })).toMatchObject({ overallScore });
  expect(await getUserScoreHeader(about)).toMatchObject({ overallScore });
});

it('sums up a coach’s restaurants as each of them counts for itself, and ranks them', async () => {
  const { idToken } = await createWorldClient(inProcess(backend)).signIn('owen.pryce');
  networkManager.addAuthHeader(idToken);

  const [country] = await getUserCountries();
  const countryIsoCode = country?.countryIsoCode ?? '';
  const [franchisee, ...others] = await getAllFranchiseesByCountryIsoCode([countryIsoCode]);
  // With no others, the franchisee taken here is not an arbitrary one of several, and the region
  // and areas below rest on it.
  expect(others).toEqual([]);
  const franchiseeId = franchisee?.aisOrganizationId;
  const [region] = await getUserRegions(countryIsoCode, franchiseeId);
  const areas = region?.areas ?? [];
  const scope = { countryIsoCode, franchiseeId, regionId: region?.regionId };
  const days = { dateFrom: getDayDate(now() - 20 * DAY_IN_MS), dateTo: getDayDate(now()) };

  // Promise.all keeps the order of the areas, whichever answer comes first. The first area is thus
  // the large one with 400 restaurants, and the second the small one with 24.
  const [large, small] = await Promise.all(
    areas.map(({ areaId }) => getRestaurantsRoutinesStatusCount({ ...scope, ...days, areaId })),
  );
  expect([large?.length, small?.length]).toEqual([400, 24]);
  const [store] = small ?? [];
  const alone = await getRestaurantRoutineMetrics(store?.storeId ?? 0, days.dateFrom, days.dateTo);
  // The area's answer leaves out statuses that count nothing, so they are dropped here before the
  // two are compared. Matching content and length together ignores the order but lets no surplus
  // entry through.
  const counted = alone.filter(({ totalRoutine }) => totalRoutine);
  expect(store?.statuses).toEqual(expect.arrayContaining(counted));
  expect(store?.statuses).toHaveLength(counted.length);

  // The second area is the small one, so a page of 24 holds all its restaurants.
  const page = { ...scope, areaId: areas[1]?.areaId, period: 'MONTH', offset: 0 } as const;
  const { items } = await getMyStoreLeaderboard({ ...page, pageSize: 24 });
  const scores = items.map(({ score = 0 }) => score);
  // toSorted makes a copy. Sorting in place would compare the list with itself and pass in any
  // order.
  expect(scores).toEqual(scores.toSorted((one, other) => other - one));
  const [best] = items;
  // There is room for three, but the best restaurant's number must find that one alone, with the
  // same score and place as in the full list.
  const search = { ...page, pageSize: 3, query: best?.corvelNumber };
  expect((await getMyStoreLeaderboard(search)).items).toEqual([best]);

  const [member] = (await getMyTeamLeaderboard({ ...page, pageSize: 1 })).items;
  const about = { storeId: member?.storeId ?? 0, userId: member?.userId ?? 0, period: page.period };
  // The ranking and the person's own page must come to the same score for the same period.
  expect((await getUserScore(about)).overallScore).toBe(member?.score);
  const number = { internalStoreNumber: member?.internalStoreNumber ?? 0, period: page.period };
  expect((await getUsers(number, 0)).items[0]).toMatchObject({ id: member?.userId });
});

it('takes what the app publishes, and all that people do with it', async () => {
  const { idToken } = await createWorldClient(inProcess(backend)).signIn('mia.hartley');
  networkManager.addAuthHeader(idToken);

  const file = { fileName: 'Rota.pdf', base64data: 'QQ==' };
  const [group] = await feed.getActivityFeedGroups(1101);
  if (!group) throw new Error('There is nobody to write to.');
  // Groups are asked for in two ways: by restaurant above, and here by the id of a group with no
  // restaurant given.
  expect((await feed.getActivityFeedGroups(undefined, group.id)).length).toBeGreaterThan(0);
  const { items: authors } = await feed.getFeedCustomGroup({
    offset: 0,
    pageSize: 20,
    type: 'FIXED',
    includeStaticGroup: true,
  });
  // An author with exactly one group is picked. Its details are checked by name, and its id goes
  // into the post below as customGroupId.
  const author = authors.find(({ groups = [] }) => groups.length === 1);
  expect((await feed.getFeedCustomGroupDetailById(String(author?.id)))?.name).toBe(author?.name);
  // The search text is unfinished, in lower case and accented, and must still find her.
  const [ana] = (await feed.getUsers('ana dí')).items;
  if (!ana) throw new Error('Ana isn’t found by her name.');

  const written = { groups: [group], customGroupViewers: [], language: null };
  // The mention's coords are a start and an end that is not included: in "Hello Ana Diaz" the name
  // begins at 6 and is 8 long, so it ends at 14. The media and the attachment are uploaded one
  // after the other while this argument is built, before the post itself is sent.
  const { id } = await feed.postNewPost({
    ...written,
    content: 'Hello Ana Diaz',
    mentions: [{ name: 'Ana Diaz', velmoraId: ana.velmoraId, coords: [6, 14] }],
    medias: [await feed.postMedia(file)],
    attachments: [await feed.postAttachment(file)],
    tips: [{ tipId: '12ab', title: 'Tip', category: 'Routines', image: '' }],
    poll: {
      endedAt: new Date(Date.now() + DAY_IN_MS).toISOString(),
      survey: { questions: [{ text: '', answers: [{ text: 'A' }, { text: 'B' }] }] },
    },
    customGroupId: author?.id,
  });
  const [poll] = (await feed.getPostDetails(id)).feedMetadata;
  // Besides catching a missing poll, this check narrows the type, without which feedInfo has no
  // campaign or questions to read.
  if (poll?.type !== 'POLL_DETAIL') throw new Error('The poll is missing.');
  const { campaignId, questions } = poll.feedInfo;
  // The survey was sent without ids. The vote needs those the back end gave, and so takes them
  // from the post as it was read back.
  const [question] = Object.values(questions);
  const vote = { questionId: question?.id ?? 0, answerId: question?.answers[0]?.id ?? 0 };
  await feed.postUserVotePoll(id, campaignId, vote);

  const heart = await feed.postUserReaction(id);
  // The list must hold just this reaction, which also shows that a new post starts with none.
  // Comments are checked in the same way below.
  expect((await feed.getPostReactions(id, 0)).items).toEqual([heart]);
  await feed.removeUserReaction(id, heart.id);
  const comment = await feed.postUserComment(id, { content: 'Hi', mentions: [] });
  expect((await feed.getPostComments(id, 0)).items).toEqual([comment]);
  expect(await feed.getPostCommentById(id, comment.id)).toEqual(comment);
  await feed.removeComment(id, comment.id);
  await feed.registerPostView(id);
  // The details were read earlier, yet the total must be one after a single registered view.
  expect((await feed.getPostViews(id, 0)).totalElements).toBe(1);
  // The back end marks a translation with its language and keeps the text: "Hello Ana Diaz" comes
  // back as "[fr] Hello…".
  expect((await feed.getFeedTranslation(id, 'fr')).content).toMatch(/^\[fr\] Hello/);
  // This has to come last, as every call above needs the post's id.
  await feed.removePost(id);

  const [badge] = (await feed.getActivityFeedAwardBadges())[0]?.badges ?? [];
  // The draft is empty, so the text rests on the name and the badge's title. It is then published
  // as it came.
  const { recognitionText } = await feed.getGeneratedRecognitionText({
    name: 'Ana',
    theme: badge?.title ?? '',
    draftText: '',
  });
  await feed.postNewRecognition({
    ...written,
    content: recognitionText,
    badgeId: badge?.id ?? '',
    taggedUsers: [ana],
  });
  expect((await feed.getUserRecognitions(0)).items.length).toBeGreaterThan(0);
  expect(await feed.getWhitelistedDomain()).toContain('velmora.example');
});
