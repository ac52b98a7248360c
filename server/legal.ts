import { html } from 'hono/html';
import type { Call } from './http';

interface Page {
  title: string;
  paragraphs: string[];
}

/** True for this server on one's own machine. Who offers the app to others sets pages of their own. */
const agreement: Record<'zh' | 'en', Page> = {
  zh: {
    title: '用户协议',
    paragraphs: [
      '你正在使用运行在本机上的 Velmora。它免费提供，帮助你在 AI 角色的陪伴下专注工作和学习。',
      '角色说的话由程序生成，可能有错，不能代替医疗、法律或其他专业建议。',
      '请只上传你有权使用的图片、声音和文件。',
      '你可以随时在设置中注销账号，账号和其中的全部内容会一并删除。',
    ],
  },
  en: {
    title: 'User Agreement',
    paragraphs: [
      'You are using Velmora on a server of your own. It is free, and helps you to work and study in the company of AI companions.',
      'What the companions say is made by a program. It can be wrong and does not replace medical, legal or other professional advice.',
      'Please upload only pictures, sounds and files that you may use.',
      'You can delete your account in the settings at any time; everything in it is deleted with it.',
    ],
  },
};

const privacy: Record<'zh' | 'en', Page> = {
  zh: {
    title: '隐私条款',
    paragraphs: [
      '你的账号、角色、专注记录、对话和上传的文件都保存在这台服务器的数据文件夹里。',
      '同意之前，只记录首次打开、查看或拒绝本条款以及查看登录页。同意之后，还会记录你使用了哪些功能、设备型号和系统版本，用来改进应用。',
      '如果服务器的管理者接入了语言模型服务，你与角色的对话会发送给该服务以生成回复。',
      '注销账号会删除你的全部数据。',
    ],
  },
  en: {
    title: 'Privacy Policy',
    paragraphs: [
      'Your account, companions, focus sessions, talks and uploads lie in the data folder of this server.',
      'Until you agree, only the first opening, the viewing or declining of this policy and the viewing of the sign-in page are recorded. Afterwards also which features you use, and the model and system version of your device, to improve the app.',
      'If the keeper of this server has connected a language model, your talks with the companions are sent to that service, which writes the replies.',
      'Deleting your account deletes all of your data.',
    ],
  },
};

const page =
  (path: string, texts: typeof agreement): Call =>
  (app) => {
    app.get(path, (c) => {
      const language = c.req.header('accept-language')?.startsWith('zh') ? 'zh' : 'en';
      const { title, paragraphs } = texts[language];
      return c.html(html`<!doctype html>
        <html lang="${language}">
          <meta charset="utf-8" />
          <meta name="viewport" content="width=device-width" />
          <title>${title}</title>
          <style>
            body { max-width: 40em; margin: auto; padding: 24px; font: 16px/1.6 system-ui; color: #0a0000; background: #fdfef9; }
          </style>
          <h1>${title}</h1>
          ${paragraphs.map((text) => html`<p>${text}</p>`)}
        </html>`);
    });
  };

export const legal = [
  page('/legal/user-agreement', agreement),
  page('/legal/privacy-policy', privacy),
];
