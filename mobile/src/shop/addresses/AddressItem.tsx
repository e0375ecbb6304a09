import { joinTexts, showToast } from '@mirvela/core';
import { type ShopAddress, useDeleteAddressMutation } from '@mirvela/data/src/shop/addresses';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES, useIsScreenFocused } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Radio } from '@mirvela/ui/src/choice/Radio';
import { Icon, type IconProps } from '@mirvela/ui/src/icons/Icon';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { ConfirmBottomSheet } from '@mirvela/ui/src/sheets/ConfirmBottomSheet';
import { OptionsBottomSheet } from '@mirvela/ui/src/sheets/OptionsBottomSheet';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

/** The sheet has gone by then, and what lay beneath it, too. */
const FORM_FOLLOWS = 500;

export type AddressItemHandle = { close: () => void };

type Props = ShopAddress & {
  ref?: Ref<AddressItemHandle>;
  selectable?: boolean;
  selected?: boolean;
  onChange?: (address: ShopAddress) => void;
  onEditPressed?: () => void;
};

/** An address as a card, with what can be done to it. */
export function AddressItem({
  ref,
  selectable = false,
  selected = false,
  onChange,
  onEditPressed,
  ...address
}: Props) {
  const { id, fullAddress, city, postalCode, firstName, lastName, phone } = address;
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.ADDRESS.ADDRESS_ITEM' });
  const styles = stylesOf(useTheme().tokens);
  const isInFront = useIsScreenFocused();
  const options = useRef<BottomSheetHandle>(null);
  const question = useRef<BottomSheetHandle>(null);
  useImperativeHandle(ref, () => ({ close: () => options.current?.dismiss() }), []);

  const deletion = useDeleteAddressMutation(() =>
    showToast({ text: t('CONFIRM_BOTTOM_SHEET.TOAST.DELETED'), duration: 2000 }),
  );
  const remove = () =>
    deletion.mutate(
      { id },
      {
        onSettled() {
          question.current?.dismiss();
          options.current?.dismiss();
        },
      },
    );
  const edit = () => {
    onEditPressed?.();
    options.current?.dismiss();
    setTimeout(() => {
      if (isInFront()) goTo(PAGES.ADDRESS_DETAIL.COMPONENT, { id: String(id) });
    }, FORM_FOLLOWS);
  };

  const content = (
    <>
      <View style={styles.first}>
        {selectable && <Radio selected={selected} />}
        <Text style={styles.fullAddress}>{fullAddress}</Text>
      </View>
      {city !== t('TEHRAN_CITY') && <Row icon="Message" name={t('POSTAL_CODE')} text={postalCode} />}
      <Row icon="Profile" name={t('NAME')} text={joinTexts(firstName, lastName)} />
      <Row icon="SmartPhone" name={t('PHONE')} text={phone} />
    </>
  );

  return (
    <View style={[styles.card, selected && styles.selected]}>
      {selectable ? (
        <Press
          role="radio"
          aria-checked={selected}
          style={styles.content}
          onPress={() => onChange?.(address)}
        >
          {content}
        </Press>
      ) : (
        <View style={styles.content}>{content}</View>
      )}
      <Icon
        name="MoreVert"
        size={20}
        aria-label={t('BOTTOM_SHEET.TITLE')}
        containerStyle={styles.more}
        onPress={() => options.current?.present()}
      />
      <OptionsBottomSheet
        ref={options}
        title={t('BOTTOM_SHEET.TITLE')}
        options={[
          { text: t('BOTTOM_SHEET.OPTIONS.EDIT'), icon: 'EditNote', onPress: edit },
          {
            text: t('BOTTOM_SHEET.OPTIONS.DELETE'),
            icon: 'Delete',
            danger: true,
            onPress: () => question.current?.present(),
          },
        ]}
      />
      <ConfirmBottomSheet
        ref={question}
        title={t('CONFIRM_BOTTOM_SHEET.TITLE')}
        description={t('CONFIRM_BOTTOM_SHEET.DESCRIPTION')}
        confirm={{ action: remove, loading: deletion.isLoading }}
      />
    </View>
  );
}

function Row({ icon, name, text }: { icon: IconProps['name']; name: string; text?: string }) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  if (!text) return null;
  return (
    <View style={styles.row}>
      <Icon noFill name={icon} size={16} color={tokens.TEXT.REGULAR} />
      <Text style={styles.text}>{`${name}: ${text}`}</Text>
    </View>
  );
}

const stylesOf = themed(({ BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row-reverse',
      alignItems: 'flex-start',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: BORDER.LIGHTER,
    },
    selected: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.LIGHT },
    content: { flex: 1, gap: 8, padding: 12, borderRadius: 8 },
    first: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, marginBottom: 4 },
    fullAddress: { flex: 1, minWidth: 0, fontFamily: FONTS.PERSIAN.MEDIUM, lineHeight: 24 },
    row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 6 },
    text: { flexShrink: 1, minWidth: 0, color: TEXT.REGULAR, fontSize: 12 },
    more: { marginTop: 14, marginLeft: 10 },
  }),
);
