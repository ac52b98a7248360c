/*
 * Plays a sheet through from a blocked button to a sent answer and the fade out, with fake timers
 * standing in for the animation's time.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Button } from './Button';
import { ButtonRow } from './ButtonRow';
import { Field } from './Field';
import { Sheet } from './Sheet';

jest.useFakeTimers();

/**
 * Sending sets the code to null, which hides the sheet and would turn the field's value into
 * 'gone' if the content were still rendered afresh.
 */
function Invitation({ onSend }: { onSend: (code: string) => void }) {
  const [code, setCode] = useState<string | null>('');
  const send = () => {
    onSend(code ?? '');
    setCode(null);
  };
  return (
    <Sheet
      visible={code !== null}
      title="Invitation"
      onClose={() => setCode(null)}
      buttons={
        <ButtonRow>
          <Button label="Send" disabled={!code} onPress={send} />
        </ButtonRow>
      }
    >
      <Field label="Code" value={code?.toUpperCase() ?? 'gone'} onChangeText={setCode} />
    </Sheet>
  );
}

test('a sheet on a phone takes an answer, and keeps its content while it fades out', () => {
  const onSend = jest.fn();
  render(<Invitation onSend={onSend} />);
  fireEvent.press(screen.getByRole('button', { name: 'Send' }));
  expect(onSend).not.toHaveBeenCalled();

  fireEvent.changeText(screen.getByLabelText('Code'), 'abc');
  fireEvent.press(screen.getByRole('button', { name: 'Send' }));
  expect(onSend).toHaveBeenCalledWith('abc');
  // 'ABC' rather than 'gone' proves that the closing sheet still shows its last visible content.
  expect(screen.getByLabelText('Code', { includeHiddenElements: true }).props.value).toBe('ABC');

  act(() => jest.runAllTimers());
  expect(screen.queryByLabelText('Code')).toBeNull();
});
