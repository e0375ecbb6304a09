import { Namespace, useLanguage } from '@mirvela/i18n';
import { useEnd } from '@mirvela/ui/src/overlay/useEnd';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import type { Chat, ChatState } from '../common/support/chatState';
import { KeptLayer } from './KeptLayer';
import { buildPage } from './page';
import { ServicePage } from './ServicePage';

type Props = Omit<ChatState, 'displayed'> & { chat: Chat };
type Page = { id: number; text: string; visitor: number; hasFailed?: boolean; isSpent?: boolean };

/** The timeout for the service to forget someone. Then her page goes. */
const FORGETS = 1000;

/** Holds the page of the service from its first opening on, in sight or not: the conversation lives in it. */
export function ChatLayer({ chat, isOpen, options, dimensions, visitor }: Props) {
  const { t } = useLanguage(Namespace.Gapify);
  const { theme, tokens } = useTheme();
  const text = buildPage({ token: options?.token ?? '', theme, canvas: tokens.BACKGROUND.CANVAS });
  const [page, setPage] = useState<Page>();
  const isHers = page?.visitor === visitor && !page.isSpent;

  // While she sees it, it stays as it is.
  const isOld = isOpen ? !isHers : isHers && page.text !== text;
  if (isOld) setPage({ id: (page?.id ?? 0) + 1, text, visitor });
  // The next opening tries anew.
  else if (!isOpen && isHers && page.hasFailed) setPage({ ...page, isSpent: true });
  useEnd(page !== undefined && !isOpen && !isHers, FORGETS, () => setPage(undefined));

  if (!page) return null;
  return (
    <KeptLayer isOpen={isOpen} label={t('BUTTON')} onBack={chat.operations.close}>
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
        onRetry={() => setPage({ id: page.id + 1, text, visitor })}
      />
    </KeptLayer>
  );
}
