/*
 * Paints the home scene to the size of the window and, for someone signed in, offers the button
 * that leads on to FocusLoading. Opening the page also loads the server's config. The button
 * fetches a companion at the moment of the press and passes it along.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { soulList } from '@/core/api';
import { useAuth } from '@/core/auth';
import { loadServerConfig } from '@/core/config';
import { useT } from '@/core/use-texts';
import { BottomHill, Button, Place, showFailure, useLight, useWindowSize, Zorbel } from '@/ui';

/** He is at home already; the companions' own screen takes this place. */
export function HomePage() {
  const t = useT();
  const navigation = useNavigation();
  const { token } = useAuth();
  const { width, height } = useWindowSize();
  const light = useLight();
  // In a window 800 high the horizon lies at 424, and Zorbel is placed 40 below it, at 464.
  const horizon = height * 0.53;
  useEffect(() => void loadServerConfig(), []);

  const begin = async () => {
    // One entry is asked for. With an empty list agent is undefined and the page stays; a failed
    // request rejects and reaches showFailure at the button.
    const [agent] = (await soulList({ pageIndex: 1, pageSize: 1 })).data;
    // The time gives each launch parameters that differ from those of the launch before.
    if (agent) navigation.navigate('FocusLoading', { agent, launchNonce: Date.now() });
  };
  return (
    <Place width={width} height={height} light={light} horizon={horizon}>
      <Zorbel size={width * 0.76} at={{ x: width / 2, y: horizon + 40 }} label="Zorbel" />
      {token && (
        <BottomHill light={light}>
          <Button label={t('一起进步')} onPress={() => begin().catch(showFailure(t('开始失败')))} />
        </BottomHill>
      )}
    </Place>
  );
}
