import { createStore } from 'zustand/vanilla';
import { cutText } from '@/core/cut-text';
import { t } from '@/core/texts';

export const LONGEST = 800;

interface Surroundings {
  send: (text: string) => Promise<unknown>;
  alert: (title: string) => void;
  goBack: () => void;
}

/** A letter to a companion, from the first word until it is sent. */
export function createWriting({ send, alert, goBack }: Surroundings) {
  const state = createStore(() => ({ text: '', sending: false }));
  return {
    state,
    write: (text: string) => state.setState({ text: cutText(text, LONGEST) }),
    async submit() {
      const text = state.getState().text.trim();
      if (!text) return alert(t('请输入'));
      if (state.getState().sending) return;
      state.setState({ sending: true });
      try {
        await send(text);
        alert(t('提交成功'));
        goBack();
      } catch {
        alert(t('提交失败')); // and the text stays for another try
      } finally {
        state.setState({ sending: false });
      }
    },
  };
}
