import { Button } from '@mirvela/ui/src/basics/Button';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { Row, Section } from '../basics/Section';

export const Toasts = () => (
  <Section title="Toast">
    <Row>
      <Button label="کپی" onPress={() => Toast.show({ text: 'کپی شد' })} />
      <Button label="حذف" onPress={() => Toast.show({ text: 'حذف شد' })} />
      <Button label="کوتاه" onPress={() => Toast.show({ text: 'ذخیره شد', duration: 2000 })} />
      <Button
        label="خطا"
        onPress={() =>
          Toast.show({ text: 'ارتباط با سرور برقرار نشد. لطفاً اینترنت خود را بررسی و دوباره تلاش کنید.' })
        }
      />
    </Row>
  </Section>
);
