import { getJson, setJson } from '@/core/storage';
import { type GoalTalk, keyOf } from './goal-talk';
import { normalizeStoredChatItems, normalizeStoredMessages } from './messages';

const KEPT_MESSAGES = 120;
const KEPT_ITEMS = 240;
const SOON_MS = 200; // a growing answer changes many times a second

/** A talk is whole or it begins anew. */
export async function keptTalk(key: string) {
  const record = key ? await getJson<Record<string, unknown>>(key).catch(() => null) : null;
  const messages = normalizeStoredMessages(record?.messages);
  const chatItems = normalizeStoredChatItems(record?.chatItems);
  return messages.length && chatItems.length ? { messages, chatItems } : null;
}

/** Writes the talk down as it goes on. Answers the function that ends it. */
export function keepTalk(talk: GoalTalk) {
  let timer: ReturnType<typeof setTimeout> | undefined;

  function write() {
    timer = undefined;
    const { activeKey, messages, chatItems } = talk.state.getState();
    const isOwn = activeKey !== '' && activeKey === keyOf(talk);
    if (!isOwn || messages.length === 0 || chatItems.length === 0) return;
    const record = {
      version: 1,
      messages: messages.slice(-KEPT_MESSAGES),
      chatItems: chatItems.slice(-KEPT_ITEMS),
      updatedAt: Date.now(),
    };
    setJson(activeKey, record).catch(() => {}); // the talk goes on without it
  }

  const end = talk.state.subscribe((now, before) => {
    const isChanged =
      now.messages !== before.messages ||
      now.chatItems !== before.chatItems ||
      now.activeKey !== before.activeKey;
    if (isChanged) timer ??= setTimeout(write, SOON_MS);
  });
  return () => {
    end();
    if (timer === undefined) return;
    clearTimeout(timer);
    write();
  };
}
