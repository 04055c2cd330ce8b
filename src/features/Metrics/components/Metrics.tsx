import { RoutineCard } from '@/features/Dashboard/components/RoutineCard';

/** The cards with a restaurant's figures, as far as its brand and country have them. */
export const Metrics = () => <RoutineCard />;
