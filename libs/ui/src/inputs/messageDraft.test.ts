import { type DraftEvent, draftReducer, type MessageDraft } from './messageDraft';

type Event = DraftEvent<string>;
const type = (text: string): Event => ({ type: 'typed', text });
const quote = (quotedMessage?: string): Event => ({ type: 'quoted', quotedMessage });
const deliveredLate: Event = { type: 'deliveredLate' };
const closed: Event = { type: 'closed' };

const message = { text: 'one', quotedMessage: 'Sara' };
const sent: Event = { type: 'sent', message };
const delivered: Event = { type: 'delivered' };
const failed: Event = { type: 'failed' };

type Case = [title: string, events: Event[], text: string, quotedMessage?: string, textInFlight?: string];

const cases: Case[] = [
  ['closing the field keeps its text', [type('one'), quote('Sara'), closed], 'one', 'Sara'],
  ['closing an empty field removes the quoted message', [quote('Sara'), closed], ''],

  ['sending clears the field', [type('one'), quote('Sara'), sent], '', undefined, 'one'],
  ['a delivered message leaves no draft', [sent, delivered], ''],
  ['a message delivered after closing leaves no draft', [sent, closed, delivered], ''],
  ['a failed message is put back', [sent, failed], 'one', 'Sara'],
  ['a message that fails after closing is put back', [sent, closed, failed], 'one', 'Sara'],
  ['the user can delete a failed message', [sent, failed, quote(), type('')], ''],
  ['a message that fails twice is put back once', [sent, failed, sent, failed], 'one', 'Sara'],

  ['new text is kept while a message is sent', [sent, type('two'), closed], 'two', undefined, 'one'],
  ['new text is kept after delivery', [sent, type('two'), quote('Mina'), delivered], 'two', 'Mina'],
  ['a failed message is put above new text', [sent, type('two'), failed], 'one\ntwo', 'Sara'],
  ['a new quoted message is kept after a failure', [sent, quote('Mina'), failed], 'one', 'Mina'],

  ['a late delivery removes the failed message', [sent, failed, deliveredLate], ''],
  ['a late delivery keeps new text', [sent, failed, type('one\ntwo'), closed, deliveredLate], 'two'],
  [
    'a late delivery keeps an edited message',
    [sent, failed, type('one two'), deliveredLate],
    'one two',
    'Sara',
  ],
  ['a late delivery keeps a new quoted message', [sent, failed, quote('Mina'), deliveredLate], '', 'Mina'],
];
for (const [title, events, text, quotedMessage, textInFlight] of cases)
  test(title, () => {
    const draft = events.reduce(draftReducer<string>, { text: '' } as MessageDraft<string>);
    expect([draft.text, draft.quotedMessage, draft.messageInFlight?.text]).toEqual([
      text,
      quotedMessage,
      textInFlight,
    ]);
    // An empty draft must have no truthy field. Otherwise it would count as unsaved input and block page reloads.
    expect(Object.values(draft).some(Boolean)).toBe(Boolean(text || quotedMessage || textInFlight));
  });
