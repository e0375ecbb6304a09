/*
 * Checks that a card without `onRemove` can carry out the whole removal alone, from the delete
 * icon through the confirmation to the request. Only the `post` function of the API client is
 * replaced, so the sheet and the mutation hooks run for real inside their providers.
 */
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { EcommerceSavedList } from '@mirvela/data/src/shop/enums';
import { StateManagementProvider } from '@mirvela/data/src/store/StateManagementProvider';
import { SaleorFetchApi } from '@mirvela/shop/src/client';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { type SavedItem, SavedListProductCard } from './SavedListProductCard';

// One row for each list, so a card that ignored `listType` would fail one of them.
test.each([
  [EcommerceSavedList.WishList, 'WishListRemoveProduct'],
  [EcommerceSavedList.RemindMe, 'WaitListRemoveProduct'],
])('without `onRemove`, a card of the list "%s" removes its product itself', async (listType, mutation) => {
  const requests: string[] = [];
  // Records each body as text and answers with empty data, which lets the mutation succeed.
  const post = async (_path: string, body: object) => {
    requests.push(JSON.stringify(body));
    return { data: { data: {} } };
  };
  // Set before rendering, so that the components find the fake client from the start.
  SaleorFetchApi.instance = { post } as unknown as typeof SaleorFetchApi.instance;
  // The two IDs differ on purpose: the last assertion would fail if the entry's ID were sent.
  const item = { id: 'item', product: { id: 'soap', name: 'صابون' } } as SavedItem;
  render(
    <StateManagementProvider>
      <QueryClientProvider>
        <ThemeProvider>
          <BottomSheetProvider>
            <SavedListProductCard item={item} listType={listType} />
          </BottomSheetProvider>
        </ThemeProvider>
      </QueryClientProvider>
    </StateManagementProvider>,
  );
  fireEvent.click(screen.getByRole('button', { name: /حذف/ }));
  // The confirming button appears only after the sheet has opened, hence the wait.
  fireEvent.click(await screen.findByRole('button', { name: 'بله، حذفش کن' }));
  await waitFor(() => expect(requests).toHaveLength(1));
  // The parenthesis after the name rules out a mutation whose name merely begins the same way.
  expect(requests[0]).toContain(`mutation ${mutation}(`);
  expect(requests[0]).toContain('"productId":"soap"');
});
