import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { BackButton, Loading, UI_COLORS, useInsets, Zorbel } from '@/ui';

/** Stands in the place of a screen that is still being fetched, or that nobody has brought yet. */
export function PlainPage({ loading = false }: { loading?: boolean }) {
  const navigation = useNavigation();
  const { top } = useInsets();
  return (
    <View style={[styles.page, { paddingTop: Math.max(top, 8) }]}>
      {navigation.canGoBack() && <BackButton variant="plain" onPress={navigation.goBack} />}
      {loading ? <Loading /> : <Zorbel mood="neutral" size={160} style={styles.company} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 12, backgroundColor: UI_COLORS.page },
  company: { marginVertical: 'auto', alignSelf: 'center' },
});
