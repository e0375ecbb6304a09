import { type DraftEvent, draftReducer, type MessageDraft } from './messageDraft';

type Event = DraftEvent<string>;
const type = (text: string): Event => ({ type: 'typed', text });
const quote = (quotedMessage?: string): Event => ({ type: 'quoted', quotedMessage });
const failedMessageWasDelivered: Event = { type: 'failedMessageWasDelivered' };
const fieldUnmounted: Event = { type: 'fieldUnmounted' };

const message = { text: 'one', quotedMessage: 'Sara' };
const sent: Event = { type: 'sent', message };
const delivered: Event = { type: 'delivered' };
const failed: Event = { type: 'failed' };

type Case = [title: string, events: Event[], text: string, quotedMessage?: string, textBeingSent?: string];

const cases: Case[] = [
  ['closing the field keeps its text', [type('one'), quote('Sara'), fieldUnmounted], 'one', 'Sara'],
  ['closing an empty field removes the quoted message', [quote('Sara'), fieldUnmounted], ''],

  ['sending clears the field', [type('one'), quote('Sara'), sent], '', undefined, 'one'],
  ['a delivered message leaves no draft', [sent, delivered], ''],
  ['a message delivered after closing leaves no draft', [sent, fieldUnmounted, delivered], ''],
  ['a failed message is put back', [sent, failed], 'one', 'Sara'],
  ['a message that fails after closing is put back', [sent, fieldUnmounted, failed], 'one', 'Sara'],
  ['the user can delete a failed message', [sent, failed, quote(), type('')], ''],
  ['a message that fails twice is put back once', [sent, failed, sent, failed], 'one', 'Sara'],

  ['new text is kept while a message is sent', [sent, type('two'), fieldUnmounted], 'two', undefined, 'one'],
  ['new text is kept after delivery', [sent, type('two'), quote('Mina'), delivered], 'two', 'Mina'],
  ['a failed message is put above new text', [sent, type('two'), failed], 'one\ntwo', 'Sara'],
  ['a new quoted message is kept after a failure', [sent, quote('Mina'), failed], 'one', 'Mina'],

  ['a late delivery removes the failed message', [sent, failed, failedMessageWasDelivered], ''],
  [
    'a late delivery keeps new text',
    [sent, failed, type('one\ntwo'), fieldUnmounted, failedMessageWasDelivered],
    'two',
  ],
  [
    'a late delivery keeps an edited message',
    [sent, failed, type('one two'), failedMessageWasDelivered],
    'one two',
    'Sara',
  ],
  [
    'a late delivery keeps a new quoted message',
    [sent, failed, quote('Mina'), failedMessageWasDelivered],
    '',
    'Mina',
  ],
];
for (const [title, events, text, quotedMessage, textBeingSent] of cases)
  test(title, () => {
    const draft = events.reduce(draftReducer<string>, { text: '' } as MessageDraft<string>);
    expect([draft.text, draft.quotedMessage, draft.messageBeingSent?.text]).toEqual([
      text,
      quotedMessage,
      textBeingSent,
    ]);
    // An empty draft must have no truthy field. Otherwise it would count as unsaved input and block page reloads.
    expect(Object.values(draft).some(Boolean)).toBe(Boolean(text || quotedMessage || textBeingSent));
  });
