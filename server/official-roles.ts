/*
 * Lists the characters of the house, shows one, invites one, and serves their pictures and voice
 * samples. The first three build on `cameAs`, which gives the character in the caller's language,
 * and on `invited`, which finds the caller's own copy of it. The addresses that `roleFor` hands
 * out lead back to `sendCharacter`. The list route stands before the one with `:key`, whose
 * pattern would match `list` as well.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Context } from 'hono';
import { z } from 'zod';
import type { OfficialRoleRecord } from '@/core/api/official-roles';
import { babble } from './babble';
import { agentRecord, createSoul, type Soul } from './companions';
import { sendRange } from './files';
import { type Call, type Caller, get, nothing, post } from './http';
import { officialCompanion, pictureOf } from './official-companion';
import { refuse } from './refusal';
import { one } from './store';
import { officials } from './words/characters';

const key = z.object({ key: z.string() });

/** The characters of the house, whom everybody may invite. */
export const officialRoles: Call[] = [
  get('/zorbel/soul/official/list', nothing, (who) =>
    [...officials.keys()].map((name) => roleFor(who, name)),
  ),
  get('/zorbel/soul/official/:key', key, (who, { key }) => {
    const { gender, age, intro, language } = cameAs(who, key);
    const role = roleFor(who, key);
    return { ...role, gender, age, brief: intro, language, soundName: role.nickname };
  }),
  post('/zorbel/soul/official/:key/invite', key, (who, { key }) => {
    // Looking first makes a repeated invitation return the soul that is there, with
    // `alreadyInvited` true.
    const there = invited(who, key);
    const soul = there ?? createSoul(who.id, cameAs(who, key));
    return { soul: agentRecord(soul), alreadyInvited: Boolean(there) };
  }),
  (app) => app.get('/files/characters/:name', sendCharacter),
];

/**
 * An unknown key ends the request here with 404, so what follows can count on a character.
 */
const cameAs = (who: Caller, key: string) =>
  officialCompanion(key, who.language) ??
  refuse(404, '角色不存在', 'This character does not exist');

/**
 * A deleted soul doesn't count: the character shows as not invited again, and the next invitation
 * creates a new one.
 */
const invited = (who: Caller, key: string) =>
  one<Soul>(
    'select * from soul where user_id = ? and template_key = ? and deleted_at is null',
    who.id,
    key,
  );

function roleFor(who: Caller, key: string): OfficialRoleRecord {
  // This has to come first: it refuses unknown keys, which is why `officials.get(key)!` below
  // finds something.
  const { nickname, relation, language } = cameAs(who, key);
  const soul = invited(who, key);
  return {
    templateKey: key,
    nickname,
    relation,
    avatar: pictureOf(key),
    tagline: officials.get(key)!.tagline[language === 'cn' ? 'chinese' : 'english'],
    previewAudioUrl: `/files/characters/${key}-${language}.wav`,
    invited: Boolean(soul),
    invitedSoulId: soul?.id ?? null,
  };
}

const pictures = join(__dirname, '../src/assets/characters');

/** Their pictures, and a few words in their voice. */
function sendCharacter(c: Context) {
  const name = c.req.param('name') ?? '';
  // A voice carries the whole key and a language: `official_pip-cn.wav` gives `official_pip` and
  // `cn`. A picture leaves out the prefix, so `pip-home.webp` gives `pip`, and the prefix is put
  // back for the lookup. The picture pattern admits no slash, so the joined path stays in the
  // folder.
  const [, speaker = '', language] = /^(official_\w+)-(cn|en)\.wav$/.exec(name) ?? [];
  const official = officials.get(speaker);
  const [, shown = ''] = /^([a-z]+)(?:-home|-resting|-glad|-away)?\.webp$/.exec(name) ?? [];
  let bytes: Uint8Array;
  if (official) {
    const told = language === 'cn' ? 'chinese' : 'english';
    bytes = babble(`${official.tagline[told]} ${official.lines.homePoke[told][0]}`, speaker);
  } else if (officials.has(`official_${shown}`)) {
    bytes = readFileSync(join(pictures, name));
  } else {
    return c.notFound();
  }
  c.header('Content-Type', official ? 'audio/wav' : 'image/webp');
  c.header('Cache-Control', 'public, max-age=86400');
  // `end` is the last byte wanted, while `slice` stops before its second argument: bytes 0 to 99
  // need `slice(0, 100)`.
  return sendRange(c, bytes.length, (start, end) => bytes.slice(start, end + 1));
}
