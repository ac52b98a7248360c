/*
 * Checks that a link can close an open sheet, and that returning to its tab restores the sheet
 * with scroll position and focus, without playing its entrance again.
 */
import { expect, journey } from './journey';

journey(
  'a sheet makes way for another place, and waits as it was left',
  async ({ person, page }) => {
    await person.signsIn();
    await person.taps('我');
    await person.taps(/^语言/);
    const sheet = page.getByRole('dialog', { name: '语言' });
    // A language far down the list, so that a lost scroll position would show.
    const last = sheet.getByRole('button', { name: 'Nederlands' });
    await last.scrollIntoViewIfNeeded();
    await last.focus();

    await person.phone.deliverLink('zorbelrn://home');
    await person.isOn('首页');
    await expect(sheet).toHaveCount(0);
    // Records movements only around the return, leaving out those of the first opening.
    const moved = await person.movements(async () => {
      await person.taps('我');
      await expect(last).toBeInViewport();
    });
    expect(moved.filter((what) => what.startsWith('animationstart'))).toEqual([]);
    await expect(last).toBeFocused();
    await page.keyboard.press('Escape');
    await expect(sheet).toHaveCount(0);
    await person.taps('首页');
    await person.isOn('首页');
  },
);
