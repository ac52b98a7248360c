/*
 * Offers the three types of plan and reports the chosen one as its PlanType number, 0, 1 or 2 from
 * top to bottom.
 */
import type { PlanType } from '@/core/api/plans';
import { useT } from '@/core/texts/use-texts';
import { Button, ListCard, ListRow, Sheet } from '@/ui';

interface AddSheetProps {
  visible: boolean;
  onClose: () => void;
  /**
   * Choosing does not call onClose, so the owner has to hide the sheet here as well.
   */
  onChoose: (type: PlanType) => void;
}

/** A phone's own alert has room for three entries only. */
export function AddSheet({ visible, onClose, onChoose }: AddSheetProps) {
  const t = useT();
  return (
    <Sheet
      visible={visible}
      title={t('添加小计划')}
      message={t('请选择计划类型')}
      onClose={onClose}
      buttons={<Button kind="second" label={t('取消')} onPress={onClose} />}
    >
      <ListCard>
        <ListRow label={t('专注待办')} onPress={() => onChoose(0)} />
        <ListRow label={t('普通待办')} onPress={() => onChoose(1)} />
        <ListRow label={t('提醒')} onPress={() => onChoose(2)} />
      </ListCard>
    </Sheet>
  );
}
