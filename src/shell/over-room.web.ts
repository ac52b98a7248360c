import type * as phone from './over-room';

/** Below a screen that stands in the same room, the old one stays until its things have made way. */
export const overRoom: typeof phone.overRoom = ({ navigation, route }) => {
  const { routes } = navigation.getState();
  const below = routes[routes.findIndex(({ key }) => key === route.key) - 1];
  const isHome = below?.name === 'Main' && !below.state?.index;
  const standsInRoom = isHome || /^(FocusLoading|MakeProgress)$/.test(below?.name ?? '');
  return standsInRoom ? { presentation: 'transparentModal' } : {};
};
