/*
 * Draws the room's page from the state of the app's one host and passes loading events and
 * messages back to it. The page stays mounted as long as the session has a url, so hiding it
 * changes just opacity and touch, and a held room can return without loading again.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { ownText } from '@/core/texts';
import { PageView } from '@/platform/PageView';
import { showAlert } from '@/ui';
import { isAllowedCozyRoomUrl } from '../address';
import { followAppAndUser, cozyRoomHost as host } from './app-host';
import { PAPER } from './page-scripts';

/** The room's page. It lies over all screens, and is seen only while somebody is in the room. */
export function CozyRoomLayer() {
  const url = useStore(host.state, (state) => state.session.url);
  const profile = useStore(host.state, (state) => state.profile);
  const isRaised = useStore(host.state, host.isRaised);
  // Raised isn't open: a page may be raised before it is ready, and then takes no touches and
  // stays hidden from screen readers.
  const isOpen = useStore(host.state, ({ visible, session }) => visible && session.ready);
  useEffect(followAppAndUser, []);

  // The page's first script tells it how much it may ask of the phone.
  if (!url || !profile) return null;
  // The url is the key, so another address gets a fresh page.
  return (
    <View
      aria-hidden={!isOpen}
      importantForAccessibility={isOpen ? 'auto' : 'no-hide-descendants'}
      style={[styles.layer, !isRaised && styles.hidden, !isOpen && styles.untouched]}
    >
      <PageView
        key={url}
        ref={host.holdPage}
        source={{ uri: url }}
        scriptBeforeContent={host.scriptBeforeContent(profile)}
        allows={allows}
        onLoadStart={host.startLoading}
        onProgress={host.load}
        onFail={host.failLoading}
        onMessage={host.hear}
        style={styles.page}
      />
    </View>
  );
}

/**
 * Answers for the address and tells the user when it is refused.
 */
function allows(address: string) {
  const allowed = isAllowedCozyRoomUrl(address);
  if (!allowed) showAlert(ownText('已拦截不安全链接'));
  return allowed;
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, backgroundColor: PAPER },
  hidden: { opacity: 0 },
  untouched: { pointerEvents: 'none' },
  page: { ...StyleSheet.absoluteFill, backgroundColor: PAPER },
});
