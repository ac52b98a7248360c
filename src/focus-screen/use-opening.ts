import { useState } from 'react';

/** What a sheet works with is made anew each time that it opens. */
export function useOpening<Opened>(open: boolean, create: () => Opened) {
  const [opened, setOpened] = useState<Opened | null>(null);
  if (open && !opened) setOpened(create);
  if (!open && opened) setOpened(null);
  return opened;
}
