import { GlobalEvents, useGlobalEvent } from '@mirvela/core';
import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { convertPagesToLinking, navigationRef, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { Page } from '@mirvela/ui/src/page/Page';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { useState } from 'react';
import { AuthField, AuthInputActionType } from '../account/auth/contact';
import { Verify } from '../account/auth/Verify';
import { ConfirmModal } from '../account/modals/ConfirmModal';
import { InputFieldModal } from '../shell/InputFieldModal';
import { Session } from './Session';

const Stack = createNativeStackNavigator();
const linking = { prefixes: [], config: { screens: convertPagesToLinking(PAGES, 'kit/contact/') } };

const FIELDS = [
  { name: 'شماره موبایل', inputType: AuthField.PhoneNumber },
  { name: 'آدرس ایمیل', inputType: AuthField.Email },
];

/** Opens each contact field as the account's own page would. */
function Contacts() {
  const { data: profile } = useProfileQuery();
  const [opened, setOpened] = useState<AuthField>(AuthField.PhoneNumber);
  const [shown, show] = useState<'field' | 'question'>();
  const hide = () => show(undefined);
  useGlobalEvent(GlobalEvents.CloseInputModal, hide);

  const value = profile?.[opened] || '';
  const isOnly = !profile?.phone || !profile.email;
  const { Add, View, Delete } = AuthInputActionType;
  return (
    <Page style={{ gap: 16 }}>
      {FIELDS.map(({ name, inputType }) => (
        <Button
          key={name}
          label={profile?.[inputType] ? name : `افزودن ${name}`}
          onPress={() => {
            setOpened(inputType);
            show('field');
          }}
        />
      ))}
      <Button type="outlined" label="خروج" onPress={() => show('question')} />
      <Text testID="contacts">{[profile?.phone, profile?.email].filter(Boolean).join(' ')}</Text>
      <InputFieldModal
        visible={shown === 'field'}
        params={{ inputType: opened, actionType: value ? (isOnly ? View : Delete) : Add, value }}
        onClose={hide}
      />
      <ConfirmModal
        visible={shown === 'question'}
        title="آیا می‌خواهید از حساب کاربری خود خارج شوید؟"
        onConfirm={hide}
        onDismiss={hide}
      />
    </Page>
  );
}

/** Adding and removing phone number and e-mail address, with the screen that takes the code. */
export default function Contact() {
  return (
    <ThemeProvider>
      <Session>
        <BottomSheetProvider>
          <Toast.Provider>
            <NavigationContainer ref={navigationRef} linking={linking}>
              <Stack.Navigator screenOptions={{ headerShown: false }}>
                <Stack.Screen name={PAGES.EDIT_PROFILE.COMPONENT} component={Contacts} />
                <Stack.Screen name={PAGES.VERIFY.COMPONENT} component={Verify} />
              </Stack.Navigator>
            </NavigationContainer>
          </Toast.Provider>
        </BottomSheetProvider>
      </Session>
    </ThemeProvider>
  );
}
