import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { fireEvent, render } from '@testing-library/react-native';
import { Progress } from '../files/Progress';
import { MessageItem } from './MessageItem';

test('on phones, tapping a link in a message opens it, and the long-press action opens the menu', async () => {
  const onLinkPress = jest.fn();
  const { getByLabelText, getByText, findByText, queryByText } = render(
    <ThemeProvider>
      <BottomSheetProvider>
        <Progress max={100} value={50} size={45} />
        <MessageItem
          itemType="sent"
          time="12:00"
          message="ببینید: https://example.org/a."
          chatStatus={SessionStatus.Chatting}
          deletePress={{ action: async () => undefined, loading: false }}
          onLinkPress={onLinkPress}
        />
      </BottomSheetProvider>
    </ThemeProvider>,
  );
  fireEvent.press(getByText('https://example.org/a'));
  expect(onLinkPress).toHaveBeenCalledWith('https://example.org/a');
  expect(queryByText('کپی')).toBeNull();
  // Screen readers trigger the long press as an accessibility action. They read the author as part of the label.
  fireEvent(getByLabelText('شما، ببینید: https://example.org/a.، 12:00'), 'accessibilityAction', {
    nativeEvent: { actionName: 'longpress' },
  });
  // The options are still hidden from screen readers, because the sheet is still opening.
  for (const option of ['کپی', 'حذف']) await findByText(option, { includeHiddenElements: true });
});
