/*
 * Builds a native stack with one screen for each key of planScreens, so a route added there needs
 * no line here. No screen gets a header from the stack.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { returnToOpenRoutes } from '@/core/navigation';
import type { PlanRoutes } from '@/core/routes';
import { UI_COLORS } from '@/ui';
import { planScreens } from '../screens';

const Stack = createNativeStackNavigator<PlanRoutes>();
/**
 * Made once outside the component, so each render passes the same object.
 */
const page = { backgroundColor: UI_COLORS.page };

/** Plans and goals, each with its list, its details and its editor. */
export const PlanStack = () => (
  <Stack.Navigator
    screenOptions={{ headerShown: false, animation: 'slide_from_right', contentStyle: page }}
    UNSTABLE_router={returnToOpenRoutes}
  >
    {(Object.keys(planScreens) as (keyof PlanRoutes)[]).map((name) => (
      <Stack.Screen key={name} name={name} component={planScreens[name]} />
    ))}
  </Stack.Navigator>
);
