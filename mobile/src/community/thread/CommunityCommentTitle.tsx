import { CommunityUserGroup } from '@mirvela/data/src/community/enums';
import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getLinkUrl, useDeepLink } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { MoreButton } from './CommentActions';

type Props = {
  item: CommunityCommentItem;
  /** The options sheet of this comment. Without it, the button opens the one of `CommentSheets`. */
  optionsBottomSheetRef?: RefObject<BottomSheetHandle | null>;
  titleColor: string;
};

/**
 * Shows which doctor or team wrote the comment. If the server sends a link for the author, a press opens it. Comments of
 * users have no title, but a button with more options.
 */
export function CommunityCommentTitle({ item: comment, optionsBottomSheetRef, titleColor }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY.COMMENT' });
  const { deepLink: openLink } = useDeepLink();
  const { userGroup: authorGroup, doctorTitle, url, urlType } = comment;
  if (authorGroup === CommunityUserGroup.Person)
    return (
      <View style={styles.optionsButton}>
        <MoreButton comment={comment} optionsBottomSheetRef={optionsBottomSheetRef} />
      </View>
    );
  const title =
    authorGroup === CommunityUserGroup.Support ? t('SUPPORT_REPLY') : doctorTitle || t('DOCTOR_REPLY');
  const titleElement = <Text style={[styles.title, { color: titleColor }]}>{title}</Text>;
  if (!url) return <View style={styles.row}>{titleElement}</View>;
  const link = { type: urlType, url };
  return (
    <Press fadeOnPress role="link" style={styles.row} href={getLinkUrl(link)} onPress={() => openLink(link)}>
      {titleElement}
      <Icon name="Info" size={16} color={titleColor} />
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
  optionsButton: { alignItems: 'flex-start' },
  title: { flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD },
});
