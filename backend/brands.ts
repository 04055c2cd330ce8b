/*
 * Checks brand codes at run time; Brand is derived from them.
 */
import { z } from 'zod';

export const brandSchema = z.enum(['DV', 'DV-US', 'QVR', 'FYB', 'VMX', 'FRC', 'TRK']);
export type Brand = z.output<typeof brandSchema>;
