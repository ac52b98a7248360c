/*
 * Makes a companion of a character card in two requests. `keepCard` reads the file, stores its
 * picture and leaves greetings and lore in a finished `job` row, whose id goes out as
 * `importSessionId`. `create` takes that id back with the user's own fields, and copies the row's
 * `result` into the companion's `lorebook`. A card that no companion came from waits until the
 * same user's next readable upload.
 */
import { randomUUID } from 'node:crypto';
import { z } from 'zod';
import type { CharacterCardImportCommit, CharacterCardImportPreview } from '@/core/api/card-import';
import { MEGABYTE } from './body';
import { type CharacterCard, LONGEST_STORY, readCard, type Warning } from './cards/card';
import type { Lore } from './cards/lorebook';
import { now } from './clock';
import { agentRecord, createSoul, type Soul } from './companions';
import { removeUploads, storeFile, withFile } from './files';
import { type Call, type Caller, post } from './http';
import { age, media, text } from './input';
import type { Job } from './jobs';
import { mediaKindOf } from './media-kind';
import { refuse } from './refusal';
import { all, insert, one, own, run, transaction, update } from './store';

/** What a companion brought along, as its row keeps it. */
export interface Luggage {
  /**
   * Names are already filled in. There are at most ten, and none if the card has no hello.
   */
  greetings: string[];
  lore: Lore[];
}

/**
 * `importLorebook` comes out as true whatever was sent, and `create` doesn't look at it: the
 * lorebook comes along in any case. A description may be far longer here than a story, so 5001
 * characters are refused in `create`, which names the limit.
 */
const commit = z.object({
  importSessionId: z.string(),
  importLorebook: z.literal(true).catch(true),
  characterOverrides: z.object({
    name: text(50).min(1),
    description: text(1_000_000),
    avatar: media,
    gender: text(20).optional(),
    age,
    sound: text(200).optional(),
    language: text(20).optional(),
    relation: text(500).optional(),
    userName: text(500).optional(),
    userGender: text(500).optional(),
    userAge: age,
    userSetting: text(500).optional(),
  }),
}) satisfies z.ZodType<CharacterCardImportCommit>;

export const cardImport: Call[] = [
  withFile('/zorbel/soul/import/parse', 20 * MEGABYTE, (who, { bytes }) => keepCard(who, bytes)),
  post('/zorbel/soul/import/commit', commit, create),
];

/**
 * `forgetOldCards` deletes by this word, so other kinds of jobs are left alone. Rows kept under
 * another word would no longer be tidied up.
 */
const KIND = 'card-import';

/** A card waits for its other half: what the user adds, and the word to create it. */
const keepCard = transaction((who: Caller, file: Buffer): CharacterCardImportPreview => {
  const chinese = who.language.startsWith('zh');
  // The user's own name takes the place of `{{user}}` in the card; if it is empty, `cardOf` puts a
  // general word there.
  const { nickname } = one<{ nickname: string }>('select nickname from user where id = ?', who.id)!;
  const card = readCard(file, nickname);
  if (!card) {
    refuse(
      400,
      '没有从这个文件里读到角色。请选择 .json 角色卡，或内嵌角色数据的 .png 图片。',
      'There’s no character in this file. Choose a .json card, or a .png picture that holds one.',
    );
  }
  // Comes after the refusal, so a file without a character doesn't cost the user the card that
  // waits. It must also come before the insert: the new row belongs to no companion yet and would
  // be deleted with the old ones.
  forgetOldCards(who.id);
  const { avatar, warnings } = pictureKept(who, card);
  const id = randomUUID();
  const luggage: Luggage = { greetings: card.greetings, lore: card.lore };
  // Goes in as finished, since nothing is left to run. `input` keeps the picture's path for
  // `forgetOldCards`; without a picture it is just `{}`.
  insert('job', {
    id,
    user_id: who.id,
    kind: KIND,
    status: 'succeeded',
    progress: 100,
    input: JSON.stringify({ avatar }),
    result: JSON.stringify(luggage),
    run_at: now(),
    created_at: now(),
    updated_at: now(),
  });
  // Of the lorebook only the counts go out; the lore itself stays in the row until `create`
  // fetches it.
  return {
    importSessionId: id,
    character: { name: card.name, description: card.story, avatar },
    lorebook: { entryCount: card.entryCount, enabledEntryCount: card.enabledEntryCount },
    warnings: warnings.map((code) => ({ code, message: told[code][chinese ? 0 : 1] })),
  };
});

/**
 * The kind is found from the picture itself, whatever its address in the card claims. `readCard`
 * warns of a broken picture only when it returns none, so the warning can't come twice.
 */
function pictureKept(who: Caller, { picture, warnings }: CharacterCard) {
  const kind = picture && mediaKindOf(picture);
  if (kind?.kind === 'image') return { avatar: storeFile(who.id, picture!, kind).path, warnings };
  return { warnings: picture ? [...warnings, 'pictureBroken' as const] : warnings };
}

/** Whoever tries one card after another keeps only the last one's picture. */
function forgetOldCards(userId: number) {
  // Cards that became companions stay. Without `is not null`, a single companion that was never
  // imported would make `not in` true for no row, and nothing would be deleted.
  const old = all<Pick<Job, 'id' | 'input'>>(
    `select id, input from job where user_id = ? and kind = ?
       and id not in (select import_id from soul where import_id is not null)`,
    userId,
    KIND,
  );
  for (const { id, input } of old) {
    const { avatar } = JSON.parse(input) as { avatar?: string };
    // The picture goes only if none of the user's companions wears it, as it may have been given
    // to another one meanwhile.
    const upload =
      avatar &&
      one<{ id: number }>(
        `select id from upload where path = ? and user_id = ?
           and path not in (select avatar from soul where user_id = ? and avatar is not null)`,
        avatar,
        userId,
        userId,
      );
    if (upload) removeUploads(userId, 'id = ?', upload.id);
    run('delete from job where id = ?', id);
  }
}

/** The app asks again when an answer was lost: that is the same companion, as it is wanted by now. */
function create(who: Caller, { importSessionId, characterOverrides }: z.output<typeof commit>) {
  // Looked up first, because a repeated request must find the companion that the first one made.
  const there = one<Soul>(
    'select * from soul where import_id = ? and user_id = ?',
    importSessionId,
    who.id,
  );
  // What stays in `given` already has the names of its columns; the others are renamed in `row`.
  const { name, description, userName, userGender, userAge, userSetting, ...given } =
    characterOverrides;
  if (description.length > LONGEST_STORY) {
    refuse(
      400,
      `角色设定最多 ${LONGEST_STORY} 字，请删减一些`,
      `Character settings hold ${LONGEST_STORY} characters at most. Please shorten them.`,
    );
  }
  const row = {
    ...given,
    nickname: name,
    intro: description,
    user_name: userName,
    user_gender: userGender,
    user_age: userAge,
    user_setting: userSetting,
  };
  if (there) {
    // The lorebook isn't part of `row`, so it stays as it was first brought in.
    update('soul', there.id, row);
    return agentRecord(own('soul', who.id, there.id));
  }
  // Another user's card, or one that is gone, ends here with a 404. The `import_id` written below
  // lets a repeated request find this companion, and keeps the job from `forgetOldCards`.
  const { result } = own<Job>('job', who.id, importSessionId);
  return agentRecord(createSoul(who.id, { ...row, import_id: importSessionId, lorebook: result }));
}

/**
 * `keepCard` picks by position, so Chinese must stand first. The type demands a text for each new
 * kind of warning.
 */
const told: Record<Warning, [chinese: string, english: string]> = {
  storyLong: [
    `设定太长，只保留了前 ${LONGEST_STORY} 字。`,
    `The settings were too long: the first ${LONGEST_STORY} characters were kept.`,
  ],
  pictureBroken: [
    '卡里的图片读不出来，请补充一张头像。',
    'The card’s picture is broken. Please add another one.',
  ],
  pictureElsewhere: [
    '卡里的图片在别的网站上，没有下载。请补充一张头像。',
    'The card’s picture lies on another website and wasn’t fetched. Please add one.',
  ],
  lorebookBroken: [
    '世界书有一部分读不出来，其余的已保留。',
    'Part of the world book can’t be read. The rest was kept.',
  ],
  lorebookLong: [
    '世界书太长，只保留了一部分。',
    'The world book was too long, so only part of it was kept.',
  ],
  patterns: [
    '用正则表达式作关键词的世界书条目没有启用。',
    'World book entries whose keys are regular expressions stay off.',
  ],
  orders: [
    '卡里写给模型的指令没有采用，角色会按设定说话。',
    'The card’s own orders to a model were left out. The character talks as its settings say.',
  ],
};
