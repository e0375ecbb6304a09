import { Share } from 'react-native';
import { share } from './share';

test('the link is shared as part of the message, not as a separate field', async () => {
  const shareSpy = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  await share({ title: 'Join', text: 'Follow me', url: 'https://mirvela.app/a' });
  expect(shareSpy).toHaveBeenCalledWith({
    title: 'Join',
    message: 'Follow me\n\nhttps://mirvela.app/a',
  });
});
