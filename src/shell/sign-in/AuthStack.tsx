/*
 * Puts the sign-in screens into a stack without headers. WebView is registered here too, so that
 * the agreement pages can open from within the sign-in.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { returnToOpenRoutes } from '@/core/navigation';
import type { AuthRoutes } from '@/core/routes';
import { UI_COLORS } from '@/ui';
import { WebViewScreen } from '../WebViewScreen';
import { LoginFormScreen } from './LoginFormScreen';
import { LoginScreen } from './LoginScreen';

/**
 * Created once, outside the component: a navigator made during a render would be a new type each
 * time and lose its screens.
 */
const Stack = createNativeStackNavigator<AuthRoutes>();
const page = { backgroundColor: UI_COLORS.page };

export const AuthStack = () => (
  <Stack.Navigator
    screenOptions={{ headerShown: false, contentStyle: page }}
    UNSTABLE_router={returnToOpenRoutes}
  >
    <Stack.Screen name="Login" component={LoginScreen} />
    <Stack.Screen name="LoginForm" component={LoginFormScreen} />
    <Stack.Screen name="WebView" component={WebViewScreen} />
  </Stack.Navigator>
);
