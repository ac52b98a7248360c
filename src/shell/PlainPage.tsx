import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { BackButton, Loading, UI_COLORS, useInsets } from '@/ui';

/** Stands in the place of a screen that is still being fetched, or can't be shown. */
export function PlainPage({ children = <Loading /> }: { children?: ReactNode }) {
  const navigation = useNavigation();
  const { top } = useInsets();
  const state = navigation.getState();
  const isFirst = state?.type === 'tab' || state?.index === 0; // the tabs' bar leads on from there
  return (
    <View style={[styles.page, { paddingTop: Math.max(top, 8) }]}>
      {!isFirst && navigation.canGoBack() && (
        <BackButton variant="plain" onPress={navigation.goBack} />
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: 12, backgroundColor: UI_COLORS.page },
});
