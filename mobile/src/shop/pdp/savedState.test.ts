import {
  addRequest,
  applyLoadedValue,
  createSavedState,
  isSaved,
  type SavedState,
  type SaveRequest,
  settleRequest,
} from './savedState';

const save = { requestNumber: 1, shouldSave: true };
const remove = { requestNumber: 2, shouldSave: false };
const sendRequests = (...requests: SaveRequest[]) => requests.reduce(addRequest, createSavedState(false));
const isSavedAfter = (initialState: SavedState, ...responses: [SaveRequest, boolean][]) =>
  isSaved(
    responses.reduce(
      (state, [request, isSuccessful]) => settleRequest(state, request, isSuccessful),
      initialState,
    ),
  );

test.each<[string, boolean, boolean]>([
  ['a press is shown before the server responds', isSaved(sendRequests(save)), true],
  ['a failed request is undone', isSavedAfter(sendRequests(save), [save, false]), false],
  [
    'if the first of two requests fails, the second one decides',
    isSavedAfter(sendRequests(save, remove), [save, false]),
    false,
  ],
  [
    'if the second of two requests fails, the first one decides',
    isSavedAfter(sendRequests(save, remove), [save, true], [remove, false]),
    true,
  ],
  [
    'if both requests fail, the server value is shown',
    isSavedAfter(sendRequests(save, remove), [remove, false], [save, false]),
    false,
  ],
  [
    'a late response to an older request is ignored',
    isSavedAfter(sendRequests(save, remove), [remove, true], [save, true]),
    false,
  ],
  ['a new server value replaces the old one', isSaved(applyLoadedValue(createSavedState(false), true)), true],
])('%s', (_title, actual, expected) => {
  expect(actual).toBe(expected);
});
