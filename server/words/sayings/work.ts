import type { Saying } from '../sayings';

/** What people say about the work itself. */
export const work = {
  break: {
    heard: [
      /想休息|休息(一下|会儿|一会儿)|歇(一)?会儿|歇一下/,
      /\b(take|need|want) a (short )?(break|rest|pause)\b/,
    ],
    chinese: {
      running: ['每专注满{restEvery}就有{restEarned}休息。先伸个懒腰顶一顶。'],
      earned: ['歇吧，{earned}，早就是你的了。', '去吧，攒了{earned}。离开椅子才算歇。'],
      idle: ['好，歇着。回来再挑一件小的。'],
    },
    english: {
      running: ['Every {restEvery} earns you {restEarned} off. Till then, a big stretch.'],
      earned: [
        'Go ahead. Those {earned} are all yours.',
        'You’ve got {earned}. It only counts if you leave the chair.',
      ],
      idle: ['Okay, go rest. We’ll pick a small one when you’re back.'],
    },
  },
  howLong: {
    heard: [
      /(还有|还要|还剩|剩下?)(多久|多长|几分|多少(时间|分钟))|多久(才|能|结束|完|到)|快(到|结束)了吗|几点/,
      /\bhow (long|much (time|longer))\b|\b(are we|is it) (there|done|over) yet\b|\b(time|minutes) (is |are )?left\b|\bhow many (more )?minutes\b/,
    ],
    chinese: {
      running: [
        '还有{left}。够把手上这块做完。',
        '{left}。钟我来看，你管手上这块。',
        '再{left}就到了。',
      ],
      half: ['过半了，还有{left}。'],
      last: ['只剩{left}，开始找收尾的地方吧。'],
      over: ['说好的{planned}已经到了，想停随时停。'],
      idle: ['还没开始呢。先定十分钟？'],
    },
    english: {
      running: [
        '{left} to go. That’s enough to finish what you’re on.',
        '{left}. I’ll watch the clock, you watch the work.',
        '{left} more and we’re there.',
      ],
      half: ['Over halfway, {left} to go.'],
      last: ['Only {left}! Start looking for a good place to stop.'],
      over: ['You’ve done your {planned}. Stop whenever you like.'],
      idle: ['We haven’t started yet! Want to try ten minutes?'],
    },
  },
  whatFirst: {
    heard: [
      /(先|首先)(做|写|干|看|学|从|弄|背|读)?(什么|哪|啥)|从(哪|什么)|怎么(开始|下手|入手)|第一步/,
      /\bwhat (do|should|shall|can) i .*\bfirst\b|\bwhat('s| is| to do| comes)? first\b|\bwhere (do|should|to|shall) .*(start|begin)\b|\bhow (do|should|to) .*(start|begin)\b|\bfirst step\b/,
    ],
    chinese: { '': ['先这一步：{first}。', '从最小的来：{first}。', '{first}。做完这个再问我。'] },
    english: {
      '': [
        'First up: {first}.',
        'Start with the tiniest one: {first}.',
        'Just this: {first}. Then come ask me again.',
      ],
    },
  },
  notGood: {
    heard: [
      /不够好|不满意|[写画做讲说唱练弹]得(不(太|怎么|够)?好|太?(烂|差|糟))|越[写画做改]越(烂|差|糟)/,
      /\bnot (good enough|any good)\b|\bnever (feels|sounds|looks|reads) right\b|\b(it|this|that|draft|text) (still )?(sounds|looks|reads) (terrible|awful|bad|wrong)\b|\bmy (\w+ )?(opening|draft|text|writing|drawing|chapter|essay|code) (is|are) (so |too |really )?(terrible|awful|bad)\b/,
    ],
    chinese: {
      '': [
        '不好也比空着强，不好的还能改。',
        '先让它丑着，做完一遍再回来修。',
        '最别扭的是哪一处？只改那一处。',
      ],
      write: ['那就先不管好坏。把你最想说的那一句放在这儿，别的围着它长。'],
    },
    english: {
      '': [
        'A bad draft is a start. You can’t fix a blank page.',
        'Let it be bad for now. You can fix it on the next lap.',
        'Which part bugs you most? Fix that one.',
      ],
      write: ['Then forget good. Write the one sentence you really want to say.'],
    },
  },
  cantStart: {
    heard: [
      /开始不了|没法开始|开不了(头|工)|动不起来|动不了|拖延|不想(开始|动)|提不起劲/,
      /\bcan['’]?t (get )?(start(ed)?|begin)\b|\bprocrastinat|\b(hard|difficult) to (start|begin)\b|\bdon['’]?t feel like (it|starting|working|doing)\b|\bno motivation\b/,
    ],
    chinese: {
      '': [
        '不用开始，凑近看它一眼就行。',
        '只做两分钟，到点可以停。',
        '先做得很差也行。烂开头比没开头近多了。',
        '把椅子拉近一点。好，已经动了。',
      ],
    },
    english: {
      '': [
        'You don’t have to start. Walk up and look at it.',
        'Do two minutes. Then you’re allowed to stop.',
        'Do it badly! Bad is a lot closer than blank.',
        'Scoot your chair in. There, you’ve moved.',
      ],
    },
    first: {
      chinese: ['今天不求开始，只求看一眼。', '凑近它，看一眼', '只看，不做。'],
      english: [
        'We’re not starting today. We’re only looking.',
        'Go and look at it',
        'Looking is all you have to do.',
      ],
    },
  },
  didIt: {
    heard: [
      /(做|写|背|看|读|弄|改|练|跑|收拾|复习)(完|好)(了|啦)|搞定|完成(了|啦)|做到了|成功了/,
      /^(finished|done)\b|\b(i (did it|made it|finished|completed)|i['’]?m (done|finished)|all done|done with it|nailed it|finished it)\b/,
    ],
    chinese: {
      '': [
        '真的？漂亮！',
        '太好了！把它划掉，划慢一点，这是最爽的部分。',
        '了不起。先高兴一分钟，再想下一件。',
      ],
      running: ['做完啦！剩下的时间检查一遍，或者发个呆。'],
      zorbel: ['我亮了一下，你看见没？那是替你高兴。'],
    },
    english: {
      '': [
        'Really? That’s beautiful!',
        'Amazing! Now cross it off, nice and slow.',
        'Well done, you. Enjoy it for a minute before the next thing.',
      ],
      running: ['Done! Use what’s left to check it over, or stare into space.'],
      zorbel: ['Did you see me light up? That was for you.'],
    },
  },
  quit: {
    heard: [
      /不想(再)?(做|写|学|干|看|背|弄|继续|读|练)|放弃|不干了|算了吧|坚持不(下去|住|了)|撑不(住|下去)/,
      /\b(want to|wanna|going to|gonna|might) (quit|stop|give up)\b|\bi (quit|give up)\b|\bgiving up\b|\bcan['’]?t (go on|do this any ?more|keep going)\b|\bdon['’]?t want to (do|continue|study|work|go on|write|read)\b/,
    ],
    chinese: {
      '': ['可以不做。是这件事没意思，还是今天没力气？'],
      running: [
        '停也行。要不给手上这块收个尾，停得舒服点？',
        '你说了算。再待两分钟，两分钟后还想停就停。',
      ],
      idle: ['那今天就放过它。写下哪天再碰，就能安心玩了。'],
    },
    english: {
      '': ['You don’t have to. Is it the thing, or is it today?'],
      running: [
        'You can stop. Want to tie a bow on this step first?',
        'Your call. Try two more minutes, and if you still want out, go.',
      ],
      idle: ['Then it gets the day off. Jot down when you’ll look at it again.'],
    },
    first: {
      chinese: ['不想做也行，就试两分钟。', '只做两分钟，设个闹钟', '响了就能走。'],
      english: [
        'You don’t have to want to. Try two minutes.',
        'Set a 2-minute timer',
        'When it rings, you’re free to go.',
      ],
    },
  },
  stuck: {
    heard: [
      /(接下来|下一步)(该|要)?[写做说画]?(什么|啥)|卡(住|壳|在|了|[。，！!~]|$)|不会(做|写|了|解)?$|不会(做|写|解)|做不出|写不(出|下去)|想不(出|到|通|起)|没(思路|头绪|灵感)|看不懂|听不懂|搞不(懂|定)|不懂/,
      /\b(stuck|blocked|no idea|no clue|lost)\b|\bwhat (do|should|can) i (\w+ )?next\b|^what(['’]s| is) next\b|\bdon['’]?t (get|understand) (it|this|that)\b|\bcan['’]?t (figure|solve|think|work|write|come up|find|get past) /,
    ],
    chinese: {
      '': [
        '试一下这个：{unstick}。',
        '把卡住的那一点念给我听，念着念着常常就通了。',
        '绕过去，先做它旁边的。回头它会小一圈。',
      ],
      zorbel: ['根碰到石头就拐个弯。你也拐一下：{unstick}。'],
    },
    english: {
      '': [
        'Try this: {unstick}.',
        'Read the tricky part out loud to me. Sometimes that’s all it takes.',
        'Go around it and do the part next door. It’ll shrink.',
      ],
      zorbel: ['When a root hits a rock, it turns. Your turn: {unstick}.'],
    },
  },
  music: {
    heard: [
      /音乐|听歌|放歌|首歌|白噪音|背景音/,
      /\b(music|songs?|playlist|white noise|background sounds?)\b/,
    ],
    chinese: {
      '': [
        '点开“声音”，雨夜那首很适合做事。',
        '海风那首不错，音量放低一点。',
        '挑没有歌词的，字和字就不打架。',
      ],
    },
    english: {
      '': [
        'Open “Voice” and try the gentle rain. It’s great for working.',
        'The sea breeze is nice. Keep it low.',
        'Pick something without lyrics, so the words don’t fight.',
      ],
    },
  },
} satisfies Record<string, Saying>;
