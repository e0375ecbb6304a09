/*
 * Shows a bottom sheet with one button for each entry of a constant option list, and reports the
 * chosen entry through a callback. The parent opens the sheet through the ref. A press closes it
 * and then passes on the source, at once in browsers and after a short delay on phones. Nothing is
 * picked here: the caller decides which picker belongs to a source.
 */
import { isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { useForwardedSheetRef } from '@mirvela/ui/src/sheets/useForwardedSheetRef';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * Each `source` serves as the React key, as the value given to the callback and as the translation
 * key of the label, so a new entry also needs a translation with the same name.
 */
const ATTACHMENT_OPTIONS = [
  { source: 'CAMERA', icon: 'Camera' },
  { source: 'GALLERY', icon: 'Image' },
  { source: 'FILE', icon: 'Document' },
] as const;

/**
 * Derived from the list: 'CAMERA' | 'GALLERY' | 'FILE'. `PICKERS` in `ChatInput` is a record over
 * this type, so a new option doesn't compile until it has a picker there.
 */
export type AttachmentSource = (typeof ATTACHMENT_OPTIONS)[number]['source'];

type Props = { ref?: Ref<BottomSheetHandle>; onSourceChosen: (source: AttachmentSource) => void };

/**
 * On phones, wait this long before opening a file picker, because it can't open while the sheet is closing. In
 * browsers, open it immediately, because they only allow it during the click event.
 */
const SHEET_CLOSE_DURATION_MS = 250;

/** Lets the user choose between the camera, the gallery and files. */
export function AttachmentSheet({ ref, onSourceChosen }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.SharedComponents, {
    keyPrefix: 'COMPONENTS.TELEHEALTH.CHAT.FOOTER.CHAT_INPUT.ATTACHMENT_OPTIONS',
  });
  const sheetRef = useForwardedSheetRef(ref);
  const chooseSource = (source: AttachmentSource) => {
    sheetRef.current?.dismiss();
    // `setTimeout` hands its third argument to the callback, so choosing 'FILE' calls
    // `onSourceChosen('FILE')` after 250 ms.
    if (isWeb) onSourceChosen(source);
    else setTimeout(onSourceChosen, SHEET_CLOSE_DURATION_MS, source);
  };
  return (
    <BottomSheet
      ref={sheetRef}
      closeable
      webOnly={isWeb}
      header={<SheetTitle size={14}>{t('TITLE')}</SheetTitle>}
    >
      <View style={styles.options}>
        {ATTACHMENT_OPTIONS.map(({ source, icon }) => (
          <Press
            key={source}
            fadeOnPress
            role="button"
            style={styles.option}
            onPress={() => chooseSource(source)}
          >
            <View style={[styles.icon, { backgroundColor: tokens.PRIMARY.LIGHT }]}>
              <Icon name={icon} size={26} color={tokens.PRIMARY.REGULAR} />
            </View>
            <Text style={styles.label}>{t(source)}</Text>
          </Press>
        ))}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  options: {
    flexDirection: 'row-reverse',
    justifyContent: 'space-evenly',
    width: '100%',
    paddingVertical: 16,
  },
  option: { alignItems: 'center', gap: 8, minWidth: 72 },
  icon: { alignItems: 'center', justifyContent: 'center', width: 56, height: 56, borderRadius: 28 },
  label: { fontSize: 14, textAlign: 'center' },
});
