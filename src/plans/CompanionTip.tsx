import { portraitOf } from '@/core/companion-media';
import { useT } from '@/core/texts/use-texts';
import { Avatar, Button, Dialog } from '@/ui';

interface CompanionTipProps {
  /** Null hides it. */
  text: string | null | undefined;
  nickname?: string | null;
  avatar?: string | null;
  onClose: () => void;
  /** A second tap on what brought it must not take it away unread. */
  onlyByButton?: boolean;
}

/** What a companion says to something that was planned or done. */
export function CompanionTip({
  text,
  nickname,
  avatar,
  onClose,
  onlyByButton = false,
}: CompanionTipProps) {
  const t = useT();
  const name = nickname || t('小Zorbel');
  return (
    <Dialog
      visible={!!text}
      picture={
        <Avatar
          name={name}
          picture={portraitOf({ nickname: name, avatar: avatar ?? undefined })}
          size={64}
        />
      }
      title={name}
      message={text ?? ''}
      onClose={onlyByButton ? () => {} : onClose}
      buttons={<Button label={t('知道了')} onPress={onClose} />}
    />
  );
}
