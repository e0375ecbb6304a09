import { SelectInput } from '@mirvela/ui/src/select/SelectInput';
import { TagSelector } from '@mirvela/ui/src/select/TagSelector';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';
import { Section } from '../basics/Section';

const TAGS = [
  'همه',
  'قاعدگی',
  'بارداری',
  'تغذیه',
  'پوست و مو',
  'ورزش',
  'خواب',
  'روابط',
  'سلامت روان',
  'یائسگی',
  'ناباروری',
  'هورمون‌ها',
  'تخمک‌گذاری',
  'سندرم پیش از قاعدگی',
  'واکسن',
  'چکاپ',
  'شیردهی',
  'نوزاد',
  'زایمان',
  'زیبایی',
].map((label, value) => ({ label, value }));

const DAYS = ['شنبه', 'یک‌شنبه', 'دوشنبه'].map((label, value) => ({
  label,
  value,
  icon: value ? undefined : 'Star',
}));

const CITIES = ['تهران', 'اصفهان', 'شیراز'].map((label, id) => ({ label, value: { id } }));

export function Selects() {
  const [tags, setTags] = useState(TAGS.slice(0, 1));
  const [days, setDays] = useState(DAYS.slice(0, 1));
  const [city, setCity] = useState<{ id: number } | ''>({ id: 1 });
  return (
    <Section title="Select">
      <TagSelector items={TAGS} selectedItems={tags} onSelect={setTags} variant="outlined" />
      <Text testID="tags">{tags.map(({ label }) => label).join('، ')}</Text>
      <TagSelector
        items={DAYS}
        selectedItems={days}
        onSelect={setDays}
        rightAction={{ onPress: () => setDays(DAYS) }}
      />
      <SelectInput items={CITIES} label="شهر" value={city} onChange={setCity} placeholder="انتخاب کنید" />
    </Section>
  );
}
