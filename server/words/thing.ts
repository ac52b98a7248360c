const CHINESE_VERB =
  /^(?:今天|现在|我要|我想|先|把|去|要)*(?:写完|写好|写|做完|做|完成|准备|复习|预习|看完|看|读完|读|背|记|学习|学|整理|收拾|打扫|练习|练|修改|改|画|听|刷|填|交|搞定|弄)(?:一下|一个|一篇|一些|一份)?(?=\S{2})/;
const ENGLISH_VERB =
  /^(?:i (?:want|need|have) to )?(?:write|finish|complete|do|read|learn|memori[sz]e|study|prepare(?: for)?|clean(?: up)?|tidy(?: up)?|practi[sc]e|revise|review|draw|paint|make|fix|debug|reply to|answer|plan|pack|cook|watch|work on|fill in|fill out|edit) +/i;

/** What the task is about, as it stands in a sentence: "your thesis chapter", "厨房". */
export function thingOf(target: string, chinese: boolean): string | undefined {
  const rest = target.trim().replace(chinese ? CHINESE_VERB : ENGLISH_VERB, '');
  if (!rest || rest === target.trim()) return;
  if (chinese) return rest.replace(/^(?:我的|我)/, '');
  const name = rest.replace(/^(?:an?|the|some|my|our) +/i, '');
  return /^(?:[A-Z]|(?:chapter|page|part|unit|lesson)s? )/.test(name) ? name : `your ${name}`;
}

/** A first handful of what the task counts. */
export function fewOf(target: string): string | undefined {
  const count = Number(/\d+/.exec(target)?.[0] ?? 0);
  return count >= 6 && count <= 500 ? String(Math.min(10, Math.round(count / 6) + 1)) : undefined;
}
