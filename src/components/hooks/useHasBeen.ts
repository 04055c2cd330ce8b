import { useState } from 'react';

/** True from the first time on that the condition holds. */
export function useHasBeen(condition: boolean) {
  const [has, setHas] = useState(condition);
  if (condition && !has) setHas(true);
  return has;
}
