import { Button } from '@mirvela/ui/src/basics/Button';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useNavigation } from '@react-navigation/native';

export function NextScreenContent() {
  const { goBack } = useNavigation();
  return (
    <>
      <Text role="heading">صفحه بعد</Text>
      <Button label="بازگشت" onPress={goBack} />
    </>
  );
}
