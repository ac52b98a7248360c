import { type ReactNode, useState } from 'react';
import { useT } from '@/core/texts/use-texts';
import { Dialog, IconButton, UI_SPACE } from '@/ui';

interface Props<Thing> {
  /** Nothing closes the card; it keeps its words until it has faded. */
  shown: Thing | null;
  onClose: () => void;
  children: (thing: Thing) => ReactNode;
}

/** One thing from a list, whole. */
export function ClosableCard<Thing>({ shown, onClose, children }: Props<Thing>) {
  const t = useT();
  const [last, setLast] = useState(shown);
  if (shown && shown !== last) setLast(shown);
  const thing = shown ?? last;
  return (
    <Dialog
      visible={shown !== null}
      onClose={onClose}
      below={
        <IconButton
          icon="close"
          label={t('关闭')}
          ground="page"
          size={44}
          onPress={onClose}
          style={{ marginTop: UI_SPACE.md }}
        />
      }
    >
      {thing && children(thing)}
    </Dialog>
  );
}
