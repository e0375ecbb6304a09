import { getSupportButtonMargin, needsChatConnection, showsSupportButton } from './chatsByScreen';

test.each([
  ['Home', false, true, 90],
  ['Telehealth', true, true, 90],
  ['DoctorDetail', false, true, 140],
  ['Doctors', true, true, 30],
  ['Chat', true, false, 30],
  ['Calendar', false, false, 30],
  [undefined, false, false, 30],
])('%s', (screen, chat, support, margin) => {
  expect([needsChatConnection(screen), showsSupportButton(screen), getSupportButtonMargin(screen)]).toEqual([
    chat,
    support,
    margin,
  ]);
});
