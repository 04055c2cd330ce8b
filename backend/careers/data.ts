/**
 * Builds the job openings by pairing each of the six places with each of the four positions, which
 * gives 24 entries.
 */
const positions = [
  ['Shift Manager', 'Lead the evening team, keep the line moving and close the restaurant safely.'],
  ['Team Member', 'Welcome guests, prepare orders and keep the dining room spotless.'],
  ['Delivery Driver', 'Bring orders to our guests while they are hot. You need your own car.'],
  ['Assistant Manager', 'Plan shifts, train new colleagues and step in for the manager.'],
] as const;
const places = ['Cardiff', 'Denver', 'Toronto', 'Swansea', 'Boulder', 'Hamilton'] as const;

/**
 * The number stays unique while there are at most ten positions: Boulder (4) and Delivery Driver
 * (2) give 70042.
 */
export const openings = places.flatMap((name, place) =>
  positions.map(([positionType, description], position) => ({
    positionType,
    description: `<p>${description}</p>`,
    location: { name },
    internalOrExternal: position === 3 ? 'Internal' : 'External',
    clientId: '4410',
    jobId: String(70_000 + place * 10 + position),
  })),
);
