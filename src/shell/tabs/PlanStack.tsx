import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { returnToOpenRoutes } from '@/core/navigation';
import type { PlanRoutes } from '@/core/routes';
import { planScreens } from '../screens';

const Stack = createNativeStackNavigator<PlanRoutes>();

/** Plans and goals, each with its list, its details and its editor. */
export const PlanStack = () => (
  <Stack.Navigator
    screenOptions={{ headerShown: false, animation: 'slide_from_right' }}
    UNSTABLE_router={returnToOpenRoutes}
  >
    {(Object.keys(planScreens) as (keyof PlanRoutes)[]).map((name) => (
      <Stack.Screen key={name} name={name} component={planScreens[name]} />
    ))}
  </Stack.Navigator>
);
