import { expect, journey } from './journey';

journey('sheets and questions can be answered without a finger', async ({ page }) => {
  await page.goto('/?gallery');
  const opener = page.getByRole('button', { name: '填写邀请码' });
  await opener.focus();
  await page.keyboard.press('Enter');
  const sheet = page.getByRole('dialog', { name: '填写邀请码' });
  await expect(sheet).toBeFocused();

  await page.keyboard.press('Tab');
  await page.keyboard.type('VELM2027');
  await expect(sheet.getByRole('textbox')).toHaveValue('VELM2027');
  await page.keyboard.press('Escape');
  await expect(sheet).toHaveCount(0);
  await expect(opener).toBeFocused();

  await page.getByText('showAlert').click();
  const question = page.getByRole('dialog', { name: '注销账号' });
  await expect(page.locator('#root')).toHaveAttribute('inert', '');
  await question.getByRole('button', { name: '确认注销' }).click();
  await expect(question).toHaveCount(0);
  await expect(page.getByText('已删除')).toBeVisible();
});

journey.describe('in a long language on a narrow phone', () => {
  journey.use({ locale: 'en-US', viewport: { width: 240, height: 640 } });

  journey('a title gets smaller before it is cut', async ({ page }) => {
    await page.goto('/?gallery');
    const title = page.getByRole('heading', { name: 'Account Security' });
    const seen = await title.evaluate((element) => ({
      size: Number.parseFloat(getComputedStyle(element).fontSize),
      cut: element.scrollWidth > element.clientWidth,
    }));
    expect(seen.cut).toBe(false);
    expect(seen.size).toBeGreaterThanOrEqual(12);
    expect(seen.size).toBeLessThan(16);
  });
});
