/*
 * Gives a common Dialog the companion's avatar and hands all other props through, so the caller
 * decides when it shows and what its buttons do.
 */
import type { ReactNode } from 'react';
import { portraitOf } from '@/core/companion-media';
import { Avatar, Dialog } from '@/ui';
import { useSession } from './use-session';

interface CompanionDialogProps {
  visible: boolean;
  title: string;
  message: string;
  onClose: () => void;
  buttons: ReactNode;
}

/** A question or a word that comes from the companion himself. */
export function CompanionDialog(props: CompanionDialogProps) {
  // Without an agent the dialog still opens, with a nameless avatar.
  const agent = useSession((session) => session.agent);
  return (
    <Dialog
      {...props}
      picture={<Avatar name={agent?.nickname ?? ''} picture={portraitOf(agent)} size={56} />}
    />
  );
}
