/*
 * Draws the steps in order and, below them, what is known of the next one. Ticks and new wording
 * go back through `kickstart`; the only state kept here is which step is open for editing.
 */
import { useState } from 'react';
import { Loading, Text } from '@/ui';
import { DraftRow, StepRow } from './StepRow';
import { parseDraftStep } from './steps';
import type { Kickstart } from './use-kickstart';

interface Props {
  kickstart: Kickstart;
  /** Over alerts. */
  title: string;
  /** While the next step isn't known yet. */
  writing: string;
}

/** The steps, the one that is being written, or why there is none. */
export function StepList({ kickstart, title, writing }: Props) {
  const { steps, loading, streamCompleted, errorText } = kickstart;
  // The id of the step being edited, or '' for none. There is one value for the whole list, so
  // opening a second editor closes the first.
  const [edited, setEdited] = useState('');
  const draft = parseDraftStep(kickstart.stepDraftText);
  // Bridges the gap between two steps: with two listed and no draft yet, a third row shows
  // `writing`.
  const isWriting = loading && !streamCompleted && !errorText && steps.length > 0;
  return (
    <>
      {steps.map((step, i) => (
        <StepRow
          key={i}
          number={i + 1}
          title={step.title}
          done={step.done}
          onToggle={() => kickstart.tick(step, !step.done)}
          alertTitle={title}
          editing={step.id === edited}
          onEdit={() => setEdited(step.id)}
          onCancel={() => setEdited('')}
          onSave={(words) => {
            kickstart.rewrite(step, words);
            setEdited('');
          }}
        />
      ))}
      {(draft || isWriting) && <DraftRow title={draft?.title || writing} />}
      {loading && steps.length === 0 && !draft && <Loading style={{ paddingVertical: 16 }} />}
      {errorText !== '' && <Text tone="secondary">{errorText}</Text>}
    </>
  );
}
