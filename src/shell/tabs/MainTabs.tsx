/*
 * Lays out the main tabs with their bar and keeps Plan and Ta for people who are signed in. A
 * press on one of these while signed out is stopped, remembered in wantedTab and answered with the
 * sign-in; once the tabs are in front again with a token, the wanted tab opens. TabBar wraps the
 * library's bar to slide it away when another screen and its room take over. The Plan tab hides
 * the bar by itself when it shows anything but its list.
 */
import {
  BottomTabBar,
  type BottomTabBarProps,
  createBottomTabNavigator,
} from '@react-navigation/bottom-tabs';
import {
  getFocusedRouteNameFromRoute,
  type RouteProp,
  useFocusEffect,
} from '@react-navigation/native';
import { type ReactNode, useCallback, useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { enableScreens } from 'react-native-screens';
import { useStore } from 'zustand';
import { tabIcons } from '@/assets/tabs';
import { useAuth } from '@/core/auth';
import { navigate } from '@/core/navigation';
import type { TabRoutes } from '@/core/routes';
import { useT } from '@/core/texts/use-texts';
import { lights, moves, room, Text, UI_COLORS, useInsets, useLight, useScreenInFront } from '@/ui';
import { tabScreens } from '../screens';
import { BrandLoopIconMotion } from './BrandLoopIconMotion';
import { PlanStack } from './PlanStack';

enableScreens(); // or a browser lays out the hidden tabs too, and finds their buttons

const Tab = createBottomTabNavigator<TabRoutes, 'MainTabs'>();

export function MainTabs() {
  const t = useT();
  const { token } = useAuth();
  const { bottom } = useInsets();
  // A count and not a flag, so that each press gives the mark a new value to react to.
  const [taPresses, setTaPresses] = useState(0);
  // A ref, because the wish is read later by the focus effect and changing it need not draw
  // anything.
  const wantedTab = useRef<'Plan' | 'Ta' | null>(null);

  // Grows with the system's inset: with a bottom of 34 the bar is 90 high with 30 of padding
  // below, with 0 it is 56 high with 6.
  const bar = {
    height: 56 + bottom,
    paddingTop: 6,
    paddingBottom: bottom > 0 ? bottom - 4 : 6,
    borderTopWidth: 0,
    backgroundColor: UI_COLORS.surface,
  };

  /** Signed out, a press opens the sign-in, and the tab is there when they come back from it. */
  const needsSignIn = (tab: 'Plan' | 'Ta') => (event: { preventDefault(): void }) => {
    if (token) return;
    // Stops the navigator from switching to the tab; without it the tab would open behind the
    // sign-in.
    event.preventDefault();
    wantedTab.current = tab;
    navigate('Auth');
  };
  // Runs when the tabs come into focus, and again if the token changes while they are. useCallback
  // is needed, or it would run after every render.
  useFocusEffect(
    useCallback(() => {
      if (token && wantedTab.current) navigate('Main', { screen: wantedTab.current });
      // Forgotten in either case, so someone who comes back without signing in is not sent to that
      // tab at some later time.
      wantedTab.current = null;
    }, [token]),
  );

  return (
    <Tab.Navigator
      id="MainTabs"
      tabBar={(props) => <TabBar {...props} />}
      screenOptions={{
        headerShown: false,
        sceneStyle: styles.page,
        tabBarHideOnKeyboard: true,
        tabBarStyle: bar,
        tabBarActiveTintColor: UI_COLORS.accent,
        tabBarInactiveTintColor: UI_COLORS.textSecondary,
        tabBarLabelPosition: 'below-icon',
        tabBarLabel: TabLabel,
        tabBarIconStyle: styles.box,
      }}
    >
      <Tab.Screen
        name="Home"
        component={tabScreens.Home}
        options={{ title: t('首页'), tabBarIcon: HomeIcon, sceneStyle: styles.inRoom }}
      />
      <Tab.Screen
        name="Plan"
        component={PlanStack}
        listeners={{ tabPress: needsSignIn('Plan') }}
        options={({ route }) => ({
          title: t('计划'),
          tabBarIcon: PlanIcon,
          tabBarStyle: isPlanListAlone(route) ? bar : { display: 'none' },
        })}
      />
      <Tab.Screen
        name="Ta"
        component={tabScreens.Ta}
        listeners={{
          tabPress(event) {
            // Counted before the check, so the mark plays even when the press leads to the
            // sign-in.
            setTaPresses((presses) => presses + 1);
            needsSignIn('Ta')(event);
          },
        }}
        options={{
          title: t('Ta'),
          // Written in place, unlike the other icons, because it needs the count held by this
          // component.
          tabBarIcon: ({ focused }) => (
            <IconBox>
              <BrandLoopIconMotion
                focused={focused}
                pressSignal={taPresses}
                activeSource={tabIcons.ta.checked}
                inactiveSource={tabIcons.ta.default}
              />
            </IconBox>
          ),
        }}
      />
      <Tab.Screen
        name="Mine"
        component={tabScreens.Mine}
        options={{ title: t('我'), tabBarIcon: MineIcon }}
      />
    </Tab.Navigator>
  );
}

/** It makes way with home's own things when a session comes into the room. */
function TabBar(props: BottomTabBarProps) {
  const inFront = useScreenInFront();
  const isHomes = useStore(room, ({ owner }) => owner === 'home' || owner === null);
  // Both must hold: another screen is in front, and the room belongs to someone other than home.
  // With the owner 'home' or null the bar stays where it is.
  const gone = !inFront && !isHomes;
  const { hill } = lights[useLight()];
  // Moving the bar by a transform leaves its space in the layout, so that space is filled with the
  // hill's colour while the bar is gone.
  return (
    <View style={gone && { backgroundColor: hill }}>
      <Animated.View
        style={[moves('gather'), { transform: [{ translateY: gone ? BELOW_THE_EDGE : 0 }] }]}
      >
        <BottomTabBar {...props} />
      </Animated.View>
    </View>
  );
}

/**
 * Must exceed the bar's height of 56 plus the inset; it does for insets below 64.
 */
const BELOW_THE_EDGE = 120;

/** Whatever else the plan tab shows needs the whole screen. */
function isPlanListAlone(route: RouteProp<TabRoutes, 'Plan'>) {
  // The stack's state is missing until it has been shown, which counts as index 0.
  const { state } = route as { state?: { index?: number } };
  // The index alone is not enough: the name also covers a stack that was opened straight at
  // another screen. Without state or name the list is assumed and the bar shows; at index 1 it
  // hides.
  return (
    (state?.index ?? 0) === 0 && (getFocusedRouteNameFromRoute(route) ?? 'PlanList') === 'PlanList'
  );
}

interface Shown {
  focused: boolean;
}

const HomeIcon = ({ focused }: Shown) => <TabIcon icon={tabIcons.home} focused={focused} />;
const PlanIcon = ({ focused }: Shown) => <TabIcon icon={tabIcons.plan} focused={focused} raised />;
const MineIcon = ({ focused }: Shown) => <TabIcon icon={tabIcons.mine} focused={focused} />;

interface TabIconProps extends Shown {
  icon: (typeof tabIcons)[keyof typeof tabIcons];
  raised?: boolean;
}

const TabIcon = ({ icon, focused, raised }: TabIconProps) => (
  <IconBox>
    <Image
      source={focused ? icon.checked : icon.default}
      style={[styles.icon, raised && { marginTop: -2 }]}
    />
  </IconBox>
);

const IconBox = ({ children }: { children: ReactNode }) => (
  <View style={styles.box}>{children}</View>
);

/**
 * Font scaling is off and the text is held to one line, since the bar has a fixed height that
 * larger letters would outgrow.
 */
const TabLabel = ({ color, children }: { color: string; children: string }) => (
  <Text allowFontScaling={false} lines={1} shrink={0.8} centred style={[styles.label, { color }]}>
    {children}
  </Text>
);

/**
 * Home's scene is transparent so that what lies behind the tabs can show through; the other tabs
 * cover it with the page colour.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: UI_COLORS.page },
  inRoom: { backgroundColor: 'transparent' },
  box: { width: 24, height: 22, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 20, height: 20 },
  label: { fontSize: 10, lineHeight: 12 },
});
