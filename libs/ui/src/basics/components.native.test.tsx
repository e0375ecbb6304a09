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

const lightTheme = {
  theme: Theme.Light,
  preference: ThemePreference.Light,
  tokens: TOKENS.light,
  setTheme() {},
};

function ExampleScreen({ onPress }: { onPress: () => void }) {
  const text = useSharedValue('21');
  return (
    <ThemeContext value={lightTheme}>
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

test('basic components render and handle presses on phones', () => {
  const onPress = jest.fn();
  render(<ExampleScreen onPress={onPress} />);

  for (const name of ['ثبت', 'حذف']) fireEvent.press(screen.getByRole('button', { name }));
  expect(onPress).toHaveBeenCalledTimes(1);

  const saveButton = screen.getByRole('button', { name: 'ثبت' });
  fireEvent(saveButton, 'layout', { nativeEvent: { layout: { width: 64, height: 34 } } });
  expect(saveButton.props.hitSlop).toEqual({ top: 5, right: 0, bottom: 5, left: 0 });

  expect(screen.queryByText('پاسخ')).toBeNull();
  fireEvent.press(screen.getByText('پرسش'));
  expect(screen.getByText('پاسخ')).toBeVisible();
  fireEvent.press(screen.getByText('پرسش'));
  expect(screen.queryByText('پاسخ')).toBeNull();
});
