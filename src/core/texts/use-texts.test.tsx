/*
 * Shows that useT itself redraws a component after a change of language: Label is memoized without
 * props, so nothing else would give it new text.
 */
import { act, render, screen } from '@testing-library/react-native';
import { memo } from 'react';
import { Text } from 'react-native';
import { changeLanguage } from '.';
import { useT } from './use-texts';

const Label = memo(function Label() {
  const t = useT();
  return <Text>{t('开始')}</Text>;
});

test('a change of language changes what stands on the screen', async () => {
  await changeLanguage('en');
  render(<Label />);
  screen.getByText('Start');

  await act(() => changeLanguage('zh-CN'));
  screen.getByText('开始');
});
