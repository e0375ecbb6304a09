import { saveFile } from '@mirvela/core/src/device/saveFile';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { memo } from 'react';
import { Attachment, type AttachmentProps } from './Attachment';
import { getFileKey } from './getFileKey';

function FileAttachment(props: AttachmentProps) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  return (
    <Attachment
      {...props}
      icon="Document"
      buttonLabel={t('SAVE_FILE', { name: props.name })}
      onOpen={saveFile}
    />
  );
}

/** A message with a file. Pressing it saves the file on the device. */
export const FileItem = memo(function FileItem(props: AttachmentProps) {
  return <FileAttachment key={getFileKey(props)} {...props} />;
});
