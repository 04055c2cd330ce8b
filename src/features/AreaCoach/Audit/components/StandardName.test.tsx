/*
 * Checks which level prefix stands before a standard's name, by rendering the title against a
 * small hand-made store for each table row. The rows differ in where the visit is found (active
 * visits, all visits or the current ratings), and in country, visit type, summary category, level
 * and brand.
 */
import { configureStore } from '@reduxjs/toolkit';
import { render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { EPrimaryBrand } from '@/config/brands';
import { EOXAAndKDSPVisitTypes } from '../../Visits/constants';
import { ESummaryCategory } from '../../Visits/ratings';
import { StandardName } from './StandardName';

const { QVRPLEK, FRCSelfStandards, DVOXA } = EOXAAndKDSPVisitTypes;
const { BrandStandards, FRCStandards, FoodSafety, Operations } = ESummaryCategory;

const visitId = 5;
const usa = { id: visitId, countryIsoCode: 'USA', visitType: QVRPLEK };
/**
 * Here the country code is empty and the store's country code says USA; its row still expects the
 * "SEC." prefix.
 */
const ofRatings = { id: visitId, countryIsoCode: '', storeCountryCode: 'USA', visitType: DVOXA };

const { QVR, FRC } = EPrimaryBrand;

// The first two rows differ only in the country: level 3 in food safety reads "L3." for GBR and
// "SIG." for USA. Level 0 expects no prefix.
it.each<[string, object, string | undefined, 0 | 1 | 2 | 3, EPrimaryBrand]>([
  ['L3. Clean', { active: { ...usa, countryIsoCode: 'GBR' } }, FoodSafety, 3, QVR],
  ['SIG. Clean', { active: usa }, FoodSafety, 3, QVR],
  ['SEC. Clean', { all: usa }, undefined, 2, QVR],
  ['SEC. Clean', { ratings: ofRatings }, BrandStandards, 1, QVR],
  ['L3. Clean', { active: usa }, BrandStandards, 3, QVR],
  ['L1. Clean', { active: { ...usa, visitType: FRCSelfStandards } }, FRCStandards, 1, QVR],
  ['Clean', { active: usa }, FoodSafety, 0, QVR],
  ['Clean', { active: usa }, Operations, 3, FRC],
  ['L3. Clean', {}, Operations, 3, FRC],
])('a standard’s title reads "%s"', async (title, lists, summaryCategory, bizLevel, brand) => {
  const { active, all, ratings } = lists as Record<string, object | undefined>;
  // A list that a row leaves out stays undefined instead of becoming an array that holds
  // undefined.
  const state = {
    visitsHome: { activeVisits: active && [active] },
    allVisits: { visits: all && [all], currentVisitRatings: ratings },
    profile: { selectedBrand: brand },
  };
  await render(
    <Provider store={configureStore({ reducer: () => state })}>
      <StandardName
        visitId={visitId}
        name="Clean"
        bizLevel={bizLevel}
        summaryCategory={summaryCategory}
      />
    </Provider>,
  );
  expect(screen.getByText(/Clean/)).toHaveTextContent(title);
});
