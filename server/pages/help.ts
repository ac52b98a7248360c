/*
 * Holds four pages of fixed text: help, events, a few ways to begin, and how to get an API key.
 * Each has a Chinese and an English version with the same parts in the same order, and `PageTexts`
 * makes the compiler ask for both. Figures and button names are written out in the sentences, so
 * they don't follow when the app changes.
 */
import type { PageTexts } from './page';

/**
 * The rules for rest and endorphins are told as plain numbers: 60 minutes of focus come to 15
 * minutes of rest and 12 endorphins. The labels in quotation marks have to match what the app
 * shows in that language, or readers will look for a button that isn't there.
 */
export const help: PageTexts = {
  zh: {
    title: '使用帮助',
    parts: [
      [
        '怎么开始',
        '在首页点“开始”，写下一件要做的事，选好时间。五秒倒数里随时可以反悔，什么都不会记下来。',
      ],
      ['什么时候休息', '每专注满 20 分钟，就攒下 5 分钟休息。什么时候用，你来定。'],
      ['锁屏或者切出去会怎样', '时间照常走。回来的时候，角色还在，进度也在。'],
      ['内啡肽有什么用', '每专注 5 分钟得 1 个，可以用在一些特别的功能上。它买不到，只能攒。'],
      ['不想被打扰', '在“我”的设置里关掉消息推送，它就一直关着。'],
      ['还有问题', '在设置里点“联系客服”，给我们写信。'],
    ],
  },
  en: {
    title: 'Help',
    parts: [
      [
        'How do I begin?',
        'Tap “Grow Together” on the home tab, write down one thing to do and choose a time. You can change your mind while it counts down from five; nothing is recorded.',
      ],
      [
        'When can I rest?',
        'Every 20 minutes of focus earn you 5 minutes. You decide when to take them.',
      ],
      [
        'What if I lock the phone or leave the app?',
        'The time runs on. When you come back, your character and your progress are still there.',
      ],
      [
        'What are endorphins for?',
        'You earn one for every 5 minutes of focus and spend them on a few special things. They can’t be bought.',
      ],
      [
        'I don’t want to be disturbed',
        'Turn off “Push Notifications” in Settings on the “Me” tab. They stay off.',
      ],
      ['Something else?', 'Tap “Contact Support” in Settings and write to us.'],
    ],
  },
};

/**
 * Seven days of 60 minutes are told as a daily minimum, so 420 minutes in fewer days wouldn't meet
 * it. The text is the same on each day of the week, which is why it says "next Monday" and no
 * date.
 */
export const events: PageTexts = {
  zh: {
    title: '活动',
    parts: [
      [
        '自习室七天挑战',
        '每周一开始。选一间空房间，和你的角色住进去，七天里每天专注满 60 分钟。走完七天，押下的内啡肽全部退回。',
      ],
      ['怎么参加', '打开自习室，点一间亮着门牌的空房间。现在加入，下个星期一开始。'],
    ],
  },
  en: {
    title: 'Events',
    parts: [
      [
        'Seven days in the study room',
        'It begins every Monday. Move into a vacant room with your character and focus for 60 minutes on each of seven days. At the end you get your whole deposit of endorphins back.',
      ],
      [
        'How to join',
        'Open the study room and tap a vacant room. Join now, and it begins next Monday.',
      ],
    ],
  },
};

/**
 * The last part is a string without a heading, which `Page` allows beside the pairs. It speaks of
 * a public page that doesn't exist yet, so it has to go from both languages once there is one.
 */
export const followUs: PageTexts = {
  zh: {
    title: '今天怎么开始',
    parts: [
      ['先写一行', '不用想好整篇。把标题写下来，下一句常常自己就来了。'],
      ['只约五分钟', '跟自己说好：五分钟后可以停。大多数时候，你会想接着做。'],
      ['把手机放远一点', '伸手够不到，就少了一次犹豫。也可以交给角色保管。'],
      '我们还没有公开的主页。等有了，这里就会带你过去。',
    ],
  },
  en: {
    title: 'How to begin today',
    parts: [
      [
        'Write one line',
        'You don’t need to know it all yet. Write the title, and the next sentence often comes by itself.',
      ],
      [
        'Agree on five minutes',
        'Tell yourself that you may stop then. Most of the time you’ll want to go on.',
      ],
      ['Put the phone out of reach', 'That’s one temptation less. Or hand it to your character.'],
      'We don’t have a public page yet. Once we do, this will take you there.',
    ],
  },
};

/**
 * The step numbers are part of the headings and aren't counted by code: a new step in between
 * means renumbering both languages. The menu names belong to the provider's site and can change
 * without anything here noticing.
 */
export const ownAiKeys: PageTexts = {
  zh: {
    title: '获取自己的 API Key',
    parts: [
      ['1. 登录', '在 MiniMax 的开放平台登录或注册。'],
      ['2. 新建 Key', '打开“用户中心”里的“接口密钥”，新建一个。完整的 Key 通常只显示一次。'],
      [
        '3. 粘贴',
        '回到 Velmora 的“AI Key 配置”，粘贴并保存。之后，你的角色就用它说话，费用由这个 Key 承担。',
      ],
    ],
  },
  en: {
    title: 'Get an API key of your own',
    parts: [
      ['1. Sign in', 'Sign in to MiniMax’s platform for developers, or create an account there.'],
      [
        '2. Create a key',
        'Open “Interface key” in its user center and create one. The whole key is usually shown only once.',
      ],
      [
        '3. Paste it',
        'Go back to “Your own AI key” in Velmora, paste it and save. From then on your characters speak through it, and it pays for what they say.',
      ],
    ],
  },
};
