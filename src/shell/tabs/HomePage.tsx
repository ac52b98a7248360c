import { useEffect } from 'react';
import { loadServerConfig } from '@/core/config';
import { Place, useLight, useWindowSize, Zorbel } from '@/ui';

/** He is at home already; the companions' own screen takes this place. */
export function HomePage() {
  const { width, height } = useWindowSize();
  const light = useLight();
  const horizon = height * 0.53;
  useEffect(() => void loadServerConfig(), []);
  return (
    <Place width={width} height={height} light={light} horizon={horizon}>
      <Zorbel size={width * 0.76} at={{ x: width / 2, y: horizon + 40 }} label="Zorbel" />
    </Place>
  );
}
