/*
 * Shows the choice controls with live state. The separate radio buttons and the radio group share
 * one selected order, so a choice in either moves both. The slider writes its events to a list,
 * and the text below it shows the final value with the first and last event.
 */
import { CheckBox } from '@mirvela/ui/src/choice/CheckBox';
import { Radio } from '@mirvela/ui/src/choice/Radio';
import { RadioButton } from '@mirvela/ui/src/choice/RadioButton';
import { RadioGroup } from '@mirvela/ui/src/choice/RadioGroup';
import { Slider } from '@mirvela/ui/src/choice/Slider';
import { Switch } from '@mirvela/ui/src/choice/Switch';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';
import { View } from 'react-native';
import { Row, Section } from './Section';

/**
 * Declared outside the component because selection compares objects by identity. Recreating the
 * items on each render would leave `item === order` false after the next render.
 */
const ORDERS = [
  { label: 'جدیدترین‌ها', value: 'new' },
  { label: 'قدیمی‌ترین‌ها', value: 'old' },
];

const CALENDARS = [
  { label: 'تقویم میلادی', value: 0 },
  { label: 'تقویم شمسی', value: 1 },
];

export function Choices() {
  const [order, setOrder] = useState(ORDERS[0]);
  const [isAnonymous, setAnonymous] = useState(false);
  const [second, setSecond] = useState(12);
  // Starting a slide replaces the list with `['start']`, and each change appends its value through
  // an updater, so quick successive changes are not lost. Sliding from 12 to 14 can end as "14
  // start 14"; a first entry other than `start` would mean that a change came without a start.
  const [slides, setSlides] = useState<string[]>([]);
  return (
    <Section title="Choice">
      <Switch options={CALENDARS} initial={1} width={200} />
      <View role="radiogroup" aria-label="مرتب‌سازی" style={{ gap: 8 }}>
        {ORDERS.map((item) => (
          <RadioButton
            key={item.value}
            item={item}
            selected={item === order}
            onSelect={() => setOrder(item)}
          />
        ))}
      </View>
      <RadioGroup items={ORDERS} selectedItem={order} onSelect={setOrder} />
      <CheckBox
        item={{ label: 'نظر من بدون نام نمایش داده شود' }}
        selected={isAnonymous}
        onSelect={() => setAnonymous(!isAnonymous)}
      />
      <Row>
        <Radio selected />
        <Radio />
        <Radio selected color="#219996" />
      </Row>
      <Slider
        value={second}
        maximumValue={60}
        step={1}
        thumbStyle={{ width: 12, height: 12 }}
        aria-label="زمان"
        onSlidingStart={() => setSlides(['start'])}
        onValueChange={(value) => setSlides((all) => [...all, String(value)])}
        onSlidingComplete={setSecond}
      />
      <Text testID="slides">{`${second} ${slides[0]} ${slides.at(-1)}`}</Text>
    </Section>
  );
}
