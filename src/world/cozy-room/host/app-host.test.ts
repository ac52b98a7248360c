/*
 * Checks that a change of language releases a held room: the address was made for `en`, so after
 * `de` nothing can be activated.
 */
import { changeLanguage } from '@/core/texts';
import { followAppAndUser, cozyRoomHost as host } from './app-host';

test('a held room that speaks another language than the app is not entered again', async () => {
  const end = followAppAndUser();
  host.start(7, 'https://velmora.test/room?lang=en');
  host.hide();
  expect(host.activate(7)).toMatchObject({ roleId: 7 });
  await changeLanguage('de');
  expect(host.activate(7)).toBeNull();
  end();
});
