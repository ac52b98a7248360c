/*
 * Lists the room filters in a sheet and marks the chosen one, which it reads from the room's
 * store. A tap closes the sheet through its owner and hands the choice to `chooseFilter`.
 */
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { ListCard, ListRow, Sheet } from '@/ui';
import { chooseFilter, type StudyRoom } from './building';
import { filters } from './records';

/**
 * The Chinese texts are also the keys given to `t`. Each entry of `filters` is looked up here and
 * in `descriptions`, so a new filter needs both.
 */
export const filterLabels = {
  all: '全部房间',
  mine: '我的挑战',
  occupied: '有人共学',
  vacant: '空房间',
} as const;

const descriptions = {
  all: '查看所有自习室房间',
  mine: '只查看我和角色的挑战房间',
  occupied: '查看至少有一组搭档入住的楼层',
  vacant: '查看仍有空房间可以加入的楼层',
} as const;

interface SheetProps {
  room: StudyRoom;
  visible: boolean;
  onClose: () => void;
}

export function FilterSheet({ room, visible, onClose }: SheetProps) {
  const t = useT();
  const chosen = useStore(room.state, ({ filter }) => filter);
  return (
    <Sheet visible={visible} title={t('筛选房间')} onClose={onClose}>
      <ListCard>
        {filters.map((filter) => (
          <ListRow
            key={filter}
            label={t(filterLabels[filter])}
            hint={t(descriptions[filter])}
            chosen={filter === chosen}
            onPress={() => {
              onClose();
              chooseFilter(room, filter);
            }}
          />
        ))}
      </ListCard>
    </Sheet>
  );
}
