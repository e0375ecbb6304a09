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
import { usePersistentDraft } from '../../common/form/usePersistentDraft';
import { withNote } from './symptomRecord';
import type { UpdateRecord } from './toggleSymptom';

type Props = Omit<BottomSheetProps, 'ref'> & {
  ref?: Ref<BottomSheetHandle>;
  /** Written "2025-12-22". */
  day: string;
  note?: string;
  setSymptomsObj: UpdateRecord;
  /** Called when the note has joined the record. */
  onClose: () => void;
};

/** Where she writes about the day. */
export function DateNoteBottomSheet({ ref, day, note = '', setSymptomsObj, onClose, ...props }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.SYMPTOMS.NOTE_BOTTOM_SHEET' });
  const sheet = useForwardedSheetRef(ref);
  const title = t(note ? 'EDIT_NOTE' : 'NEW_NOTE');

  const submitNote = (text: string) => {
    sheet.current?.forceClose();
    setSymptomsObj((record = {}) => withNote(record, text));
    onClose();
  };

  return (
    <BottomSheet {...props} ref={sheet} closeable header={<SheetTitle size={16}>{title}</SheetTitle>}>
      <Editor title={title} day={day} note={note} submitNote={submitNote} />
    </BottomSheet>
  );
}

type EditorProps = { title: string; day: string; note: string; submitNote: (text: string) => void };

const unlessLeft = (text: string, event: 'open' | 'leave' | 'lose') => (event === 'leave' ? undefined : text);

/** Comes and goes with the sheet, and what she didn't submit goes with it, unless her session has taken it. */
function Editor({ title, day, note, submitNote }: EditorProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.SYMPTOMS.NOTE_BOTTOM_SHEET' });
  const [text, setText] = usePersistentDraft(`note ${day}`, note, unlessLeft);
  return (
    <View style={styles.editor}>
      <Input
        multiline
        isInBottomSheet={!isWeb}
        aria-label={title}
        placeholder={t('INSERT_NOTE')}
        maxLength={Validator.lengths.note}
        value={text}
        onChangeText={(next) => setText(() => next)}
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
