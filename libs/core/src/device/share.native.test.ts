import { Share } from 'react-native';
import { share } from './share';

test('an invitation says its link once, in the message', async () => {
  const open = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  await share({ title: 'Join', text: 'Follow me', url: 'https://mirvela.app/a' });
  expect(open).toHaveBeenCalledWith({
    title: 'Join',
    message: 'Follow me\n\nhttps://mirvela.app/a',
  });
});
