import { expect, journey } from './journey';

journey('the app opens', async ({ page }) => {
  await page.goto('/');
  await expect(page.getByText('Velmora')).toBeVisible();
});
