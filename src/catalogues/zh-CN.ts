/*
 * Wordings for keys whose own text isn't what is to be shown; placeholders such as `{{var0}}` must
 * stay intact.
 */
import type { TranslationCatalogue } from '@/core/text-keys';

export const zhCNTranslation: TranslationCatalogue = {
  印尼语: '印度尼西亚语',
  热更新按钮: '更新',
  热更新检查中: '检查中...',
  热更新下载中: '下载中...',
  热更新已是最新版本: '当前已经是最新版本',
  '热更新检查失败，请稍后重试': '检查更新失败，请稍后重试',
  '热更新安装失败，请稍后重试': '安装更新失败，请稍后重试',
  '{{var0}}，{{var1}}': '{{var0}}, {{var1}}',
  热力图周一: '一',
  热力图周三: '三',
  热力图周五: '五',
  热力图周日: '日',
};
