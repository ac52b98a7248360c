import { type AppId, SAMPLE_APPS } from './apps';
import { button, checkBox, paragraph, say, showPage, type Words } from './page';
import { PERMISSIONS, type Permission, type Permissions } from './permissions';
import type { PhoneApp, PhonePerson } from './world';

const NAMES: Record<Permission, Words> = {
  usage: ['使用情况访问权限', 'Usage access'],
  overlay: ['显示在其他应用上层', 'Display over other apps'],
  notification: ['通知', 'Notifications'],
  battery: ['不受电池优化限制', 'Unrestricted battery use'],
  screenTime: ['屏幕使用时间', 'Screen Time'],
};

/** In the browser whoever sits before it holds the phone and answers on its pages. */
export function createBrowserPerson(permissions: Permissions, app: PhoneApp): PhonePerson {
  return {
    async allows(permission) {
      if (permissions.decision(permission) === 'undecided') await question(permission);
      return permissions.isGranted(permission);
    },

    changesSettings(page) {
      const shown = page === 'app' ? PERMISSIONS : [page];
      app.moveTo('background');
      const leave = () => {
        close();
        app.moveTo('active');
      };
      const close = showPage(
        'plain',
        say(['Velmora 的权限', 'Permissions of Velmora']),
        ...shown.map((permission) => {
          const decide = (granted: boolean) =>
            granted ? permissions.grant(permission) : permissions.refuse(permission);
          return checkBox(NAMES[permission], permissions.isGranted(permission), decide).label;
        }),
        button(['返回 Velmora', 'Back to Velmora'], leave),
      );
    },

    picksApps: (chosen) =>
      new Promise((resolve) => {
        const boxes = SAMPLE_APPS.map(({ id, name }) => ({
          id,
          ...checkBox(name, chosen.includes(id)),
        }));
        const end = (picked: AppId[] | null) => {
          close();
          resolve(picked);
        };
        const picked = () => boxes.filter((box) => box.isChecked()).map(({ id }) => id);
        const close = showPage(
          'plain',
          say(['选择可以使用的应用', 'Choose the apps that stay open']),
          ...boxes.map(({ label }) => label),
          button(['完成', 'Done'], () => end(picked())),
          button(['取消', 'Cancel'], () => end(null)),
        );
      }),
  };

  function question(permission: Permission) {
    return new Promise<void>((resolve) => {
      const decide = (change: (permission: Permission) => void) => () => {
        change(permission);
        close();
        resolve();
      };
      const close = showPage(
        'plain',
        say(['允许 Velmora 使用此权限吗？', 'Allow Velmora to use this?']),
        paragraph(say(NAMES[permission])),
        button(['允许', 'Allow'], decide(permissions.grant)),
        button(['不允许', "Don't allow"], decide(permissions.refuse)),
      );
    });
  }
}
