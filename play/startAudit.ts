/*
 * Runs the audit tasks and reducers against a local back end, without any screens. Each start
 * clears the device and the back end, signs a user in, starts a store and loads the wanted visits
 * into it. Requests pass through an adapter that can keep a call or its answer waiting, so a test
 * decides what happens in the meantime. The returned helpers either dispatch what a user would do,
 * read the current state, or ask the back end what reached it.
 */
import { combineReducers } from '@reduxjs/toolkit';
import axios from 'axios';
import { appLaunchValidationReducer } from '@/auth/launch/reducer';
import { profileReducer } from '@/auth/profile/reducer';
import { modalReducer } from '@/components/modals/reducer';
import { getFinalApiConfig } from '@/config/apiConfig/environments';
import {
  fetchActiveVisitSuccess,
  selectAuditPhotos,
  setStandardAndPicklistSelectedState,
  setStandardOrPicklistComment,
} from '@/features/AreaCoach/Audit/actions';
import { getActiveVisit } from '@/features/AreaCoach/Audit/api';
import { generatePhotoInfo, getAuditImageFolderPath } from '@/features/AreaCoach/Audit/keys';
import { auditReducer } from '@/features/AreaCoach/Audit/reducer';
import { auditSaga } from '@/features/AreaCoach/Audit/sagas';
import type { TPicklist, TStandard } from '@/features/AreaCoach/Audit/types';
import { auditSummaryReducer } from '@/features/AreaCoach/AuditSummary/reducer';
import { connectionChange } from '@/network/connectivity/actions';
import { networkReducer } from '@/network/connectivity/reducer';
import { networkManager } from '@/network/networkManager';
import { oneTimeStepsReducer } from '@/network/once/reducer';
import { checkConnection } from '@/platform/connectivity';
import { files } from '@/platform/files';
import { createLoadingReducer } from '@/state/loading';
import { onStoreNow } from '@/state/storedState';
import { createBackend } from '../backend/app.ts';
import { drawPhoto } from '../backend/photos/png.ts';
import { backendAdapter } from '../backend/testing/axiosAdapter.ts';
import { createWorldClient, inProcess } from '../backend/testing/client.ts';
import { clearDevice } from './platform';
import { startStore } from './startStore';
import { fakeTime, standStill } from './time';

export { pass } from './time';

const reducer = combineReducers({
  appLaunchValidation: appLaunchValidationReducer,
  audit: auditReducer,
  auditSummary: auditSummaryReducer,
  loading: createLoadingReducer(),
  modal: modalReducer,
  network: networkReducer,
  oneTimeSteps: oneTimeStepsReducer,
  profile: profileReducer,
});

/**
 * One back end serves all the tests of a test file; the reset in startAudit is what parts them.
 */
const backend = createBackend();
const world = createWorldClient(inProcess(backend));
/**
 * Kept apart from the adapter given to axios, which wraps this one to wait before or after it.
 */
const ask = backendAdapter(backend);

/** Calls that don't arrive, or aren't answered, before somebody lets them. */
let holds: { path: string; what: 'call' | 'answer'; release: Promise<void> }[] = [];

/**
 * Isn't set back by a new start, so every photo is drawn from another number although the files
 * share one name.
 */
let photos = 0;

/** Somebody of the local back end signs in, in place of whoever was there. */
export async function signIn(userName: string) {
  // The old tokens go first, so nothing of the previous user stays beside the new header.
  await networkManager.cleanTokens();
  networkManager.addAuthHeader((await world.signIn(userName)).idToken);
}

export const OXA = 7001;
export const CRUST = 7003;

/** An area coach's visits, over the local back end and on the test's clock. */
export async function startAudit(...visitIds: number[]) {
  fakeTime();
  jest.mocked(checkConnection).mockResolvedValue(true);
  onStoreNow(async () => true);
  await clearDevice();
  await world.reset();
  // A hold that an earlier test left unused would otherwise stop a call of this one.
  holds = [];
  // The first hold whose path occurs in the address is taken off the list before any waiting, so
  // one hold stops one request and a second hold on the same path is left for the next. With
  // 'call' the back end isn't asked until the release. With 'answer' it has already done its work
  // and only the reply is late, which is how a test gets a change that was saved but not
  // confirmed.
  axios.defaults.adapter = async (config) => {
    const hold = holds.find(({ path }) => config.url?.includes(path));
    holds = holds.filter((other) => other !== hold);
    if (hold?.what === 'call') await hold.release;
    const answer = await standStill(ask(config));
    // For a held call this promise is already resolved by now, so it waits only for a held answer.
    await hold?.release;
    return answer;
  };
  networkManager.setApiConfig(getFinalApiConfig('dev'));
  await signIn('rosa.delgado');
  const store = startStore(reducer, auditSaga);
  for (const visitId of visitIds) {
    // Puts the visit into the state by the success action itself, so a test begins with it loaded.
    // Without any ids the store starts with no visits.
    store.dispatch(fetchActiveVisitSuccess(await getActiveVisit(visitId), { visitId }));
  }

  const audit = () => store.getState().audit;
  // Looks in all visits, not in one: standard 7001 of category 3 is sought under "c:3_s:7001" in
  // each. Visits without that key add nothing, and if two have it their lists come joined.
  const picklistsOf = ({ id, categoryId }: TStandard) =>
    Object.values(audit().visits).flatMap(
      ({ pickLists }) => pickLists[`c:${categoryId}_s:${id}`] ?? [],
    );

  return {
    ...store,
    world,
    audit,
    picklistsOf,
    /** The standards of a visit, in its order. */
    standards: (visitId: number) =>
      Object.values(audit().visits[visitId]?.standards ?? {})
        .flat()
        .flatMap((id) => audit().visitsStandards.entities[id] ?? []),
    // Called without picklist ids, it dispatches an empty list for the standard.
    choose(visitId: number, standard: TStandard, ...picklistIds: number[]) {
      const { id: standardId, categoryId, subCategoryId } = standard;
      const place = { visitId, categoryId, subCategoryId, standardId };
      store.dispatch(setStandardAndPicklistSelectedState({ ...place, picklistIds }));
    },
    say(visitId: number, { id: standardId, categoryId, subCategoryId }: TStandard, text: string) {
      const place = { visitId, categoryId, subCategoryId, standardId };
      store.dispatch(setStandardOrPicklistComment({ comment: { text } }, place));
    },
    /** All photos are called alike, as on many phones. Gives the new one as the visit has it. */
    async takePhoto(visitId: number, item: TStandard | TPicklist) {
      photos += 1;
      const blob = async () => new Blob([new Uint8Array(drawPhoto(photos, 4, 4))]);
      global.fetch = jest.fn().mockResolvedValue({ blob });
      const path = await files.keep('blob:1', getAuditImageFolderPath(`${visitId}`), 'image.png');
      const { categoryId, subCategoryId } = item;
      // A picklist carries the id of its standard and is itself named by its own id; a standard
      // has only its own. Either way the photo's info is made with the standard's id.
      const ids =
        'standardId' in item
          ? { standardId: item.standardId, picklistId: item.id }
          : { standardId: item.id };
      const place = { visitId, categoryId, subCategoryId, ...ids };
      const photo = generatePhotoInfo(path, { fileName: 'image.png' }, visitId, ids.standardId);
      store.dispatch(selectAuditPhotos([photo], place));
      return { ...photo, place };
    },
    // Tells only the store. The mocked connection check goes on answering true.
    connect: (isConnected: boolean) => store.dispatch(connectionChange(isConnected)),
    // Comes from the back end, not from the store, so it shows what really arrived.
    held: async (visitId: number) => (await world.held('visits'))[visitId],
    /** Keeps the next such call or its answer on the way; gives what lets it arrive. */
    hold(path: string, what: 'call' | 'answer' = 'call') {
      // The promise runs its function at once, so by the return this is already the real release
      // and no longer the empty one.
      let arrive = () => {};
      const release = new Promise<void>((resolve) => {
        arrive = resolve;
      });
      holds.push({ path, what, release });
      return arrive;
    },
    /** What the back end was told of visits, oldest first. */
    sent: async () =>
      (await world.calls(undefined, 'v1/visits/*/standards/**')).map(
        ({ method, path, person, body, status }) => ({
          call: `${method} ${path.replace(/^.*standards\//, '')}`,
          person,
          body,
          status,
        }),
      ),
  };
}
