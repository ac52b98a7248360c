/*
 * Puts the phone's questions to whoever sits at the browser, as pages, and turns the clicks into
 * decisions. Answers about permissions are written to the shared permissions object, from which
 * the result is then read; the choice of apps comes back as the promise's value. The settings page
 * hands its closing function to leaveFor, and both ways back call comeBack.
 */
import { SAMPLE_APPS } from './apps';
import { button, checkBox, footer, paragraph, say, showPage, toggle, type Words } from './page';
import { PERMISSIONS, type Permission, type Permissions } from './permissions';
import type { PhonePerson } from './world';

const NAMES: Record<Permission, Words> = {
  usage: ['使用情况访问权限', 'Usage access'],
  overlay: ['显示在其他应用上层', 'Display over other apps'],
  notification: ['通知', 'Notifications'],
  battery: ['不受电池优化限制', 'Unrestricted battery use'],
  autostart: ['自启动', 'Auto-start'],
  screenTime: ['屏幕使用时间', 'Screen Time'],
};

/** In the browser whoever sits before it holds the phone and answers on its pages. */
export function createBrowserPerson(
  permissions: Permissions,
  leaveFor: (closePage: () => void) => void,
  comeBack: () => void,
): PhonePerson {
  return {
    async allows(permission) {
      // Only an undecided permission brings up the question; one that was refused earlier answers
      // false at once.
      if (permissions.decision(permission) === 'undecided') await question(permission);
      return permissions.isGranted(permission);
    },

    changesSettings(page) {
      // The app's own page lists all permissions, any other page just the one it is named after.
      const shown = page === 'app' ? PERMISSIONS : [page];
      leaveFor(
        showPage(
          { look: 'settings', title: say(['设置', 'Settings']), onBack: comeBack },
          paragraph(say(['允许 Velmora 使用：', 'Allow Velmora:'])),
          ...shown.map((permission) =>
            toggle(NAMES[permission], permissions.isGranted(permission), (granted) =>
              granted ? permissions.grant(permission) : permissions.refuse(permission),
            ),
          ),
          button(['返回 Velmora', 'Back to Velmora'], comeBack),
        ),
      );
    },

    picksApps: (chosen) =>
      new Promise((resolve) => {
        const boxes = SAMPLE_APPS.map(({ id, name }) => ({
          id,
          ...checkBox(name, chosen.includes(id)),
        }));
        // Null means cancelled, an empty list that no app was ticked. The function close is set
        // further down, which works because a click comes after showPage has returned.
        const end = (done: boolean) => {
          close();
          resolve(done ? boxes.filter(({ box }) => box.checked).map(({ id }) => id) : null);
        };
        const cancel = () => end(false);
        const close = showPage(
          {
            look: 'settings',
            title: say(['选择可以使用的应用', 'Choose the apps that stay open']),
            onBack: cancel,
          },
          ...boxes.map(({ label }) => label),
          footer(
            button(['取消', 'Cancel'], cancel),
            button(['完成', 'Done'], () => end(true)),
          ),
        );
      }),
  };

  function question(permission: Permission) {
    return new Promise<void>((resolve) => {
      // Builds a click handler that records the decision before it resolves, since allows reads
      // isGranted right afterwards.
      const decide = (change: (permission: Permission) => void) => () => {
        change(permission);
        close();
        resolve();
      };
      // Going back counts as a refusal, so that way out settles the promise too.
      const close = showPage(
        {
          look: 'question',
          title: say(['允许 Velmora 使用此权限吗？', 'Allow Velmora to use this?']),
          onBack: decide(permissions.refuse),
        },
        paragraph(say(NAMES[permission])),
        button(['允许', 'Allow'], decide(permissions.grant)),
        button(['不允许', "Don't allow"], decide(permissions.refuse)),
      );
    });
  }
}
