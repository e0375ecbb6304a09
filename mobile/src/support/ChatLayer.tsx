import { Namespace, useLanguage } from '@mirvela/i18n';
import { useTimeoutWhile } from '@mirvela/ui/src/overlay/useTimeoutWhile';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import type { SupportChatState, SupportChatStore } from '../common/support/supportChat';
import { buildChatPageHtml } from './buildChatPageHtml';
import { ChatPage } from './ChatPage';
import { PersistentModal } from './PersistentModal';

type Props = Omit<SupportChatState, 'isButtonVisible'> & { chatStore: SupportChatStore };
type PageState = {
  /** A new id makes React mount a new page. */
  id: number;
  html: string;
  /** Identifies the user of this page. The next user has another number and must not see this page. */
  resetCount: number;
  hasFailed?: boolean;
  /** The page must not be shown again. The next time the chat opens, it gets a new page. */
  isDiscarded?: boolean;
};

/** After a sign-out, the old user's page stays mounted for this time, so that it can delete the chat session. */
const OLD_PAGE_UNMOUNT_DELAY_MS = 1000;

/**
 * Renders the chat page. It stays mounted while the chat is closed, because the conversation exists only in the page.
 */
export function ChatLayer({ chatStore, isOpen, options, buttonPosition, resetCount }: Props) {
  const { t } = useLanguage(Namespace.Gapify);
  const { theme, tokens } = useTheme();
  const html = buildChatPageHtml({
    chatAppToken: options?.token ?? '',
    theme,
    backgroundColor: tokens.BACKGROUND.CANVAS,
  });
  const [page, setPage] = useState<PageState>();
  const isPageUsable = page?.resetCount === resetCount && !page.isDiscarded;

  // An open page is never reloaded when the theme changes: the user would lose the conversation on the screen.
  const needsNewPage = isOpen ? !isPageUsable : isPageUsable && page.html !== html;
  if (needsNewPage) setPage({ id: (page?.id ?? 0) + 1, html, resetCount });
  // A page that failed to load is replaced the next time the chat opens.
  else if (!isOpen && isPageUsable && page.hasFailed) setPage({ ...page, isDiscarded: true });
  useTimeoutWhile(page !== undefined && !isOpen && !isPageUsable, OLD_PAGE_UNMOUNT_DELAY_MS, () =>
    setPage(undefined),
  );

  if (!page) return null;
  return (
    <PersistentModal isOpen={isOpen} label={t('BUTTON')} onBack={chatStore.actions.close}>
      <ChatPage
        key={page.id}
        chatStore={chatStore}
        html={page.html}
        title={t('BUTTON')}
        theme={theme}
        isOpen={isOpen}
        options={isPageUsable ? options : undefined}
        buttonPosition={buttonPosition}
        hasFailed={page.hasFailed === true}
        onPageError={() => setPage({ ...page, hasFailed: true })}
        onRetry={() => setPage({ id: page.id + 1, html, resetCount })}
      />
    </PersistentModal>
  );
}
