import { Namespace, useLanguage } from '@mirvela/i18n';
import { useTimeoutWhile } from '@mirvela/ui/src/overlay/useTimeoutWhile';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import type { SupportChatState, SupportChatStore } from '../common/support/supportChat';
import { PersistentLayer } from './PersistentLayer';
import { buildSupportPage } from './page';
import { ServicePage } from './ServicePage';

type Props = Omit<SupportChatState, 'displayed'> & { chat: SupportChatStore };
type Page = { id: number; text: string; visitorNumber: number; hasFailed?: boolean; isSpent?: boolean };

/** The timeout for the service to forget someone. Then her page goes. */
const FORGETS = 1000;

/** Holds the page of the service from its first opening on, in sight or not: the conversation lives in it. */
export function ChatLayer({ chat, isOpen, options, dimensions, visitorNumber }: Props) {
  const { t } = useLanguage(Namespace.Gapify);
  const { theme, tokens } = useTheme();
  const text = buildSupportPage({ token: options?.token ?? '', theme, canvas: tokens.BACKGROUND.CANVAS });
  const [page, setPage] = useState<Page>();
  const isHers = page?.visitorNumber === visitorNumber && !page.isSpent;

  // While she sees it, it stays as it is.
  const isOld = isOpen ? !isHers : isHers && page.text !== text;
  if (isOld) setPage({ id: (page?.id ?? 0) + 1, text, visitorNumber });
  // The next opening tries anew.
  else if (!isOpen && isHers && page.hasFailed) setPage({ ...page, isSpent: true });
  useTimeoutWhile(page !== undefined && !isOpen && !isHers, FORGETS, () => setPage(undefined));

  if (!page) return null;
  return (
    <PersistentLayer isOpen={isOpen} label={t('BUTTON')} onBack={chat.actions.close}>
      <ServicePage
        key={page.id}
        chat={chat}
        page={page.text}
        title={t('BUTTON')}
        theme={theme}
        isOpen={isOpen}
        options={isHers ? options : undefined}
        dimensions={dimensions}
        hasFailed={page.hasFailed === true}
        onFail={() => setPage({ ...page, hasFailed: true })}
        onRetry={() => setPage({ id: page.id + 1, text, visitorNumber })}
      />
    </PersistentLayer>
  );
}
