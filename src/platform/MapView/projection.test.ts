/*
 * Checks the scale and the grouping on a map of 400 by 800 pixels around 60° north, where the
 * cosine is a half and the numbers come out round.
 */
import { createProjection, groupMarkers } from './projection';

const region = { latitude: 60, longitude: 10, latitudeDelta: 0.1, longitudeDelta: 0.1 };
/**
 * Width and height both allow 4000 pixels per degree of longitude, which makes 8000 per degree of
 * latitude.
 */
const view = createProjection(region, { width: 400, height: 800 });

const markerAt = (id: string, north: number, east: number) => ({
  id,
  title: id,
  image: 0,
  coordinate: { latitude: region.latitude + north, longitude: region.longitude + east },
});

it('shows the whole region, with north up and the same scale both ways', () => {
  expect(view.toPoint(region)).toEqual({ x: 200, y: 400 });
  expect(view.toPoint({ latitude: 60, longitude: 10.05 }).x).toBeCloseTo(400);
  // At 60° a degree of latitude is twice as long as one of longitude.
  expect(view.toPoint({ latitude: 60.025, longitude: 10 }).y).toBeCloseTo(200);
});

it('groups markers that would cover each other, but never the selected one', () => {
  // 'b' lies 20 pixels from 'a', within the 36 that group; 'c' lies 160 away, and the last is far
  // outside.
  const markers = [
    markerAt('a', 0, 0),
    markerAt('b', 0, 0.005),
    markerAt('c', 0.02, 0),
    markerAt('far away', 3, 3),
  ];
  const idsOf = (selectedId?: string) =>
    groupMarkers(markers, view, selectedId).map((group) => group.markers.map(({ id }) => id));

  expect(idsOf()).toEqual([['a', 'b'], ['c']]);
  expect(idsOf('b')).toEqual([['a'], ['b'], ['c']]);
  // Nor does a later marker join the selected one.
  expect(idsOf('a')).toEqual([['a'], ['b'], ['c']]);
});
