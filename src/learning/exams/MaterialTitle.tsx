import { Text } from '@/ui';

/** Of which material, right below the screen's title. */
export const MaterialTitle = ({ title }: { title: string }) => (
  <Text tone="secondary" lines={1} centred>
    {title}
  </Text>
);
