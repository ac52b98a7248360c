/*
 * Shows the column of round buttons beside the scene: sound, study room, events and help. The
 * first two hand the home to its own actions, the others open a hosted page in the WebView screen.
 */
import { StyleSheet, View } from 'react-native';
import { hostedPage } from '@/core/hosted-pages';
import { useT } from '@/core/texts/use-texts';
import { Icon, type IconName, Pressable, Text, UI_COLORS, UI_SHADOW } from '@/ui';
import { type Homeland, toggleSound, visitStudyRoom } from './homeland';
import { TOOL, TOOL_GAP } from './layout';
import { useHomelandState } from './use-homeland';

interface ToolbarProps {
  home: Homeland;
  top: number;
}

/** What else there is out here. */
export function Toolbar({ home, top }: ToolbarProps) {
  const t = useT();
  // Null, when the choice is not yet read, shows as on; only a stored refusal shows the crossed
  // speaker.
  const soundOn = useHomelandState(home, (state) => state.soundOn !== false);
  // Returns the handler instead of running it, so the page address is asked for at the press and
  // not at each render.
  const opens = (title: string, page: 'events' | 'help') => () =>
    home.navigate('WebView', { title, url: hostedPage(page) });
  return (
    <View style={[styles.tools, { top }]}>
      <Tool
        icon={soundOn ? 'speaker' : 'speakerOff'}
        label={t(soundOn ? '关闭音乐' : '开启音乐')}
        onPress={() => toggleSound(home)}
      />
      <Tool icon="door" name={t('自习室')} onPress={() => visitStudyRoom(home)} />
      <Tool icon="flag" name={t('活动')} onPress={opens(t('活动'), 'events')} />
      <Tool icon="help" name={t('帮助')} onPress={opens(t('帮助'), 'help')} />
    </View>
  );
}

interface ToolProps {
  icon: IconName;
  /** Stands below the icon. */
  name?: string;
  /**
   * What a screen reader says. It falls back to the name, so a button with neither would have no
   * label.
   */
  label?: string;
  onPress: () => void;
}

/**
 * The sound button passes a label and no name, so it has no text beneath it; the others use their
 * name for both.
 */
const Tool = ({ icon, name, label = name, onPress }: ToolProps) => (
  <Pressable label={label} onPress={onPress} style={styles.tool}>
    <View style={styles.disc}>
      <Icon name={icon} size={22} />
    </View>
    {name && (
      <View style={styles.name}>
        <Text kind="caption" bold centred shrink={0.7} allowFontScaling={false}>
          {name}
        </Text>
      </View>
    )}
  </Pressable>
);

/**
 * The size and gap of the buttons come from the layout, which lets the places be worked out from
 * the same numbers.
 */
const styles = StyleSheet.create({
  tools: { position: 'absolute', right: 14, gap: TOOL_GAP },
  tool: { ...TOOL, alignItems: 'center' },
  disc: {
    width: 40,
    height: 40,
    borderRadius: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: UI_COLORS.page,
    ...UI_SHADOW.sm,
  },
  name: { width: 68, marginTop: 2 }, // "Study Room" needs more than its button
});
