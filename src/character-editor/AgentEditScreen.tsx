/*
 * Shows the form in which a companion is created or changed. The screen takes the agent from the
 * route, and the form makes one editor for it, which the provider hands to the fields, cards,
 * sheets and dialogs below. What they share, such as the texts, the voice, the open sheet and
 * whether a submission runs, lives in that editor's state. The sheets and dialogs stay mounted
 * beside the screen and show themselves when the state says so.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { resolveSoulKey } from '@/core/companion-kinds';
import type { RouteAgent, ScreenProps } from '@/core/routes';
import { useOwnText, useT } from '@/core/texts/use-texts';
import {
  Button,
  ButtonRow,
  FlatScreen,
  ListCard,
  ListRow,
  showAlert,
  Text,
  TextButton,
  UI_SPACE,
  useKeyboardHeight,
} from '@/ui';
import { CharacterWindow } from './CharacterWindow';
import { ConfirmUpdateDialog } from './ConfirmUpdateDialog';
import { CreatedDialog } from './CreatedDialog';
import { confirm, idOf, sayFarewell } from './editor';
import { InlineField } from './InlineField';
import { PlazaEntry } from './PlazaEntry';
import { Sheets } from './Sheets';
import { OwnSettingCard, PersonaCard } from './TextCards';
import { EditorProvider, useEditor, useEditorState, useNewEditor, useSpeech } from './use-editor';
import { useFieldsInSight } from './use-fields-in-sight';

/**
 * One object for all renders, so that the `agent` prop keeps its identity when the route carries
 * none.
 */
const nobody: RouteAgent = {};

/** People make a companion of their own here, or change one. */
export function AgentEditScreen({ route, navigation }: ScreenProps<'AgentEdit'>) {
  const agent = route.params?.agent ?? nobody;
  // Somebody else's form begins anew.
  return (
    <CharacterForm key={resolveSoulKey(agent)} agent={agent} onLeave={() => navigation.goBack()} />
  );
}

/**
 * Holds all that belongs to one companion's form. The key set above remounts it for another
 * companion, so neither the editor nor the draft texts in it carry over.
 */
function CharacterForm({ agent, onLeave }: { agent: RouteAgent; onLeave: () => void }) {
  const t = useT();
  const ownText = useOwnText();
  const sight = useFieldsInSight();
  // `sight` has to exist first: the editor is given its `show`, the same function by which the
  // rows lead from field to field.
  const editor = useNewEditor(agent, sight.show);
  // While the keyboard is up, the buttons at the bottom are taken away and leave their room to the
  // fields.
  const typing = useKeyboardHeight() > 0;
  // An agent without an id is a new one: it gets the title for creating and the entry to the
  // plaza, but no farewell. With an id it is the other way round.
  const isNew = idOf(agent) === undefined;
  // `room` holds the paddings that the screen's title and bottom need. They are used twice: as
  // padding of the content, and as scroll padding, so that a field scrolled into sight doesn't end
  // up beneath them. The cast is there because scroll padding is a CSS property which the native
  // style types don't know. Each `next` names the following field, from `nickname` down to `brief`
  // and from `userName` down to `userSetting`.
  return (
    <EditorProvider value={editor}>
      <FlatScreen
        title={isNew ? t('创建') : ownText('编辑角色')}
        onBack={onLeave}
        right={isNew && <PlazaEntry />}
        bottom={!typing && <Buttons onLeave={onLeave} />}
      >
        {(room) => (
          <ScrollView
            {...sight.scrolling}
            style={
              {
                scrollPaddingTop: room.paddingTop,
                scrollPaddingBottom: room.paddingBottom,
              } as object
            }
            contentContainerStyle={[room, { gap: UI_SPACE.sm }]}
            keyboardShouldPersistTaps="handled"
          >
            <CharacterWindow />
            <Heading text={t('角色信息')} />
            <ListCard>
              <InlineField name="nickname" label={t('昵称')} next="gender" fields={sight} />
              <InlineField name="gender" label={t('性别')} next="age" fields={sight} />
              <InlineField name="age" label={t('年龄')} next="relation" fields={sight} numeric />
              <InlineField name="relation" label={t('关系')} next="brief" fields={sight} optional />
            </ListCard>
            <PersonaCard fields={sight} />
            <VoiceRows />
            <Heading
              text={t('TA眼中的我')}
              hint={t('这里仅对当前角色生效。想让所有角色都这样了解你，可在「我」页编辑默认自设。')}
            />
            <ListCard>
              <InlineField
                name="userName"
                label={t('ta称呼我')}
                next="userAge"
                fields={sight}
                optional
              />
              <InlineField
                name="userAge"
                label={t('我的年龄')}
                next="userGender"
                fields={sight}
                optional
                numeric
              />
              <InlineField
                name="userGender"
                label={t('我的性别')}
                next="userSetting"
                fields={sight}
                optional
              />
            </ListCard>
            <OwnSettingCard fields={sight} />
            {!isNew && <Farewell />}
          </ScrollView>
        )}
      </FlatScreen>
      <Sheets />
      <ConfirmUpdateDialog />
      <CreatedDialog />
    </EditorProvider>
  );
}

const Heading = ({ text, hint }: { text: string; hint?: string }) => (
  <View style={styles.heading}>
    <Text kind="sectionTitle" role="heading">
      {text}
    </Text>
    {hint && (
      <Text kind="caption" tone="secondary" long>
        {hint}
      </Text>
    )}
  </View>
);

/** What the companion sounds like, and what it speaks: the voice decides on both. */
function VoiceRows() {
  const t = useT();
  const { state } = useEditor();
  const { sound, soundName } = useEditorState(({ voice }) => voice);
  const { language, options } = useSpeech();
  // A language that isn't among the options shows its uid instead; an empty one falls through to
  // the word for Chinese in the row below.
  const name = options.find(({ uid }) => uid === language)?.name ?? language;
  // Without a sound there is nothing to tell which languages can be spoken, so the sheet stays
  // shut and an alert asks for the voice first.
  const chooseLanguage = () => {
    if (sound) state.setState({ sheet: 'language' });
    else showAlert(t('请先选择声音'));
  };
  return (
    <ListCard>
      <ListRow
        label={t('声音')}
        value={sound ? soundName : t('请选择')}
        onPress={() => state.setState({ sheet: 'voice' })}
      />
      <ListRow label={t('语言')} value={name || t('汉语')} onPress={chooseLanguage} />
    </ListCard>
  );
}

function Farewell() {
  const t = useT();
  const editor = useEditor();
  const submitting = useEditorState((state) => state.submitting);
  // Nothing is lost by the first press: only the destructive button of the alert calls
  // `sayFarewell`, and cancelling changes nothing.
  const ask = () =>
    showAlert(t('与ta告别'), t('与ta告别，告别后将无法找回'), [
      { text: t('取消'), style: 'cancel' },
      { text: t('确定'), style: 'destructive', onPress: () => void sayFarewell(editor) },
    ]);
  return <TextButton tone="danger" label={t('与ta告别')} disabled={submitting} onPress={ask} />;
}

function Buttons({ onLeave }: { onLeave: () => void }) {
  const t = useT();
  const editor = useEditor();
  // Both buttons rest during a submission, so it can't be sent twice from here, nor the form left
  // by the cancel button halfway.
  const submitting = useEditorState((state) => state.submitting);
  return (
    <ButtonRow>
      <Button kind="second" label={t('取消')} disabled={submitting} onPress={onLeave} />
      <Button
        label={submitting ? t('提交中...') : t('确认')}
        disabled={submitting}
        onPress={() => void confirm(editor)}
      />
    </ButtonRow>
  );
}

const styles = StyleSheet.create({
  heading: { marginTop: UI_SPACE.sm, marginHorizontal: UI_SPACE.xs, gap: UI_SPACE.xxs },
});
