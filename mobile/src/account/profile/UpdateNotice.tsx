/*
 * Shows a notice about an available update and, behind it, a bottom sheet with release notes and
 * an update button. A press on the notice presents the sheet through a ref, and the button in the
 * footer opens `updateUrl`. Opening the sheet, starting the update and dismissing the sheet each
 * log their own analytics event. Whether there is an update at all is decided by `Profile`, which
 * only renders this with a URL.
 */
import { openUrl } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { UPDATE } from '@mirvela/ui/src/assets/images';
import { Badge } from '@mirvela/ui/src/basics/Badge';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useRef } from 'react';
import { Image, StyleSheet, View } from 'react-native';

/**
 * Without release notes, whether null or undefined, the sheet still opens, with the picture and
 * the update button but an empty list.
 */
type Props = { updateUrl: string; releaseNote?: string[] | null };

/** Announces a new version of the app. Pressing it opens a sheet with the release notes. */
export function UpdateNotice({ updateUrl, releaseNote: releaseNotes }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PROFILE' });
  const sheetRef = useRef<BottomSheetHandle>(null);

  function openReleaseNotes() {
    Analytics.logEvent(AnalyticsEvents.UpdateAnnouncementClick);
    sheetRef.current?.present();
  }
  // The event is logged first, because opening the URL can take the user out of the app. This
  // handler doesn't close the sheet.
  function openUpdatePage() {
    Analytics.logEvent(AnalyticsEvents.UpdateApp);
    openUrl(updateUrl);
  }

  // Each note's text is its React key, so the notes of a release must differ from each other. The
  // empty `alt` marks the picture as decorative for screen readers.
  return (
    <>
      <Press fadeOnPress role="button" style={styles.notice} onPress={openReleaseNotes}>
        <Text style={styles.message}>{t('UPDATE_TO_LATEST_VERSION')}</Text>
        <Badge isCircle size={15} text={1} />
        <Icon name="ChevronLeft" size={20} color={tokens.PRIMARY.REGULAR} />
      </Press>
      <BottomSheet
        ref={sheetRef}
        closeable
        header={<SheetTitle size={16}>{t('RELEASE_NOTE_TITLE')}</SheetTitle>}
        footer={
          <View style={styles.sheetFooter}>
            <Button type="outlined" size="large" fullWidth label={t('UPDATE_NOW')} onPress={openUpdatePage} />
          </View>
        }
        onDismiss={() => Analytics.logEvent(AnalyticsEvents.UpdateDismiss)}
      >
        <Image source={UPDATE} style={styles.picture} alt="" />
        <View style={styles.notes}>
          {releaseNotes?.map((note) => (
            <View key={note} style={styles.note}>
              <Icon name="FilledcheckCircle" size={20} color={tokens.SEMANTIC.SUCCESS.REGULAR} />
              <Text style={styles.noteText}>{note}</Text>
            </View>
          ))}
        </View>
      </BottomSheet>
    </>
  );
}

/**
 * `flex: 1` on `noteText` limits it to the width beside the icon, so that long notes wrap.
 */
const getStyles = themed(({ PRIMARY }) =>
  StyleSheet.create({
    notice: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 8,
      minHeight: 48,
      paddingHorizontal: 16,
      borderWidth: 1,
      borderRadius: 12,
      borderColor: PRIMARY.REGULAR,
    },
    message: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM },
    picture: { width: 100, height: 100 },
    notes: { gap: 12, width: '100%', padding: PAGE.PADDING.HORIZONTAL },
    note: { flexDirection: 'row-reverse', gap: 8 },
    noteText: { flex: 1, lineHeight: 22 },
    sheetFooter: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: PAGE.PADDING.VERTICAL },
  }),
);
