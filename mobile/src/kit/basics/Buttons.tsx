/*
 * Shows the button in its types, sizes and contents, without press handlers, since only the
 * appearance matters here.
 */
import { Badge } from '@mirvela/ui/src/basics/Badge';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Row, Section } from './Section';

/**
 * Each type gets a row of four buttons: plain, disabled, loading and with an icon. A new type
 * added here gets the same four.
 */
const TYPES = ['filled', 'outlined', 'text'] as const;

/**
 * `short` and `long` share one size, so a label limited to a width of 220 can be compared with one
 * that fits easily. `around` fills both sides with an icon and a badge; the 1 marks the left node
 * and the 2 the right one.
 */
export function Buttons() {
  return (
    <Section title="Button">
      {TYPES.map((type) => (
        <Row key={type}>
          <Button type={type} label="ویرایش" />
          <Button type={type} label="ویرایش" disabled />
          <Button type={type} label="ویرایش" loading />
          <Button type={type} label="ویرایش" rightIcon={{ name: 'Edit' }} />
        </Row>
      ))}
      <Button fullWidth label="ثبت و ادامه" />
      <Button fullWidth label="ثبت و ادامه" loading />
      <Row>
        <Button size="large" label="ثبت" testID="short" />
        <Button
          size="large"
          testID="long"
          label="مشاهده همه نظرات کاربران درباره این محصول"
          style={{ width: 220 }}
        />
      </Row>
      <Row>
        <Button
          type="outlined"
          testID="around"
          label="فیلتر"
          leftIcon={{ name: 'ExpandMore' }}
          rightIcon={{ name: 'Filter' }}
          leftNode={<Badge isCircle text="1" />}
          rightNode={<Badge isCircle text="2" />}
        />
      </Row>
    </Section>
  );
}
