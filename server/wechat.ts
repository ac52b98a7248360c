/*
 * Links one companion of a user to WeChat by a code that is shown, scanned and confirmed. All
 * state is one JSON value in the user's row: the linked companion and at most one open session.
 * connect swaps the companion of an existing link or opens a session, and status works out from
 * the clock how that session stands, so no timer has to end it.
 */
import { randomUUID } from 'node:crypto';
import { toDataURL } from 'qrcode';
import { z } from 'zod';
import type { WechatClawConnectResult, WechatClawStatus, WechatSession } from '@/core/api/wechat';
import { iso, MINUTE, now } from './clock';
import { type Soul, soulFor } from './companions';
import { type Caller, nothing, postInSteps } from './http';
import { id } from './input';
import { refuse } from './refusal';
import { one, transaction, update } from './store';

/** A code that somebody may scan. */
interface Session {
  /**
   * Becomes the linked companion on confirmation; until then the link keeps the one it had.
   */
  soulId: number;
  code: string;
  picture: string;
  /**
   * In milliseconds. Patience and validity both count from here, and a scan doesn't start them
   * anew.
   */
  openedAt: number;
  scanned: boolean;
}

interface Link {
  /** The companion that answers in WeChat. */
  soulId: number | null;
  /** Until it ends well, the user counts as not linked, or an old link would look like its success. */
  session: Session | null;
}

const VALID_MS = 5 * MINUTE;
/** Nobody can scan here, and whoever waits for it hears so. */
const PATIENCE_MS = MINUTE;

const connection = z.object({
  soulId: id,
  grantAccess: z.boolean(),
  forceRebind: z.boolean().optional(),
});

export const wechat = [
  postInSteps('/zorbel/wechatClaw/connect', connection, connect),
  postInSteps('/zorbel/wechatClaw/status', nothing, statusOf),
];

async function connect(
  who: Caller,
  { soulId, grantAccess, forceRebind }: z.output<typeof connection>,
): Promise<WechatClawConnectResult> {
  const soul = soulFor(who, soulId);
  const link = linkOf(who.id);
  // A link to a deleted companion counts as none, because personaOf doesn't find it. Syncing also
  // closes a session that is still open.
  if (personaOf(link) && !forceRebind) {
    // A companion that was only edited doesn't take another one's place.
    keep(who.id, { soulId: grantAccess ? soul.id : link.soulId, session: null });
    return { action: 'SYNCED', integrationStatus: statusOf(who) };
  }
  // Comes before the code is made, so a mere edit never opens a session.
  if (!grantAccess) refuse(409, '还没有绑定微信', 'WeChat is not linked yet');

  const code = `velmora:wechat:${randomUUID()}`;
  const picture = await toDataURL(code, { margin: 1, width: 480 });
  const session = { soulId: soul.id, code, picture, openedAt: now(), scanned: false };
  // Reads the link again, since another call may have changed it while the picture was drawn. The
  // old soulId stays, and a session that was open before is replaced.
  keep(who.id, { ...linkOf(who.id), session });
  return {
    action: 'NEW_SESSION',
    binding: told(session, who.language),
    integrationStatus: statusOf(who),
  };
}

function statusOf({ id: userId, language }: Pick<Caller, 'id' | 'language'>): WechatClawStatus {
  const link = linkOf(userId);
  const persona = personaOf(link);
  // The two parts may differ: during a rebind activePersona still names the old companion while
  // isBound is already false.
  return {
    binding: {
      isBound: !!persona && !link.session,
      latestSession: link.session ? told(link.session, language) : undefined,
    },
    activePersona: persona && { name: persona.nickname, externalPersonaId: String(persona.id) },
  };
}

/**
 * Picture and code are sent in every state. Spreading false adds nothing, so a reason is there
 * only after a failure.
 */
function told(session: Session, language: string): WechatSession {
  const status = stateOf(session);
  return {
    status,
    qrDataUrl: session.picture,
    qrPayload: session.code,
    expiresAt: iso(session.openedAt + VALID_MS),
    ...(status === 'FAILED' && {
      reason: language.startsWith('zh')
        ? '这台服务器没有连接微信，扫码不会有反应。'
        : 'This server has no link to WeChat, so scanning does nothing.',
    }),
  };
}

/**
 * Derived at each call and never stored. Unscanned, a session fails after one minute; if it is
 * scanned at minute two, it waits for confirmation until minute five and is then expired.
 */
function stateOf({ openedAt, scanned }: Session): WechatSession['status'] {
  const age = now() - openedAt;
  if (!scanned) return age < PATIENCE_MS ? 'WAITING_SCAN' : 'FAILED';
  return age < VALID_MS ? 'SCANNED_WAITING_CONFIRM' : 'EXPIRED';
}

/**
 * In SQL nothing equals null, so a user without a link gets no row here.
 */
const personaOf = ({ soulId }: Link) =>
  one<Soul>('select * from soul where id = ? and deleted_at is null', soulId);

function linkOf(userId: number): Link {
  const stored = one<{ wechat: string | null }>('select wechat from user where id = ?', userId);
  return stored?.wechat ? JSON.parse(stored.wechat) : { soulId: null, session: null };
}

/**
 * Writes the whole value, so a caller that changes one half must pass the other along.
 */
const keep = (userId: number, link: Link) =>
  update('user', userId, { wechat: JSON.stringify(link) });

/** Plays what somebody does in WeChat, for tests. */
export const playWechat = transaction((userId: number, step: 'scan' | 'confirm') => {
  const link = linkOf(userId);
  if (!link.session) return;
  // A scan only marks the session; confirming moves its companion into the link and closes it,
  // which is what makes the user count as linked.
  if (step === 'scan') keep(userId, { ...link, session: { ...link.session, scanned: true } });
  else keep(userId, { soulId: link.session.soulId, session: null });
});
