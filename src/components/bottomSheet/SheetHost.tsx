import { PortalProvider } from '@gorhom/portal';
import type { ReactNode } from 'react';

export const SHEETS = 'sheets';

/** Sheets opened anywhere below show over all that is below. */
export const SheetHost = ({ children }: { children?: ReactNode }) => (
  <PortalProvider rootHostName={SHEETS}>{children}</PortalProvider>
);
