/**
 * Texts that no translator's catalogue holds, each with its English, which every language but
 * Chinese shows. `ownText` looks them up. Each feature has its own paragraph here.
 */
export const ownTexts = {
  // Focus screen and talk
  展开对话: 'Open the talk',
  播放语音: 'Play voice',
  停止: 'Stop',
  播放中: 'Playing',
  昨天: 'Yesterday',
  回到任务: 'Back to the task',
  任务停在: 'Task paused at',
  '{{var0}}先把上一句说完，别急，我们慢慢来。': 'Let {{var0}} finish first. There’s no rush.',
  '先别一直听我说话啦。我们说好是一起专注的，先把眼前这一步做完。':
    'Enough of my voice for now. We’re here to focus, so finish this one step first.',
  '角色暂时没法说出这句话，请稍后再试': 'This line can’t be spoken right now. Try again later',
  '回复内容由AI生成。': 'Replies are written by AI.',
  登录已过期: 'Please log in again',
  '重新登录后，可以接着刚才的专注。': 'Your session is safe: log in and carry on.',

  // What happened in a session
  好像准备专注了: 'About to focus, it seems',
  开始专注啦: 'The session began',
  '专注中，又戳了一下': 'Another poke, in mid-session',
  '戳了戳{{name}}': 'Poked {{name}}',
  '已经稳住 15 分钟': '15 steady minutes',
  可以歇一小会儿: 'Time for a little rest',
  刚刚离开了一下: 'Left for a moment',
  回来继续啦: 'Back at it',
  提前回来啦: 'Back early',
  想要放弃: 'Thinking of giving up',
  这次暂时放弃: 'Gave up this time',
  专注完成啦: 'Session complete',

  // Phone hand-over
  请先将手机交给角色: 'Hand your phone to a character first',
  手机已拿回: 'Your phone is yours again',
  拿回失败: 'Couldn’t take the phone back',
  '这次可以直接拿回手机，不扣内啡肽。点击后交手机会真正关闭。':
    'You can take your phone back now, at no cost. One tap turns off phone handoff for good.',

  // Home
  '要不要让我准时叫你？': 'Shall I call you when it’s time?',
  开启提醒: 'Turn on reminders',
  先不用: 'Not now',
  '你来啦。靠窗的位置，给你留着。': 'You made it. I saved you the window seat.',
  '十下！我亮起来了，你看。': 'Ten! Look, I’m glowing.',
  '网络打了个盹，我醒着呢。': 'The network’s napping. I’m wide awake.',

  // Plans
  清空: 'Clear',

  // Goals
  '“{{name}}”正在努力规划中': '“{{name}}” is working on your plan',
  '重复的小计划会一直继续，直到你把它删掉。': 'Plans that repeat go on until you delete them.',
  '请改一下第 {{position}} 条小计划的日期、时间或重复':
    'Please check the date, time or repeat of plan {{position}}',

  // Companions
  邀请: 'Invite',
  已邀请: 'Invited',
  试听邀请: 'Listen and invite',
  邀请到首页: 'Invite home',
  已邀请到首页: 'Invited home',
  确认邀请: 'Confirm invitation',
  广场: 'Plaza',
  进入广场: 'Go to the plaza',
  快速邀请角色: 'Invite a character',
  创建专属角色: 'Create your own character',
  开始创建: 'Create',
  '从名字、性格到声音，亲手定义 TA': 'Name, character, voice: up to you',
  '邀请{{name}}到首页': 'Invite {{name}} home',
  '{{name}}已来到你的首页': '{{name}} has moved in',
  '{{name}}已经在你的首页': '{{name}} already lives here',
  '邀请后会直接出现在首页，关系和 TA 眼中的我可以随时修改。':
    'You’ll find them at home right away. You can change how you know each other at any time.',
  '邀请失败，请确认角色数量后重试':
    'The invitation failed. See how many characters you have, then try again',
  '查看{{name}}的角色设定': 'See who {{name}} is',
  '角色设定加载失败，请稍后重试': 'This character’s story didn’t load. Try again later',
  角色暂时走开了: 'The characters have stepped out',
  未命名角色: 'Unnamed character',
  角色头像: 'Character’s picture',
  暂时没有更多了: 'That’s all for now',
  打开中: 'Opening',
  打开失败: 'Couldn’t open it',
  重新加载: 'Load again',
  请检查网络后再试一次: 'Check your connection and try again',
  '日记仍在生成，稍后返回这里即可查看。':
    'The message is still being written. Come back in a while to read it.',

  // Character cards
  导入: 'Import',
  导入内容: 'What gets imported',
  确认导入: 'Confirm import',
  选择角色卡: 'Choose a character card',
  '.png 内嵌角色数据的角色卡': 'A .png card with the character inside',
  '角色名称、设定、开场白和世界书': 'Name, character, greeting and lorebook',
  '支持导入 SillyTavern / AI 酒馆常见角色卡。解析、补充信息和确认创建都会在当前页面完成。':
    'Takes the usual SillyTavern character cards. Reading, filling the gaps and creating all happen on this page.',
  缺失的头像和声音可在下一步补充: 'You can add a missing picture or voice in the next step',
  点击补充头像: 'Tap to add a picture',
  '已就绪，点击可更换': 'Ready. Tap to change',
  请补齐必填信息: 'Fill in what’s required',
  '{{name}}已导入，可返回首页查看': '{{name}} is here. Go home to say hello',

  // Character editor
  编辑角色: 'Edit character',
  '{{name}}来到窗前了': '{{name}} is at the window',
  'TA 已经在别处和你告别了。你写的内容还留在这里，需要的话可以先复制走。':
    'You said goodbye to this character on another device. What you wrote is still here, so copy it if you’d like to keep it.',

  // Voices
  未命名声音: 'Unnamed voice',
  暂无可用声音: 'No voices yet',
  声音加载失败: 'The voices didn’t load',
  试听声音: 'Listen',
  '试听{{name}}的声音': 'Listen to {{name}}',
  '声音试听失败，请稍后重试': 'Couldn’t play this voice. Try again later',
  克隆新的声音: 'Clone a new voice',
  停止播放: 'Stop playing',
  '把喜欢的声音录下来，传到这里，角色就能用它说话':
    'Record a voice you love, bring it here, and your character can speak with it',
  '任务仍在处理中，请稍后回来查看。': 'This is taking longer than usual. Come back in a moment',
  '任务处理失败，请重试。': 'That didn’t work. Please try again',
  '语音克隆结果为空，请重试。': 'The clone came back empty. Please try again',

  // Mine
  更换我的头像: 'Change my picture',
  点击修改头像: 'Tap to change your picture',
  头像预览: 'Picture preview',
  保存头像: 'Save picture',
  恢复默认: 'Back to the default',
  '审核上传中…': 'Checking and uploading…',
  头像上传失败: 'The picture didn’t upload',
  '保存后会同步更新自习室和个人资料头像，角色头像不会改变。':
    'This changes your picture in the study room and your profile. Your characters keep theirs.',
  看看别人今天怎么开始的: 'See how others begin today',
  关注: 'Follow',
  'AI Key 配置': 'Your own AI key',
  已配置: 'A key is stored',
  未配置: 'No key yet',
  已启用: 'In use',
  待配置: 'Not set',
  '更换 API Key': 'Change the API key',
  '填写 API Key': 'Enter an API key',
  '请输入 MiniMax API Key': 'Your MiniMax API key',
  显示输入内容: 'Show what I type',
  验证并保存: 'Check and save',
  'Key 仅加密保存在服务端，不会显示完整内容。':
    'Your key is kept encrypted on the server and never shown in full.',
  '前往 MiniMax 获取 API Key': 'Get an API key from MiniMax',
  '删除当前 API Key': 'Delete this API key',
  '删除 API Key': 'Delete the API key',
  'API Key 已验证并安全保存': 'The API key works and is stored safely',
  'API Key 无效，请检查后重试': 'This API key doesn’t work. Check it and try again',
  服务端暂未完成安全配置: 'This server isn’t set up to keep keys safely yet',
  '操作失败，请稍后重试': 'That didn’t work. Try again later',
  '热更调试版本: {{var0}}\n': 'Debug build of the code: {{var0}}\n',
  '热更Deployment: {{var0}}\n': 'Update channel: {{var0}}\n',

  // Homeland
  '外面在下雨，\n屋里的灯亮着。': 'Rain outside,\na light inside.',

  // Cozy room
  角色小屋: 'Characters’ rooms',
  梦屋暂时无法打开: 'The room can’t be opened right now',
  '梦屋加载超时，请重试': 'The room took too long. Try again',
  正在找梦屋的钥匙: 'Looking for the key',
  正在打开梦屋的门: 'Opening the door',
  正在收拾梦屋: 'Tidying up for you',
  梦屋准备好啦: 'Come on in',
  梦屋页面已打开: 'The door is open',
  梦屋: 'Cozy room',
  梦屋启动失败: 'The room didn’t open',
  '梦屋页面加载失败，请重试': 'The room didn’t load. Try again',
  '梦屋页面加载失败（{{status}}）': 'The room didn’t load ({{status}})',
  '梦屋页面启动失败，请更新系统 WebView 后重试':
    'The room didn’t start. Update your phone’s WebView and try again',
  梦屋页面脚本执行失败: 'Something in the room broke',
  梦屋页面初始化失败: 'The room couldn’t get ready',
  已拦截不安全链接: 'An unsafe link was blocked',
  梦屋性能桥返回了无效数据: 'The phone sent no usable speed',
  梦屋性能桥返回了未知模式: 'The phone sent an unknown speed',
  '梦屋预热地址必须使用 HTTPS': 'The room’s address must use HTTPS',
  无法读取最近角色: 'Couldn’t look up whom you visited last',
  无法记住角色选择: 'Couldn’t remember whom you chose',
  '最近进入的角色已不存在，请重新选择': 'That companion has moved out. Visit someone else',
  选择入住角色: 'Who’s home?',
  '去喜欢的角色小屋，一起专注与生活': 'Drop in on somebody and stay a while',
  最近相伴: 'Your characters',
  正在读取: 'Looking …',
  '{{count}}个角色': '{{count}}',
  '进入{{name}}的小屋': 'Visit {{name}}',
  进入小屋: 'Visit',
  等待你回家: 'Home, and the door’s open',
  最近进入: 'Last visit',
  还没有可入住的角色: 'Nobody lives here yet',
  '先创建一个角色，再为 TA 布置专属小屋。': 'Create a character first. The room comes with it.',
  创建角色: 'Create a character',
  '{{error}} · 点击重试': '{{error}} · Tap to retry',

  // Looking back
  更早: 'Earlier',
  更晚: 'Later',
};
