/*
 * Gives components the toggles of the store, either as the plain map or as functions to ask; both
 * hooks render again when the reducer replaces the map.
 */
import { useSelector } from 'react-redux';
import { selectFeatureDecisions, selectFeatureToggles } from './selectors';

export const useFeatureToggles = () => useSelector(selectFeatureToggles);

export const useFeatureDecisions = () => useSelector(selectFeatureDecisions);
