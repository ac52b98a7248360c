import { ActivityIndicator } from 'react-native';
import { useOwnText } from '@/core/texts/use-texts';
import { Empty, Loading, UI_COLORS } from '@/ui';

export const MoreComing = () => <ActivityIndicator color={UI_COLORS.accent} />;

interface NothingProps {
  loading: boolean;
  failed: boolean;
  retry: () => void;
  text?: string;
}

/** In the place of a list without an entry. A lost network is no empty history. */
export function Nothing({ loading, failed, retry, text = '' }: NothingProps) {
  const ownText = useOwnText();
  if (loading) return <Loading />;
  return (
    <Empty
      text={text}
      action={failed ? { label: ownText('重新加载'), onPress: retry } : undefined}
    />
  );
}
