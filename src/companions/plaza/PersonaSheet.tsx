/*
 * Shows the character held in plaza.state.persona, in a sheet that is open exactly as long as
 * there is one. A card puts it there through openPersona, and closing goes through closePersona,
 * so the sheet has no open flag of its own. The details come from that record, and the buttons
 * below are the card's own in their large form.
 */
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import type { OfficialRoleRecord } from '@/core/api/official-roles';
import { resolveWebMediaUri } from '@/core/companion-media';
import { useT } from '@/core/texts/use-texts';
import {
  IconButton,
  ListCard,
  ListRow,
  Sheet,
  Text,
  UI_COLORS,
  UI_RADIUS,
  UI_SPACE,
  useWindowSize,
} from '@/ui';
import { AvatarWithFallback } from '../AvatarWithFallback';
import { Relation } from './CharacterCard';
import { closePersona, officialRoleLanguageLabel, type Plaza } from './plaza';
import { VoiceAndInvite } from './VoiceAndInvite';

/** Who somebody is, before one takes them home. */
export function PersonaSheet({ plaza }: { plaza: Plaza }) {
  const t = useT();
  const { height } = useWindowSize();
  // Null closes the sheet and also empties it, so nothing below has to cope with a missing role.
  const role = useStore(plaza.state, (state) => state.persona);
  // The spinner is added under the rows instead of replacing them, so what is already known can be
  // read meanwhile.
  const loading = useStore(plaza.state, (state) => state.personaLoading);
  // The sheet's own closing and the cross share this one way out.
  const close = () => closePersona(plaza);
  return (
    <Sheet
      visible={!!role}
      height={height * 0.84}
      onClose={close}
      buttons={role && <VoiceAndInvite plaza={plaza} role={role} large />}
    >
      {role && (
        <>
          <View style={styles.head}>
            <AvatarWithFallback uri={resolveWebMediaUri(role.avatar)} style={styles.avatar} />
            <View style={styles.name}>
              <Text kind="display" role="heading" shrink={0.7}>
                {role.nickname}
                <Text style={styles.star}> ✦</Text>
              </Text>
              <Relation relation={role.relation} />
            </View>
            <IconButton icon="close" label={t('关闭')} onPress={close} style={styles.close} />
          </View>
          <Text kind="sectionTitle" role="heading" style={styles.title}>
            {t('角色信息')}
          </Text>
          <Rows role={role} />
          {loading && <ActivityIndicator color={UI_COLORS.accent} style={styles.loading} />}
        </>
      )}
    </Sheet>
  );
}

/**
 * The story stands outside the ListRow pattern because it may run over many lines.
 */
function Rows({ role }: { role: OfficialRoleRecord }) {
  const t = useT();
  // Age is checked against null, so 0 is shown as '0' and only a missing age becomes an empty
  // text.
  return (
    <ListCard>
      <ListRow label={t('昵称')} value={role.nickname} />
      <ListRow label={t('性别')} value={role.gender} />
      <ListRow label={t('年龄')} value={role.age == null ? '' : String(role.age)} />
      <ListRow label={t('关系')} value={role.relation} />
      <View style={styles.story}>
        <Text>{t('TA 的设定')}</Text>
        <Text long tone="secondary">
          {role.brief}
        </Text>
      </View>
      <ListRow label={t('声音')} value={role.soundName} />
      <ListRow label={t('语言')} value={officialRoleLanguageLabel(role.language)} />
    </ListCard>
  );
}

/**
 * The name takes the width left between avatar and cross. Its flex-start keeps the relation pill
 * as wide as its text, and the cross's own one lifts it to the top of a row that is otherwise
 * centred.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: UI_SPACE.md },
  avatar: { width: 96, height: 96, borderRadius: UI_RADIUS.lg },
  name: { flex: 1, alignItems: 'flex-start', gap: UI_SPACE.xs },
  star: { fontSize: 15, color: UI_COLORS.accentWarm },
  close: { alignSelf: 'flex-start' },
  title: { marginTop: UI_SPACE.lg, marginBottom: UI_SPACE.sm, marginLeft: UI_SPACE.xs },
  story: { paddingVertical: UI_SPACE.md, gap: UI_SPACE.xxs },
  loading: { marginTop: UI_SPACE.md },
});
