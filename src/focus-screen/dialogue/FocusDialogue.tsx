import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useT } from '@/core/use-texts';
import {
  FadingLayer,
  Ground,
  IconButton,
  Place,
  Text,
  useInsets,
  useLight,
  useWindowSize,
  Zorbel,
} from '@/ui';
import { sightOf } from '../sight';
import { openLeaves } from '../stage';
import { useSession } from '../use-session';
import { WindowView } from '../WindowView';
import { Composer } from './Composer';
import { MessageList } from './MessageList';
import { idleTalk, talk, useTalk } from './talk';
import { keepTimeline } from './timeline';

const close = () => talk.state.setState({ open: false });

/** The talk with the companion, over the whole focus screen. */
export function FocusDialogue() {
  const t = useT();
  const inFront = useSession((session) => session.screenFocused);
  const open = useTalk((state) => state.open);
  useEffect(() => {
    talk.state.setState(idleTalk);
    return keepTimeline(talk);
  }, []);
  return (
    <FadingLayer visible={open && inFront} label={t('展开对话')} onClose={close}>
      <Panel />
    </FadingLayer>
  );
}

function Panel() {
  const t = useT();
  const { width, height } = useWindowSize();
  const { top } = useInsets();
  const daylight = useLight();
  const working = useSession(({ preparing, running }) => preparing || running);
  const leaves = useSession(openLeaves);
  const name = useSession(({ agent }) => agent?.nickname?.trim());
  const sight = sightOf(
    useSession((session) => session.agent),
    useSession((session) => session.targetPreview),
    useSession((session) => session.targetVideo),
  );
  const horizon = Math.max(150, top + 103);
  return (
    <Place
      width={width}
      height={height}
      horizon={horizon}
      light={working ? 'lamp' : daylight}
      vine={leaves}
      view={sight && <WindowView {...sight} />}
      paper
    >
      {!sight && <Zorbel mood="peeking" size={180} at={{ x: width * 0.58, y: horizon }} />}
      <Ground is={working ? 'lamp' : 'table'}>
        <View style={[styles.head, { top: top + 12 }]}>
          <View>
            <Text kind="sectionTitle" lines={1}>
              {name || t('角色')}
            </Text>
            <Text kind="caption" tone="secondary">
              {t('专注协助')}
            </Text>
          </View>
          <IconButton icon="close" label={t('关闭')} ground="dark" size={34} onPress={close} />
        </View>
      </Ground>
      <View style={[styles.talk, { marginTop: horizon + 12 }]}>
        <MessageList />
        <Composer />
      </View>
    </Place>
  );
}

const styles = StyleSheet.create({
  head: {
    position: 'absolute',
    left: 16,
    right: 16,
    flexDirection: 'row',
    justifyContent: 'space-between',
  },
  talk: { flex: 1 },
});
