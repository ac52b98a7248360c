import { useNavigation } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import { BackButton, Loading, UI_COLORS, useInsets } from '@/ui';

/** Stands in the place of a screen that is still being fetched. */
export function PlainPage() {
  const navigation = useNavigation();
  const { top } = useInsets();
  const state = navigation.getState();
  const isFirst = state?.type === 'tab' || state?.index === 0; // the tabs' bar leads on from there
  return (
    <View style={[styles.page, { paddingTop: Math.max(top, 8) }]}>
      {!isFirst && navigation.canGoBack() && (
        <BackButton variant="plain" onPress={navigation.goBack} />
      )}
      <Loading />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 12, backgroundColor: UI_COLORS.page },
});
