import { Namespace, useLanguage } from '@mirvela/i18n';
import { memo, useContext } from 'react';
import { Attachment, type AttachmentProps } from './Attachment';
import { getFileKey } from './getFileKey';
import { ImagePreviewContext } from './ImagePreviewProvider';

function ImageAttachment(props: AttachmentProps) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { openImage } = useContext(ImagePreviewContext);
  return (
    <Attachment
      {...props}
      icon="Image"
      buttonLabel={t('OPEN_FILE', { name: props.name })}
      onOpen={openImage}
    />
  );
}

/** A message with a picture. Pressing it opens the picture in full-page view. */
export const ImageItem = memo(function ImageItem(props: AttachmentProps) {
  return <ImageAttachment key={getFileKey(props)} {...props} />;
});
