import { getSupportButtonMargin, needsClinicChatConnection, showsSupportButton } from './chatScreens';

test.each([
  ['Home', false, true, 90],
  ['Telehealth', true, true, 90],
  ['DoctorDetail', false, true, 140],
  ['Doctors', true, true, 30],
  ['Chat', true, false, 30],
  ['Calendar', false, false, 30],
  [undefined, false, false, 30],
])('chat connection and support button on %s', (screen, needsChat, showsSupport, margin) => {
  expect([
    needsClinicChatConnection(screen),
    showsSupportButton(screen),
    getSupportButtonMargin(screen),
  ]).toEqual([needsChat, showsSupport, margin]);
});
