import type { SymptomChoice, SymptomGroup } from '@mirvela/data/src/cycle/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Image } from '@mirvela/ui/src/media/Image';
import { ImageLoadingType } from '@mirvela/ui/src/media/imageProps';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { useForwardedSheetRef } from '@mirvela/ui/src/sheets/useForwardedSheetRef';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Fragment, type Ref } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  ref?: Ref<BottomSheetHandle>;
  /** The symptom groups that the page shows. */
  activeSymptoms: SymptomGroup[];
  /** The index of the symptom group that the sheet explains. */
  modalIndex: number;
  onDismiss?: () => void;
};

export function SymptomInfoSheet({ ref, activeSymptoms: groups, modalIndex: groupIndex, onDismiss }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ADD_SYMPTOMS' });
  const { tokens } = useTheme();
  const sheetRef = useForwardedSheetRef(ref);
  const { name = '', information, choices = [] } = groups[groupIndex] ?? {};
  return (
    <BottomSheet
      ref={sheetRef}
      closeable
      onDismiss={onDismiss}
      header={<SheetTitle size={16}>{name}</SheetTitle>}
    >
      <View style={styles.content}>
        {information ? <Text style={styles.text}>{information}</Text> : null}
        {choices.map((choice, index) => (
          <Fragment key={choice.value}>
            {index > 0 && <Divider color={tokens.PRIMARY.LIGHT} />}
            <ChoiceInfo {...choice} />
          </Fragment>
        ))}
        <Button type="text" fullWidth label={t('UNDERSTOOD')} onPress={() => sheetRef.current?.dismiss()} />
      </View>
    </BottomSheet>
  );
}

function ChoiceInfo({ name, iconUrl, info: { title = name, description } = {} }: SymptomChoice) {
  return (
    <View style={styles.choiceInfo}>
      <View style={styles.choiceTitle}>
        {iconUrl ? (
          <Image
            source={resizeImage(iconUrl, { width: 100 })}
            loadingType={ImageLoadingType.None}
            resizeMode="contain"
            backgroundColor="transparent"
            style={styles.picture}
          />
        ) : null}
        <Text style={styles.name}>{title}</Text>
      </View>
      {description ? <Text style={styles.text}>{description}</Text> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { width: '100%', gap: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 16 },
  choiceInfo: { gap: 8 },
  choiceTitle: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
  picture: { width: 32, height: 32 },
  name: { flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD },
  text: { lineHeight: 24 },
});
