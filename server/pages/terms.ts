/*
 * Holds the user agreement, the privacy policy and the filing notice as fixed text in Chinese and
 * English. The two versions of a page make the same statements in the same order, so neither can
 * be changed alone. Much of it describes what the server does with data, and has to stay true when
 * that behaviour changes.
 */
import type { PageTexts } from './page';

/** True for this server on one's own machine. Who offers the app to others sets pages of their own. */
export const agreement: PageTexts = {
  zh: {
    title: '用户协议',
    parts: [
      '你正在使用运行在本机上的 Velmora。它免费提供，帮助你在 AI 角色的陪伴下专注工作和学习。',
      '角色说的话由程序生成，可能有错，不能代替医疗、法律或其他专业建议。',
      '请只上传你有权使用的图片、声音和文件。',
      '你可以随时在设置中注销账号，账号和其中的全部内容会一并删除。',
    ],
  },
  en: {
    title: 'User Agreement',
    parts: [
      'You are using Velmora on a server of your own. It is free, and helps you to work and study in the company of AI characters.',
      'What the characters say is made by a program. It can be wrong and does not replace medical, legal or other professional advice.',
      'Please upload only pictures, sounds and files that you may use.',
      'You can delete your account in the settings at any time; everything in it is deleted with it.',
    ],
  },
};

/**
 * These sentences are promises to the user. Before consent only the events named here may be
 * recorded, so a new one needs a change to the text in both languages. The same goes for where
 * chats are sent: to the model of whoever runs the server, or to the service of the user's own
 * key.
 */
export const privacy: PageTexts = {
  zh: {
    title: '隐私条款',
    parts: [
      '你的账号、角色、专注记录、对话和上传的文件都保存在这台服务器的数据文件夹里。',
      '同意之前，只记录首次打开、查看或拒绝本条款以及查看登录页。同意之后，还会记录你使用了哪些功能、设备型号和系统版本，用来改进应用。',
      '如果服务器的管理者接入了语言模型服务，你与角色的对话会发送给该服务以生成回复。填写了自己的 API Key 之后，对话会发送给这个 Key 对应的服务。',
      '注销账号会删除你的全部数据。',
    ],
  },
  en: {
    title: 'Privacy Policy',
    parts: [
      'Your account, characters, focus sessions, chats and uploads are kept in the data folder of this server.',
      'Until you agree, only the first opening, the viewing or declining of this policy and the viewing of the sign-in page are recorded. Afterwards also which features you use, and the model and system version of your device, to improve the app.',
      'If whoever runs this server has connected a language model, your chats with the characters are sent to that service, which writes the replies. Once you have given an API key of your own, they are sent to the service of that key.',
      'Deleting your account deletes all of your data.',
    ],
  },
};

/**
 * The missing filing number is explained by the server not being offered to the public, so the
 * first sentence holds only for as long as that is so.
 */
export const filing: PageTexts = {
  zh: {
    title: '备案信息',
    parts: [
      '这个 Velmora 运行在你自己的服务器上，没有对外提供服务，所以没有备案号。',
      '如果有人把它提供给大家使用，会在这里写明自己的备案信息。',
    ],
  },
  en: {
    title: 'Filing Information',
    parts: [
      'This Velmora runs on a server of your own. It is not offered to the public, so it has no filing number.',
      'Whoever offers it to others names theirs here.',
    ],
  },
};
