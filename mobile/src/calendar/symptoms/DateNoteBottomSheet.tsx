import { isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Input } from '@mirvela/ui/src/inputs/Input';
import {
  BottomSheet,
  type BottomSheetHandle,
  type BottomSheetProps,
} from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { useForwardedSheetRef } from '@mirvela/ui/src/sheets/useForwardedSheetRef';
import { Validator } from '@mirvela/ui/src/validator/Validator';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DraftEvent, usePersistentDraft } from '../../common/form/usePersistentDraft';
import { withNote } from './symptomRecord';
import type { SymptomRecordUpdater } from './toggleSymptom';

type Props = Omit<BottomSheetProps, 'ref'> & {
  ref?: Ref<BottomSheetHandle>;
  /** The Gregorian date, for example "2025-12-22". If the session expires, the text is kept for this day. */
  day?: string;
  note?: string;
  /** Changes the symptom record of the day, which also contains the note. */
  setSymptomsObj: SymptomRecordUpdater;
  /** Called when the user submits the note, but not when the sheet is closed without submitting. */
  onClose: () => void;
};

export function DateNoteBottomSheet({
  ref,
  day = '',
  note = '',
  setSymptomsObj: updateRecord,
  onClose: onSubmit,
  ...props
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.SYMPTOMS.NOTE_BOTTOM_SHEET' });
  const sheetRef = useForwardedSheetRef(ref);
  const title = t(note ? 'EDIT_NOTE' : 'NEW_NOTE');

  const submitNote = (text: string) => {
    sheetRef.current?.forceClose();
    updateRecord((record = {}) => withNote(record, text));
    onSubmit();
  };

  return (
    <BottomSheet {...props} ref={sheetRef} closeable header={<SheetTitle size={16}>{title}</SheetTitle>}>
      <NoteEditor title={title} day={day} note={note} submitNote={submitNote} />
    </BottomSheet>
  );
}

type NoteEditorProps = { title: string; day: string; note: string; submitNote: (text: string) => void };

const getTextToKeep = (text: string, event: DraftEvent) => (event === 'closed' ? undefined : text);

/** Closing the sheet discards the text. If the session expires, the text is kept until the user has signed in again. */
function NoteEditor({ title, day, note, submitNote }: NoteEditorProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.SYMPTOMS.NOTE_BOTTOM_SHEET' });
  const [text, setText] = usePersistentDraft(`note ${day}`, note, getTextToKeep);
  return (
    <View style={styles.editor}>
      <Input
        multiline
        isInBottomSheet={!isWeb}
        aria-label={title}
        placeholder={t('INSERT_NOTE')}
        maxLength={Validator.lengths.note}
        value={text}
        onChangeText={(newText) => setText(() => newText)}
        hasError={false}
        inputStyle={styles.field}
      />
      <Button
        fullWidth
        label={t('SUBMIT')}
        disabled={!note && !text.trim()}
        onPress={() => submitNote(text)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  editor: { width: '100%', gap: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 16 },
  field: { height: 130 },
});
