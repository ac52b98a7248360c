import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { returnToOpenRoutes } from '@/core/navigation';
import type { AuthRoutes } from '@/core/routes';
import { WebViewScreen } from '../WebViewScreen';
import { LoginFormScreen } from './LoginFormScreen';
import { LoginScreen } from './LoginScreen';

const Stack = createNativeStackNavigator<AuthRoutes>();

export const AuthStack = () => (
  <Stack.Navigator screenOptions={{ headerShown: false }} UNSTABLE_router={returnToOpenRoutes}>
    <Stack.Screen name="Login" component={LoginScreen} />
    <Stack.Screen name="LoginForm" component={LoginFormScreen} />
    <Stack.Screen name="WebView" component={WebViewScreen} />
  </Stack.Navigator>
);
