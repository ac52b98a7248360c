import { useEffect, useState } from 'react';
import { poke, soulList } from '@/core/api';
import { auth } from '@/core/auth';
import { onAgentCreated } from '@/core/events';
import { textOf } from '@/core/foreign-values';
import type { RouteAgent } from '@/core/routes';
import { pause } from '@/core/waiting';

const AGAIN_MS = 3000;

/** Who may move in: the user's companions, one of them chosen; null until the server has named them. */
export function useCompanions(agent?: RouteAgent) {
  const [companions, setCompanions] = useState<RouteAgent[] | null>(agent ? [agent] : null);
  const [chosenId, choose] = useState(agent?.id);

  useEffect(() => {
    let isCurrent = true;
    const load = async () => {
      for (; isCurrent; await pause(AGAIN_MS)) {
        const own = await soulList({ pageIndex: 1, pageSize: 2000 }).then(
          ({ data }) => data.filter(({ id }) => Number(id) > 0),
          () => null,
        );
        if (!own) continue; // without an answer nobody may be told that they have none
        if (isCurrent) setCompanions(own);
        return;
      }
    };
    void load();
    const end = onAgentCreated(({ id }) => {
      choose(id); // made for moving in
      void load();
    });
    return () => {
      isCurrent = false;
      end();
    };
  }, []);

  return {
    companions,
    chosen: companions?.find(({ id }) => id === chosenId) ?? companions?.[0],
    choose,
  };
}

const STUDY_ROOM = 832;

/** What the companion says about a room: a text, '' when none came, null while it thinks. */
export function useCompanionWord(roomNo: number, soulId: RouteAgent['id'], range: string) {
  const [tries, setTries] = useState(0);
  const [word, setWord] = useState({ about: '', text: '' });
  const about = [roomNo, soulId, range, tries].join();

  useEffect(() => {
    if (!soulId) return;
    let isCurrent = true;
    poke({
      userId: auth.getState().userId ?? undefined,
      soulId,
      interactionType: STUDY_ROOM,
      taskTarget: `${roomNo} 房间，挑战时间 ${range}`, // in Chinese whatever the language
      hideToast: 1,
      streamAudio: false,
      timeout: 12,
    })
      .then(
        ({ text }) => textOf(text),
        () => '',
      )
      .then((text) => isCurrent && setWord({ about, text }));
    return () => {
      isCurrent = false;
    };
  }, [roomNo, soulId, range, about]);

  return {
    word: word.about === about ? word.text : null,
    askAgain: () => setTries((count) => count + 1),
  };
}
