import { fireEvent, render, screen } from '@testing-library/react-native';
import { useSharedValue } from 'react-native-reanimated';
import { Accordion } from '../choice/Accordion';
import { Switch } from '../choice/Switch';
import { Theme, ThemePreference } from '../theme/preference';
import { Text } from '../theme/Text';
import { ThemeContext } from '../theme/ThemeProvider';
import { TOKENS } from '../theme/tokens';
import { AnimatedText } from './AnimatedText';
import { Button } from './Button';
import { HorizontalScroll } from './HorizontalScroll';
import { OnlineBadge } from './OnlineBadge';
import { Skeleton, SkeletonContainer } from './Skeleton';

const light = { theme: Theme.Light, preference: ThemePreference.Light, tokens: TOKENS.light, setTheme() {} };

function Pieces({ onPress }: { onPress: () => void }) {
  const text = useSharedValue('21');
  return (
    <ThemeContext value={light}>
      <HorizontalScroll>
        <Button label="ثبت" onPress={onPress} />
        <Button label="حذف" disabled onPress={onPress} />
      </HorizontalScroll>
      <AnimatedText text={text} />
      <OnlineBadge />
      <Switch options={[{ label: 'شمسی', value: 1 }]} />
      <SkeletonContainer>
        <Skeleton style={{ height: 20 }} />
      </SkeletonContainer>
      <Accordion
        sections={['پرسش']}
        renderHeader={(question) => <Text>{question}</Text>}
        renderContent={() => <Text>پاسخ</Text>}
      />
    </ThemeContext>
  );
}

test('the pieces draw and answer on a phone', () => {
  const onPress = jest.fn();
  render(<Pieces onPress={onPress} />);

  for (const name of ['ثبت', 'حذف']) fireEvent.press(screen.getByRole('button', { name }));
  expect(onPress).toHaveBeenCalledTimes(1);

  const save = screen.getByRole('button', { name: 'ثبت' });
  fireEvent(save, 'layout', { nativeEvent: { layout: { width: 64, height: 34 } } });
  expect(save.props.hitSlop).toEqual({ top: 5, right: 0, bottom: 5, left: 0 });

  expect(screen.queryByText('پاسخ')).toBeNull();
  fireEvent.press(screen.getByText('پرسش'));
  expect(screen.getByText('پاسخ')).toBeVisible();
  fireEvent.press(screen.getByText('پرسش'));
  expect(screen.queryByText('پاسخ')).toBeNull();
});
