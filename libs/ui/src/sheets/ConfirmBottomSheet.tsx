import { isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../basics/Button';
import { PAGE } from '../basics/page';
import { BottomSheet, type BottomSheetHandle } from '../overlay/BottomSheet';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { SheetTitle } from './SheetTitle';
import { useSheetRef } from './useSheetRef';

type Answer = {
  text?: string;
  /** Decides by itself whether the sheet closes. */
  action: () => void;
  loading?: boolean;
};

type Props = {
  ref?: Ref<BottomSheetHandle>;
  title: string;
  titleSize?: 14 | 16;
  description: string;
  confirm: Answer;
  /** Closes the sheet unless it has an action. */
  dismiss?: Partial<Answer>;
};

/** Asks before something is done. */
export function ConfirmBottomSheet({
  ref,
  title,
  titleSize = 14,
  description,
  confirm,
  dismiss = {},
}: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.CONFIRM_BOTTOM_SHEET' });
  const sheet = useSheetRef(ref);
  return (
    <BottomSheet
      ref={sheet}
      closeable
      webOnly={isWeb}
      header={<SheetTitle size={titleSize}>{title}</SheetTitle>}
    >
      <Text style={styles.description}>{description}</Text>
      <View style={styles.answers}>
        <Button
          type="outlined"
          size="large"
          label={confirm.text || t('CONFIRM')}
          loading={confirm.loading}
          style={styles.answer}
          onPress={() => confirm.action()}
        />
        <Button
          type="text"
          size="large"
          label={dismiss.text || t('DISMISS')}
          loading={dismiss.loading}
          style={styles.answer}
          onPress={() => (dismiss.action ? dismiss.action() : sheet.current?.dismiss())}
        />
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  description: { padding: 16, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 16, textAlign: 'center' },
  answers: { flexDirection: 'row-reverse', gap: 8, width: '100%', padding: PAGE.PADDING.HORIZONTAL },
  answer: { flexGrow: 1, flexBasis: 0 },
});
