/*
 * Lets the compiler check texts and their placeholders: a key must be known, and its values must
 * fit the names written in it. The keys are derived from the English catalogue, so a text added
 * there can be used at once, while other catalogues may leave texts out. Everything here is a
 * type, and the import is one too, so using it loads no catalogue.
 */
import type { enTranslation, newerEnTranslation } from '@/catalogues/en';

type CatalogueKey = keyof typeof enTranslation;

/** A language's texts by their Chinese sentence. What it lacks shows in English. */
export type TranslationCatalogue = Partial<
  Record<Exclude<CatalogueKey, keyof typeof newerEnTranslation>, string>
>;

/**
 * A text outside both groups is refused by the compiler; one that comes from data has to be cast.
 */
export type TextKey = CatalogueKey | UncataloguedText;

/** What `t` takes besides the key: an object with exactly the key's placeholders, or nothing. */
export type ValuesOf<Key extends TextKey> = Key extends unknown
  ? [PlaceholderOf<Key>] extends [never]
    ? []
    : [values: Record<PlaceholderOf<Key>, string | number | null | undefined>]
  : never;

/**
 * Takes the first name and goes on with the rest, so several placeholders become a union.
 * '戳了戳{{name}}' gives 'name', and '昨天' gives never, which leaves `t` without a second argument.
 */
type PlaceholderOf<Text> = Text extends `${string}{{${infer Name}}}${infer Rest}`
  ? Name | PlaceholderOf<Rest>
  : never;

/** These show as written in every language. */
type UncataloguedText =
  | '展开对话'
  | '拿回失败'
  | '{{var0}}先把上一句说完，别急，我们慢慢来。'
  | '专注中，又戳了一下'
  | '专注完成啦'
  | '先别一直听我说话啦。我们说好是一起专注的，先把眼前这一步做完。'
  | '刚刚离开了一下'
  | '可以歇一小会儿'
  | '回到任务'
  | '回来继续啦'
  | '好像准备专注了'
  | '已经稳住 15 分钟'
  | '开始专注啦'
  | '想要放弃'
  | '戳了戳{{name}}'
  | '手机已拿回'
  | '提前回来啦'
  | '播放语音'
  | '昨天'
  | '角色暂时没法说出这句话，请稍后再试'
  | '这次可以直接拿回手机，不扣内啡肽。点击后交手机会真正关闭。'
  | '这次暂时放弃'
  | '.png 内嵌角色数据的角色卡'
  | '{{name}}已导入，可返回首页查看'
  | '{{name}}已来到你的首页'
  | '{{name}}已经在你的首页'
  | '从名字、性格到声音，亲手定义 TA'
  | '停止'
  | '先不用'
  | '创建专属角色'
  | '声音加载失败'
  | '声音试听失败，请稍后重试'
  | '头像上传失败'
  | '导入'
  | '导入内容'
  | '已就绪，点击可更换'
  | '已邀请'
  | '已邀请到首页'
  | '开启提醒'
  | '开始创建'
  | '快速邀请角色'
  | '播放中'
  | '支持导入 SillyTavern / AI 酒馆常见角色卡。解析、补充信息和确认创建都会在当前页面完成。'
  | '日记仍在生成，稍后返回这里即可查看。'
  | '暂无可用声音'
  | '暂时没有更多了'
  | '未命名声音'
  | '查看{{name}}的角色设定'
  | '梦屋暂时无法打开'
  | '点击补充头像'
  | '确认导入'
  | '确认邀请'
  | '缺失的头像和声音可在下一步补充'
  | '要不要让我准时叫你？'
  | '角色名称、设定、开场白和世界书'
  | '角色头像'
  | '角色小屋'
  | '角色暂时走开了'
  | '角色设定加载失败，请稍后重试'
  | '试听{{name}}的声音'
  | '试听声音'
  | '请检查网络后再试一次'
  | '请补齐必填信息'
  | '选择角色卡'
  | '邀请'
  | '邀请{{name}}到首页'
  | '邀请到首页'
  | '邀请后会直接出现在首页，关系和 TA 眼中的我可以随时修改。'
  | '邀请失败，请确认角色数量后重试'
  | '重新加载'
  | '请先将手机交给角色'
  | '广场'
  | '试听邀请'
  | '进入广场'
  | '打开中'
  | '打开失败'
  | '保存后会同步更新自习室和个人资料头像，角色头像不会改变。'
  | '保存头像'
  | '头像预览'
  | '审核上传中…'
  | '恢复默认'
  | '更换我的头像'
  | '点击修改头像'
  | '热更Deployment: {{var0}}\n'
  | '回复内容由AI生成。'
  | '未命名角色'
  | '梦屋加载超时，请重试';
