/*
 * Shows the address from the route's parameters in a page view, under a head with a back button
 * and a title. The page view's load events switch `loading`, which lays a spinner over the page.
 */
import type { RouteProp } from '@react-navigation/native';
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { RootRoutes } from '@/core/routes';
import { PageView } from '@/platform/PageView';
import { BackButton, Text, UI_COLORS, useInsets } from '@/ui';

/** One page of the web, inside the app. */
export function WebViewScreen({ route }: { route: RouteProp<RootRoutes, 'WebView'> }) {
  const navigation = useNavigation();
  const { top } = useInsets();
  // Starts as true, so the spinner is there before the page view tells of its first load.
  const [loading, setLoading] = useState(true);
  // A missing title becomes an empty one. The heading also stays empty when the whole title is
  // "webview" in any case: "WebView" is dropped, "WebView help" is shown.
  const title = (route.params.title ?? '').trim();

  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <View style={styles.head}>
        <BackButton variant="plain" onPress={navigation.goBack} style={styles.back} />
        <Text kind="title" role="heading" centred shrink={0.75} style={styles.title}>
          {/^webview$/i.test(title) ? '' : title}
        </Text>
      </View>
      <View style={styles.page}>
        <PageView
          source={{ uri: route.params.url }}
          onLoadStart={() => setLoading(true)}
          onLoadEnd={() => setLoading(false)}
          style={StyleSheet.absoluteFill}
        />
        {loading && (
          <View style={styles.loading}>
            <ActivityIndicator color={UI_COLORS.accent} />
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * The title is taken out of the flow with 64 on both sides, so it is centred on the screen rather
 * than in the space beside the button. The spinner's layer lets touches through, so a page can be
 * used while it still loads.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: UI_COLORS.page },
  head: {
    minHeight: 56,
    paddingHorizontal: 12,
    justifyContent: 'center',
    alignItems: 'flex-start',
  },
  back: { backgroundColor: UI_COLORS.surfaceMuted },
  title: { position: 'absolute', left: 64, right: 64 },
  page: { flex: 1 },
  loading: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
