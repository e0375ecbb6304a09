import { CommunityUserGroup } from '@mirvela/data/src/community/enums';
import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useDeepLink } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { StyleSheet, View } from 'react-native';

type Props = { item: CommunityCommentItem; titleColor: string };

/** Shows which doctor or team wrote the comment. If the server sends a link for the author, a press opens it. */
export function CommunityCommentTitle({ item: comment, titleColor }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY.COMMENT' });
  const { deepLink: openLink } = useDeepLink();
  const { userGroup: authorGroup, doctorTitle, url, urlType } = comment;
  const title =
    authorGroup === CommunityUserGroup.Support ? t('SUPPORT_REPLY') : doctorTitle || t('DOCTOR_REPLY');
  const titleElement = <Text style={[styles.title, { color: titleColor }]}>{title}</Text>;
  if (!url) return <View style={styles.row}>{titleElement}</View>;
  return (
    <Press
      fadeOnPress
      role="link"
      style={styles.row}
      onPress={() => openLink({ navigationType: 'push', type: urlType, url })}
    >
      {titleElement}
      <Icon name="Info" size={16} color={titleColor} />
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
  title: { flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD },
});
