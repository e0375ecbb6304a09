import type { ReactNode } from 'react';

export type WebContextMenuProps = { onOpen: () => void; enabled?: boolean; children: ReactNode };
