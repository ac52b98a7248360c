import { useState } from 'react';
import { useStore } from 'zustand';
import { useT } from '@/core/use-texts';
import { Button, ButtonRow, Dialog, Field } from '@/ui';
import type { ChooserState, ModeChooser } from './mode-chooser';

/** Asks for the name of a new group, or for another one. */
export function GroupNameDialog({ chooser }: { chooser: ModeChooser }) {
  const naming = useStore(chooser.chooser, (state) => state.naming);
  return naming && <Naming key={naming.id} naming={naming} chooser={chooser} />;
}

interface NamingProps {
  naming: NonNullable<ChooserState['naming']>;
  chooser: ModeChooser;
}

function Naming({ naming, chooser }: NamingProps) {
  const t = useT();
  const [name, setName] = useState(naming.name);
  const confirm = () => void chooser.confirmName(name);
  return (
    <Dialog
      visible
      title={naming.kind === 'create' ? t('白名单命名') : t('重命名白名单')}
      onClose={chooser.stopNaming}
      buttons={
        <ButtonRow>
          <Button kind="second" label={t('取消')} onPress={chooser.stopNaming} />
          <Button label={t('确定')} onPress={confirm} />
        </ButtonRow>
      }
    >
      <Field
        label={t('请输入白名单名称')}
        labelHidden
        placeholder={t('请输入白名单名称')}
        value={name}
        onChangeText={setName}
        onSubmitEditing={confirm}
        returnKeyType="done"
        autoFocus
        selectTextOnFocus
      />
    </Dialog>
  );
}
