import { nextUnsent, type Sent, type Unsent, type UnsentEvent } from './unsent';

type Event = UnsentEvent<string>;
const type = (text: string): Event => ({ type: 'typed', text });
const quote = (quoted?: string): Event => ({ type: 'quoted', quoted });
const found: Event = { type: 'found' };
const left: Event = { type: 'left' };

const one = { text: 'one', quoted: 'Sara' };
const two = { text: 'two' };
const send = (sent: Sent<string> = one): Event => ({ type: 'sent', sent });
const arrive = (sent: Sent<string> = one): Event => ({ type: 'arrived', sent });
const fail = (sent: Sent<string> = one): Event => ({ type: 'failed', sent });

const rows: [what: string, events: Event[], field: string, quoted?: string, onItsWay?: string][] = [
  ['she writes and leaves', [type('one'), quote('Sara'), left], 'one', 'Sara'],
  ['she chooses what to answer, and leaves', [quote('Sara'), left], ''],

  ['a text is on its way', [type('one'), quote('Sara'), send()], '', undefined, 'one'],
  ['it arrives', [send(), arrive()], ''],
  ['it arrives when she has left', [send(), left, arrive()], ''],
  ['it fails', [send(), fail()], 'one', 'Sara'],
  ['it fails when she has left', [send(), left, fail()], 'one', 'Sara'],
  ['it fails, and she deletes it', [send(), fail(), quote(), type('')], ''],
  ['it fails again', [send(), fail(), send(), fail()], 'one', 'Sara'],

  ['she writes on, and leaves', [send(), type('two'), left], 'two', undefined, 'one'],
  ['she has written on when it arrives', [send(), type('two'), quote('Mina'), arrive()], 'two', 'Mina'],
  ['she has written on when it fails', [send(), type('two'), fail()], 'one\ntwo', 'Sara'],
  ['she answers another one when it fails', [send(), quote('Mina'), fail()], 'one', 'Mina'],

  ['a failed text is found', [send(), fail(), found], ''],
  ['it is found when she has written on', [send(), fail(), type('one\ntwo'), left, found], 'two'],
  ['it is found when she has changed it', [send(), fail(), type('one two'), found], 'one two', 'Sara'],
  ['she answers another one by then', [send(), fail(), quote('Mina'), found], '', 'Mina'],

  ['she has sent another one when it arrives', [send(), left, send(two), arrive()], '', undefined, 'two'],
  ['she has sent another one when it fails', [send(), left, send(two), fail()], 'one', 'Sara', 'two'],
  ['that one fails, too', [send(), left, send(two), fail(), fail(two)], 'two\none', 'Sara'],
];
for (const [what, events, field, quoted, onItsWay] of rows)
  test(what, () => {
    const unsent = events.reduce(nextUnsent<string>, { text: '' } as Unsent<string>);
    expect([unsent.text, unsent.quoted, unsent.onItsWay?.text]).toEqual([field, quoted, onItsWay]);
    // Nothing holds up a page that is to be loaded anew.
    expect(Object.values(unsent).some(Boolean)).toBe(Boolean(field || quoted || onItsWay));
  });
