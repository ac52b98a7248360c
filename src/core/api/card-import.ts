/*
 * Imports a character card in two steps: the first call reads the file and answers with a preview,
 * the second makes a companion of it. The `importSessionId` of the preview ties them together and
 * must be handed to the commit.
 */
import { request } from '../request';
import type { AgentFields, AgentRecord } from './companions';

export interface CharacterCardImportPreview {
  importSessionId: string;
  character: { name?: string; description?: string; avatar?: string };
  lorebook?: { entryCount: number; enabledEntryCount: number };
  warnings?: { code: string; message: string }[];
}

export interface CharacterCardImportCommit {
  importSessionId: string;
  importLorebook: true;
  /**
   * Overrides speak of `name` and `description` in place of `nickname`, `intro` and `brief`, and
   * all are optional.
   */
  characterOverrides: Partial<
    Omit<AgentFields, 'nickname' | 'avatarVideo' | 'intro' | 'brief'> & {
      name: string;
      description: string;
    }
  >;
}

/** The form's part "file" is the character card, JSON or PNG. */
export const parseCharacterCardImport = (form: FormData) =>
  request<CharacterCardImportPreview>('/zorbel/soul/import/parse', {
    body: form,
    includeExtras: false,
    timeoutMs: 30_000,
  });

export const commitCharacterCardImport = (body: CharacterCardImportCommit) =>
  request<AgentRecord>('/zorbel/soul/import/commit', { body, timeoutMs: 30_000 });
