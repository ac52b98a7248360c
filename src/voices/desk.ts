import { serverConfig } from '@/core/settings/config';
import type { LanguageItem } from '@/core/settings/server-config';
import { createCloneFlow } from './clone/clone-flow';
import { createMaterials } from './clone/materials';
import { createSamples } from './listening';
import { createVoiceList } from './panel/voice-list';
import { outputLanguagesOf } from './rules/output-languages';

export type VoiceDesk = ReturnType<typeof createVoiceDesk>;

/** All that the voice picker and the voice library work with. */
export function createVoiceDesk() {
  let offered: LanguageItem[] | undefined;
  const samples = createSamples();
  const voices = createVoiceList(samples);
  const materials = createMaterials(samples);
  const clones = createCloneFlow(
    voices,
    materials,
    samples,
    (provider) => offered ?? outputLanguagesOf(provider, serverConfig.getState().config),
  );
  return {
    samples,
    voices,
    materials,
    clones,
    /** What a recording may be spoken in; by default what the clone's provider knows. */
    offerLanguages(languages?: LanguageItem[]) {
      offered = languages;
    },
  };
}
