/*
 * Shows one phone field with validation and a log, then variants such as multiline, masked and
 * disabled fields. The phone text and its error message are separate states here: typing changes
 * the text, and the button runs the validator and stores its message.
 */
import { Button } from '@mirvela/ui/src/basics/Button';
import { Input } from '@mirvela/ui/src/inputs/Input';
import { Validator } from '@mirvela/ui/src/validator/Validator';
import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { Section } from '../basics/Section';
import { useCallLog } from './useCallLog';

export function TextFields() {
  // For focus, the text 'event' is logged in place of the event object, which may not be
  // serialisable. The line reads onFocus("event") with an event and onFocus() without one.
  const { createLoggingCallback, calls } = useCallLog();
  // Reaches the multiline field's native input; it is null until that field mounts, hence the
  // optional call.
  const note = useRef<TextInput>(null);
  const [phone, setPhone] = useState('');
  const [message, setMessage] = useState('');
  const [card, setCard] = useState('');

  return (
    <>
      <Section title="Input">
        <Input
          label="شماره موبایل"
          required
          placeholder="مثلاً ۰۹۱۲۳۴۵۶۷۸۹"
          keyboardType="phone-pad"
          autoComplete="tel"
          maxLength={Validator.lengths.phone}
          value={phone}
          errorMessage={message}
          onFocus={(event) => createLoggingCallback('onFocus')(...(event ? ['event'] : []))}
          onChangeText={(text) => {
            setPhone(text);
            // The message belongs to the text that was checked, so an edit removes it until the
            // next press of the button.
            setMessage('');
          }}
        />
        <Button label="بررسی" onPress={() => setMessage(Validator.phone(phone).error.message)} />
        {calls}
      </Section>
      <Section title="Input variants">
        <Input
          ref={note}
          label="یادداشت امروز"
          multiline
          placeholder="امروز چطور بودی؟"
          onFocus={() => note.current?.focus()}
        />
        <Input label="کد" placeholder="کد پیامک‌شده" keyboardType="number-pad" autoComplete="one-time-code" />
        <Input label="شماره کارت" mask="0000-0000" value={card} onChangeText={setCard} />
        <Input label="ایمیل" disabled value="sara@mirvela.app" />
        <Input label="کد تخفیف" disabled value="NOROOZ" errorMessage="این کد دیگر معتبر نیست." />
        <Input hasError={false} placeholder="نام همراه" rightIcon={{ name: 'Search' }} />
      </Section>
    </>
  );
}
