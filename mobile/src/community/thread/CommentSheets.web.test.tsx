/*
 * Renders a single comment without a surrounding `CommentSheets` and presses its two sheet
 * buttons. It covers the fallback in `EnsureCommentSheets`.
 */
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { StateManagementProvider } from '@mirvela/data/src/store/StateManagementProvider';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { fireEvent, render, screen } from '@testing-library/react';
import { CommunityComment } from './CommunityComment';

test('a comment without `CommentSheets` around it opens its own options, and the emoji sheet of its screen', () => {
  // This request never settles, so the test needs no server and no emoji response changes the
  // components midway.
  Object.assign(FetchApi, { instance: { get: () => new Promise(() => {}) } });
  // `open` is the whole `EmojiBottomSheetHandle`, so this object can replace the real sheet.
  const emojiSheet = { open: jest.fn() };
  render(
    <StateManagementProvider>
      <QueryClientProvider>
        <ThemeProvider>
          <CommunityComment
            item={{ id: 9, userGroup: 2, comment: 'a', selectedReactions: ['1'] } as CommunityCommentItem}
            emojiBottomSheetRef={{ current: emojiSheet }}
            onReplyPress={() => {}}
          />
        </ThemeProvider>
      </QueryClientProvider>
    </StateManagementProvider>,
  );
  fireEvent.click(screen.getByRole('button', { name: 'بازخورد به نظر' }));
  expect(emojiSheet.open).toHaveBeenCalledWith(9, ['1']);
  // This button exists only for authors of the group `Person`, so the item must belong to it.
  fireEvent.click(screen.getByRole('button', { name: 'سایر گزینه‌ها' }));
  // The text comes from the options sheet that the comment rendered itself.
  expect(screen.getByText('گزارش تخلف')).toBeTruthy();
});
