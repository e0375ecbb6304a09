/*
 * Shows a saved contact and puts a confirmation sheet in front of its removal. The icon presents
 * the sheet, NO dismisses it, and YES passes the parent a function that closes it. The parent owns
 * the request, its loading state and the error, while this component holds only the handle of the
 * sheet.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { AuthField } from './contact';

type Props = {
  contactType: AuthField;
  value: string;
  /**
   * Empty while there is no error. It is drawn below the row, outside the sheet.
   */
  errorMessage: string;
  /**
   * Shown on the YES button, since the sheet is still open while the request runs.
   */
  isLoading: boolean;
  /** Must call `closeSheet` when the request has finished. The confirmation sheet stays open until then. */
  onRemove: (closeSheet: () => void) => void;
};

/** A phone number or an e-mail address with a delete button. The user must confirm before `onRemove` is called. */
export function RemovableContact({ contactType, value, errorMessage, isLoading, onRemove }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.MODALS.INPUT_FIELD' });
  // The sheet is opened and closed through this handle rather than through state. Before it is
  // mounted the handle is null, and the optional calls do nothing.
  const confirmationSheet = useRef<BottomSheetHandle>(null);
  const isEmail = contactType === AuthField.Email;
  const title = t(isEmail ? 'DELETE_EMAIL' : 'DELETE_PHONE');

  // The error text stays mounted even when empty, because screen readers announce a live region
  // when its content changes.
  return (
    <View>
      <View style={[styles.row, { borderColor: tokens.DIVIDER }]}>
        <Text numberOfLines={1} style={styles.value}>
          {value}
        </Text>
        <Icon
          name="Delete"
          color={tokens.PRIMARY.REGULAR}
          aria-label={title}
          onPress={() => confirmationSheet.current?.present()}
        />
      </View>
      <Text aria-live="polite" style={[styles.errorMessage, { color: tokens.SEMANTIC.ERROR.REGULAR }]}>
        {errorMessage}
      </Text>
      <BottomSheet ref={confirmationSheet} closeable header={<SheetTitle size={14}>{title}</SheetTitle>}>
        <Text style={styles.question}>{t(isEmail ? 'DELETE_EMAIL_QUESTION' : 'DELETE_PHONE_QUESTION')}</Text>
        <View style={styles.buttons}>
          <Button
            type="outlined"
            size="large"
            label={t('NO')}
            style={styles.button}
            onPress={() => confirmationSheet.current?.dismiss()}
          />
          <Button
            size="large"
            label={t('YES')}
            loading={isLoading}
            style={styles.button}
            onPress={() => onRemove(() => confirmationSheet.current?.forceClose())}
          />
        </View>
      </BottomSheet>
    </View>
  );
}

/**
 * A `flexBasis` of 0 with equal `flexGrow` makes both buttons equally wide, whatever the length of
 * their labels. `flex: 1` on the value leaves the icon its place at the end of the row, and a long
 * address is cut to one line.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 42,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 7,
  },
  value: { flex: 1, fontSize: 16, textAlign: 'left', writingDirection: 'ltr' },
  errorMessage: { marginTop: 8, fontFamily: FONTS.PERSIAN.MEDIUM },
  question: { padding: 16, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 16, textAlign: 'center' },
  buttons: { flexDirection: 'row-reverse', gap: 8, width: '100%', padding: PAGE.PADDING.HORIZONTAL },
  button: { flexGrow: 1, flexBasis: 0 },
});
