import type { ReactNode } from 'react';
import { defaultCompanion } from '@/assets/home';
import { isSystemDefaultRoleAgent } from '@/core/companion-kinds';
import { resolveRemoteMediaUri } from '@/core/environment';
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
  const agent = useSession((session) => session.agent);
  const picture = isSystemDefaultRoleAgent(agent)
    ? defaultCompanion.head
    : resolveRemoteMediaUri(agent?.avatar);
  return (
    <Dialog
      {...props}
      picture={<Avatar name={agent?.nickname ?? ''} picture={picture} size={56} />}
    />
  );
}
