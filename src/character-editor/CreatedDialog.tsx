/*
 * Greets a newly made companion, as long as the state holds one in `created`. The button and the
 * dialog's own closing both go through `meetCreated`; a tap beside does nothing.
 */
import { View } from 'react-native';
import { useOwnText, useT } from '@/core/texts/use-texts';
import { Button, Dialog, UI_RADIUS, useWindowSize } from '@/ui';
import { meetCreated } from './editor';
import { Scene } from './Scene';
import { useEditor, useEditorState } from './use-editor';

/** The vine is in blossom: somebody new is there. */
export function CreatedDialog() {
  const t = useT();
  const ownText = useOwnText();
  const editor = useEditor();
  const { width } = useWindowSize();
  const created = useEditorState((state) => state.created);
  const media = useEditorState((state) => state.media);
  const meet = () => meetCreated(editor);
  // The scene needs its width in numbers: on a screen of 390 it is 350 - 48 = 302, and from 400
  // upwards it stays at 312.
  return (
    <Dialog
      visible={created !== null}
      onPressBeside={() => {}}
      picture={
        <View style={{ borderRadius: UI_RADIUS.lg, overflow: 'hidden' }}>
          <Scene width={Math.min(width - 40, 360) - 48} media={media} leaves={12} blossoms />
        </View>
      }
      title={ownText('{{name}}来到窗前了', { name: created?.nickname })}
      onClose={meet}
      buttons={<Button label={t('好了')} onPress={meet} />}
    />
  );
}
