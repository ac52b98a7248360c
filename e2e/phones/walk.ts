import type { Phone } from './phone';

/**
 * Every place that can be reached from home. Whoever brings a screen adds its line: what is tapped
 * one after the other, and at the end something that only this screen shows. Each line begins at
 * home, signed in, after a session of five minutes. A sheet that was opened stays open on its tab
 * and must not be seen elsewhere, so its line is the tab's last.
 */
const places = [
  ['Me', 'About me', 'My nickname'],
  ['Me', 'Endorphins', 'Endorphin Guide', 'What are endorphins?'],
  ['Me', 'Settings', 'Your own AI key', 'No key yet'],
  ['Me', 'Settings', 'Account Security', 'Delete Account'],
  ['Me', 'Settings', 'About Us', 'Velmora v3.1.0'],
  ['Me', 'Follow system (English)', 'Nederlands'],
  ['Home', 'Little Zorbel', 'Description'],
  ['Home', 'Little Zorbel', 'Orlenza Messages', 'Locked'],
  ['Home', 'Create', 'See who Pip is', 'Cheer squad'],
  ['Home', 'Create', 'Import character card', 'Supported formats'],
  ['Home', 'Characters’ rooms', 'Visit Little Zorbel', 'Opening the door'],
  ['Home', 'Grow Together', 'Focus Mode', 'No Focus Mode'],
  ['Home', 'Grow Together', 'Voice', 'Scenic Sounds'],
  ['Home', 'Grow Together', 'Open the talk', 'Character Story Learning', 'Start Learning'],
  ['Home', 'Grow Together', 'Open the talk', 'Focus assistance'],
  ['Plan', 'Add plan'],
  ['You have completed focus for today, keep it up~', 'Events'],
  [
    'You have completed focus for today, keep it up~',
    'Study Room',
    'Join vacant room 1002',
    'Choose a character to join with',
  ],
  ['Buddy', 'Add on WeChat', 'Please scan with WeChat to link the current role'],
];

/** From the first start to the end of a session. */
export async function livesThroughASession(
  phone: Phone,
  codeFor: (account: string) => Promise<string>,
) {
  const account = 'ada@example.com';
  await phone.taps('Agree');
  await phone.taps('Grow Together');
  await phone.taps('Email Login/Register');
  await phone.taps('Confirm');
  await phone.types('Email', account);
  await phone.taps('Continue');
  await phone.types('Verification code', await codeFor(account));
  await phone.sees('Affinity 0');

  await phone.taps('Grow Together');
  await phone.taps('Start');
  await phone.sees('New Task');
  await phone.waits(1); // the first one is written at once
  await phone.types('Task', 'Write');
  await phone.taps("Your buddy's scene photos");
  await phone.answers('Select Image');
  await phone.taps('OK');
  await phone.taps('5');
  await phone.taps('OK');
  await phone.taps('Start');
  await phone.waits(10);
  await phone.sees('Give Up');
  await phone.waits(5 * 60);
  await phone.sees('Goal achieved!');
  await phone.taps('Done');
  await phone.sees('Hard to start?');
}

export async function looksAtEachPlace(phone: Phone) {
  for (const place of places) {
    await phone.followsLink('zorbelrn://home');
    for (const name of place.slice(0, -1)) await phone.taps(name);
    await phone.sees(place.at(-1)!);
  }
}
