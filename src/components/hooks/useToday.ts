import { useEffect, useState } from 'react';
import { getDayDate } from '@/utils/dates';
import { MIN_IN_MS } from '@/utils/time';

/** The day on this device, "YYYY-MM-DD". It changes at midnight: devices stay on for days. */
export function useToday() {
  const [today, setToday] = useState(() => getDayDate());
  useEffect(() => {
    const timer = setInterval(() => setToday(getDayDate()), MIN_IN_MS);
    return () => clearInterval(timer);
  }, []);
  return today;
}
