/*
 * Opens the right sheet for the selected door: the pair and its week for an occupied room, the
 * form to join for a vacant one. Both sheets stay mounted, and the store's selectedRoom decides
 * which of them is visible, so choosing a door opens one and setting null closes it. Joining,
 * leaving and a new avatar go through the functions of challenge with the same room, whose busy
 * flag comes back to the buttons.
 */
import { useState } from 'react';
import { useStore } from 'zustand';
import { useT } from '@/core/texts/use-texts';
import { Button, Sheet } from '@/ui';
import { UserAvatarEditorModal } from '@/ui/UserAvatarEditorModal';
import type { StudyRoom } from './building';
import { askToLeave, depositOf, join, showOwnAvatar } from './challenge';
import { JoinForm } from './JoinForm';
import { PairWeek } from './PairWeek';
import { formatChallengeRange, requiredMinutesOf, type StudyRoomResident } from './records';
import type { useCompanions } from './use-companions';

interface RoomSheetProps {
  room: StudyRoom;
  companions: ReturnType<typeof useCompanions>;
}

/** What is behind a door: a pair and its week, or a room to move into. */
export function RoomSheet({ room, companions }: RoomSheetProps) {
  const selected = useStore(room.state, ({ selectedRoom }) => selectedRoom);
  const busy = useStore(room.state, (state) => state.busy);
  // While busy is set, closing does nothing, so the sheet stays until the running action is over.
  const close = () => {
    if (!busy) room.state.setState({ selectedRoom: null });
  };
  // At most one of these two is set. An occupied room 301 gives a resident and no vacantNo, a
  // vacant one gives null and 301, and no selection leaves both null.
  const resident = selected?.occupied ? (selected as StudyRoomResident) : null;
  const vacantNo = selected && !resident ? selected.roomNo : null;
  return (
    <>
      <PairSheet room={room} resident={resident} busy={busy} onClose={close} />
      <JoinSheet
        room={room}
        roomNo={vacantNo}
        companions={companions}
        busy={busy}
        onClose={close}
      />
    </>
  );
}

interface OneSheetProps {
  room: StudyRoom;
  busy: boolean;
  onClose: () => void;
}

function PairSheet({
  room,
  resident,
  busy,
  onClose,
}: OneSheetProps & { resident: StudyRoomResident | null }) {
  const t = useT();
  const requiredMinutes = useStore(room.state, ({ building }) => requiredMinutesOf(building));
  // The sheet hides while the editor is open, so the two do not lie on top of each other. The
  // selection remains, and closing the editor brings the sheet back.
  const [changingAvatar, setChangingAvatar] = useState(false);
  return (
    <>
      <Sheet
        visible={resident !== null && !changingAvatar}
        title={`${resident?.roomNo} ${t('房间')}`}
        onClose={onClose}
        buttons={
          resident?.isMine && (
            <Button
              kind="second"
              label={t('退出自习室')}
              busy={busy}
              onPress={() => askToLeave(room)}
            />
          )
        }
      >
        {resident && (
          <PairWeek
            room={resident}
            requiredMinutes={requiredMinutes}
            onChangeAvatar={() => setChangingAvatar(true)}
          />
        )}
      </Sheet>
      <UserAvatarEditorModal
        visible={changingAvatar}
        currentAvatar={resident?.isMine ? resident.userAvatar : null}
        onClose={() => setChangingAvatar(false)}
        onSaved={(avatar) => showOwnAvatar(room, avatar)}
      />
    </>
  );
}

function JoinSheet({
  room,
  roomNo,
  companions,
  busy,
  onClose,
}: OneSheetProps & { roomNo: number | null; companions: RoomSheetProps['companions'] }) {
  const t = useT();
  const building = useStore(room.state, (state) => state.building);
  // Worked out here once for both the button and the form, so that the amount on the button is the
  // one explained above it.
  const deposit = depositOf(building);
  // The form is mounted only while a vacant room is selected, so no companion is asked for a word
  // before. The button waits for a sufficient balance and a loaded list; an empty list counts as
  // loaded, and join gets chosen as it is.
  const range =
    formatChallengeRange(building?.nextChallengeStartDate, building?.nextChallengeEndDate, t) ?? '';
  return (
    <Sheet
      visible={roomNo !== null}
      title={t('和角色一起专注 7 天')}
      message={t('报名 {{room}} 房间 · {{range}}', { room: roomNo ?? '', range })}
      onClose={onClose}
      buttons={
        <Button
          label={t('提交 {{amount}} 内啡肽担保', { amount: deposit.deposit })}
          busy={busy}
          disabled={!deposit.sufficient || !companions.companions}
          onPress={() => void join(room, companions.chosen)}
        />
      }
    >
      {roomNo !== null && (
        <JoinForm roomNo={roomNo} range={range} companions={companions} deposit={deposit} />
      )}
    </Sheet>
  );
}
