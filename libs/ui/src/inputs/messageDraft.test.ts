import { type DraftEvent, draftReducer, type MessageDraft } from './messageDraft';

type Event = DraftEvent<string>;
const type = (text: string): Event => ({ type: 'typed', text });
const quote = (quoted?: string): Event => ({ type: 'quoted', quoted });
const found: Event = { type: 'found' };
const left: Event = { type: 'left' };

const one = { text: 'one', quoted: 'Sara' };
const sent: Event = { type: 'sent', sent: one };
const arrived: Event = { type: 'arrived' };
const failed: Event = { type: 'failed' };

const rows: [what: string, events: Event[], field: string, quoted?: string, onItsWay?: string][] = [
  ['she writes and leaves', [type('one'), quote('Sara'), left], 'one', 'Sara'],
  ['she chooses what to answer, and leaves', [quote('Sara'), left], ''],

  ['a text is on its way', [type('one'), quote('Sara'), sent], '', undefined, 'one'],
  ['it arrives', [sent, arrived], ''],
  ['it arrives when she has left', [sent, left, arrived], ''],
  ['it fails', [sent, failed], 'one', 'Sara'],
  ['it fails when she has left', [sent, left, failed], 'one', 'Sara'],
  ['it fails, and she deletes it', [sent, failed, quote(), type('')], ''],
  ['it fails again', [sent, failed, sent, failed], 'one', 'Sara'],

  ['she writes on, and leaves', [sent, type('two'), left], 'two', undefined, 'one'],
  ['she has written on when it arrives', [sent, type('two'), quote('Mina'), arrived], 'two', 'Mina'],
  ['she has written on when it fails', [sent, type('two'), failed], 'one\ntwo', 'Sara'],
  ['she answers another one when it fails', [sent, quote('Mina'), failed], 'one', 'Mina'],

  ['a failed text is found', [sent, failed, found], ''],
  ['it is found when she has written on', [sent, failed, type('one\ntwo'), left, found], 'two'],
  ['it is found when she has changed it', [sent, failed, type('one two'), found], 'one two', 'Sara'],
  ['she answers another one by then', [sent, failed, quote('Mina'), found], '', 'Mina'],
];
for (const [what, events, field, quoted, inFlight] of rows)
  test(what, () => {
    const unsent = events.reduce(draftReducer<string>, { text: '' } as MessageDraft<string>);
    expect([unsent.text, unsent.quoted, unsent.inFlight?.text]).toEqual([field, quoted, inFlight]);
    // Nothing holds up a page that is to be loaded anew.
    expect(Object.values(unsent).some(Boolean)).toBe(Boolean(field || quoted || inFlight));
  });
