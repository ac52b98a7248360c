/** Only English and Chinese have these; the other languages show them in English. */
export const newerEnTranslation = {
  说明: 'Guide',
  内啡肽说明: 'Endorphin Guide',
  '专注获得，能力消耗': 'Earn by focusing, spend on abilities',
  内啡肽是什么: 'What are endorphins?',
  '内啡肽是你在Velmora里通过完成专注获得的能量。它不能直接购买，主要靠认真完成专注来积累。':
    'Endorphins are the energy you earn in Velmora by completing focus sessions. They cannot be bought. You build them up by staying focused.',
  '5 分钟': '5 min',
  '每完成 5 分钟专注，可以获得 1 个内啡肽。':
    'Every 5 minutes of completed focus earns 1 endorphin.',
  '25 分钟': '25 min',
  '完成 25 分钟专注，就可以获得 5 个内啡肽。': 'Complete 25 minutes of focus to earn 5 endorphins.',
  微信看图: 'Pictures in WeChat',
  '让角色帮你看一张图片，需要消耗 5 个内啡肽。':
    'Having a character look at a picture for you costs 5 endorphins.',
  内啡肽不足怎么办: 'What if I do not have enough?',
  '如果提示内啡肽不足，说明当前数量还不够。你可以先回到Velmora完成一轮专注，攒够后再回来继续使用。':
    'If you are told that you do not have enough, come back to Velmora and complete a focus session. Once you have saved up enough, pick up where you left off.',
  '微信里无法使用？重新绑定': 'Not working in WeChat? Link again',
  输入现况校准: 'Update my status',
  '手机交给“{{var0}}”': 'Phone handed to “{{var0}}”',
  未开启: 'Off',
  接管中: 'In charge',
  解锁中: 'Unlocked',
  '非白名单 App 会被锁定。想继续专注就回任务，想拿回手机就发起要回。':
    'Non-whitelisted apps are locked. Go back to the task to keep focusing, or ask to take back your phone.',
  '本次目的：{{var0}}。下面是本次临时解锁倒计时进度。':
    'Purpose: {{var0}}. Here is the countdown of this temporary unlock.',
  可临时解锁: 'Unlock time left',
  当前白名单: 'Current whitelist',
  '开启后，非白名单App会被锁定，白名单App仍可使用。':
    'While this is on, non-whitelisted apps are locked. Whitelisted apps still work.',
  提前还手机: 'Return phone early',
  去专注: 'Go focus',
  '手机交给{{name}}': 'Phone handed to {{name}}',
  准备交手机: 'Getting ready to hand over phone',
  重新接管: 'Take over again',
  交手机中: 'Phone handed over',
  想拿回手机: "I'd like my phone back",
  自习室: 'Study Room',
  今天: 'Today',
  今日有效专注: 'Valid focus today',
  '你还没有角色，入住前需要先创建一个。':
    "You don't have a character yet. Create one before you join.",
  入住失败: 'Failed to join',
  共学: 'Together',
  加入空房间: 'Join vacant room',
  去创建: 'Create one',
  小时: 'hr',
  已自习: 'have studied',
  房间: 'Room',
  暂时无法进入自习室: 'Unable to enter the study room right now',
  查看房间: 'View room',
  '正在进入自习室…': 'Entering the study room…',
  '每天需完成 60 分钟有效专注，系统在次日 04:00 结算。':
    'Complete 60 valid focus minutes each day. Settlement happens at 04:00 the next day.',
  确认退出: 'Leave',
  空房间: 'Vacant',
  累计共学: 'Total together',
  '自习室加载失败，请检查网络后重试':
    'Failed to load the study room. Please check your network and try again.',
  规则: 'Rules',
  '请先创建角色，再和角色一起入住自习室。':
    'Please create a character first, then join the study room together.',
  还未入住: 'Not joined yet',
  '退出后房间会立即释放，但你和角色的累计共学时长会保留。':
    'Your room is released as soon as you leave, but the total study time with your character is kept.',
  退出失败: 'Failed to leave',
  退出自习室: 'Leave study room',
  选择一起入住的角色: 'Choose a character to join with',
  需要一个角色: 'You need a character',
  你已经有房间了: 'You already have a room',
  '每位用户只能入住一个房间，可以先查看或退出当前房间。':
    'Each user can only join one room. You can view or leave your current room first.',
  查看我的房间: 'View my room',
  '{{month}}月{{day}}日': '{{month}}/{{day}}',
  '{{date}}开始': 'Starts {{date}}',
  '第 {{day}} 天 · 今日 {{minutes}}/{{required}} 分钟':
    'Day {{day}} · Today {{minutes}}/{{required}} min',
  我的挑战: 'My challenge',
  挑战已接受: 'Challenge accepted',
  上期挑战成功: 'Last challenge completed',
  '你和 {{name}} 完成了连续 7 天的约定，房间已释放，可以加入下一期挑战。':
    'You and {{name}} completed the full 7-day promise. Your room is now free, and you can join the next challenge.',
  上期挑战已结束: 'Last challenge ended',
  '你和 {{name}} 的房间已经释放，累计共学时间仍然保留，可以重新加入下一期。':
    'Your room with {{name}} has been released. Your total study time is kept, and you can join the next challenge.',
  '点击任意空房间，即可和角色报名下一期 7 天挑战。':
    'Tap any vacant room to join the next 7-day challenge with your character.',
  '挑战将于 {{date}} 开始': 'Challenge starts {{date}}',
  '7 天专注挑战 · 第 {{day}} 天': '7-Day Focus Challenge · Day {{day}}',
  '7 天挑战进度': '7-day challenge progress',
  '当前第 {{rank}}/{{count}} 名，已超过 {{percent}}% 的搭档':
    'Rank {{rank}}/{{count}}, ahead of {{percent}}% of pairs',
  '挑战时间：{{range}}': 'Challenge dates: {{range}}',
  '和角色一起专注 7 天': 'Focus with your character for 7 days',
  '报名 {{room}} 房间 · {{range}}': 'Join room {{room}} · {{range}}',
  '报名 {{room}} 房间': 'Join room {{room}}',
  挑战信息加载失败: 'Failed to load challenge information',
  '未获取到有效的挑战日期，请刷新页面后重试。':
    'No valid challenge date found. Please refresh the page and try again.',
  '挑战日期加载失败，请刷新页面后重试。':
    'Failed to load the challenge date. Please refresh the page and try again.',
  '角色正在回应…': 'Your character is responding…',
  '角色回应失败，请检查网络后重试。':
    'Your character could not respond. Please check your network and try again.',
  重新请求: 'Ask again',
  '7 天专注挑战规则': '7-Day Focus Challenge Rules',
  '报名需暂扣 {{amount}} 内啡肽作为挑战担保，余额不足时无法入住。':
    'Joining holds {{amount}} endorphins as a challenge deposit. You cannot join if your balance is too low.',
  '该房间已被选择，或你已经加入其他房间，请刷新后重试。':
    'This room has just been taken, or you have already joined another one. Please refresh and try again.',
  '服务暂时异常，请稍后重试。': 'The service is unavailable right now. Please try again later.',
  '挑战成功后担保全额退回；未达标或主动退出，担保不予退回。':
    'Complete the challenge to get your full deposit back. If you miss a day or leave early, it is not refunded.',
  挑战担保: 'Challenge deposit',
  '{{amount}} 内啡肽 · 担保中': '{{amount}} endorphins · on deposit',
  '{{amount}} 内啡肽挑战担保': '{{amount}}-endorphin challenge deposit',
  '报名时暂扣，连续 7 天每天完成 60 分钟有效专注后全额退回；未达标或主动退出不予退回。每天 04:00 结算。':
    'Held when you join, and refunded in full once you complete 60 valid focus minutes a day for 7 days in a row. Not refunded if you miss a day or leave early. Settlement happens at 04:00 each day.',
  '当前可用：{{balance}} 内啡肽': 'Available: {{balance}} endorphins',
  '还差 {{amount}} 内啡肽，再专注 {{minutes}} 分钟即可报名。':
    'You need {{amount}} more endorphins. Focus for {{minutes}} more minutes to join.',
  '提交 {{amount}} 内啡肽担保': 'Deposit {{amount}} endorphins',
  '报名需要 {{amount}} 内啡肽作为挑战担保。':
    'Joining requires a challenge deposit of {{amount}} endorphins.',
  '{{amount}} 内啡肽已暂扣作为担保，挑战成功后将全额退回。':
    '{{amount}} endorphins are held as a deposit. You get them all back once you complete the challenge.',
  '主动退出视为挑战失败，{{amount}} 内啡肽担保不会退回。累计共学时长仍会保留。':
    'Leaving early counts as failing the challenge, and your deposit of {{amount}} endorphins will not be refunded. Your total study time is kept.',
  '每期挑战从周一开始，到周日结束，共 7 个完整自习日。':
    'Each challenge runs from Monday to Sunday, for 7 full study days.',
  '任意一天未达标会退出挑战；连续完成 7 天即挑战成功。房间释放后，累计共学时长仍会保留。':
    'Miss one day and the challenge is over. Complete 7 days in a row and you succeed. Your total study time is kept after the room is released.',
  加载更多房间失败: 'Failed to load more rooms',
  请检查网络后重试: 'Please check your network and try again',
  '正在加载更多房间…': 'Loading more rooms…',
  全部房间: 'All rooms',
  查看所有自习室房间: 'View every room in the study room',
  只查看我和角色的挑战房间: 'View only my challenge room with my character',
  有人共学: 'Occupied',
  查看至少有一组搭档入住的楼层: 'View floors where at least one pair has joined',
  查看仍有空房间可以加入的楼层: 'View floors that still have vacant rooms',
  筛选房间: 'Filter rooms',
  还未参加挑战: 'Not in a challenge yet',
  暂时没有人入住: 'No one has joined yet',
  暂时没有空房间: 'No vacant rooms right now',
  暂无房间: 'No rooms yet',
  '选择一个空房间，和角色一起接受 7 天挑战。':
    'Choose a vacant room and take on the 7-day challenge with your character.',
  '可以切换其他筛选条件继续查看。': 'Try another filter to keep looking.',
  查看空房间: 'View vacant rooms',
  挑战数据加载失败: 'Failed to load challenge data',
  '服务返回的挑战数据不完整，请刷新后重试。':
    'The challenge data from the server is incomplete. Please refresh and try again.',
};

/** Japanese or Turkish lack one of these. */
export const seldomMissing = {
  角色信息: 'Character info',
  下次一定: 'Next time for sure',
  '累计 {{time}}': 'Total {{time}}',
  '暂无数据~': 'No data yet~',
};
