import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useState } from 'react';
import { View } from 'react-native';
import { EditInfoRow } from '../account/profile/EditInfoRow';
import { InfoRow } from '../account/profile/InfoRow';
import { NavigationRow } from '../account/profile/NavigationRow';
import { UpdateNotice } from '../account/profile/UpdateNotice';
import { Board } from './Board';

const RELEASE = {
  url: 'https://mirvela.app/download',
  releaseNote: ['تقویم تندتر باز می‌شود.', 'علائم هر روز را می‌توان با یک یادداشت همراه کرد.'],
};

function Rows() {
  const [presses, setPresses] = useState(0);
  const press = () => setPresses(presses + 1);
  return (
    <View>
      <InfoRow title="ایمیل" value="a.very.long.address.of.somebody@example.com" onPress={press} />
      <InfoRow title="نام" value="مریم" />
      <EditInfoRow title="تعداد روز سیکل" value={28} onPress={press} />
      <EditInfoRow title="تعداد روز پریود" value="-" />
      <NavigationRow name="اعلان‌ها" icon="Notifications" badgeNumber={3} onPress={press} />
      <NavigationRow name="حالت نمایش" icon="Auto" value="تنظیمات دستگاه" onPress={press} />
      <NavigationRow name="خروج" icon="Logout" hasArrow={false} onPress={press} />
    </View>
  );
}

/** The rows of the account's screens, and the notice of a new version, which only phones show. */
export default function Profile() {
  return (
    <ThemeProvider>
      <BottomSheetProvider>
        <Board title="profile">
          <UpdateNotice {...RELEASE} />
          <Rows />
        </Board>
      </BottomSheetProvider>
    </ThemeProvider>
  );
}
