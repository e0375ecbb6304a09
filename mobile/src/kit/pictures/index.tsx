import { Button } from '@mirvela/ui/src/basics/Button';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useState } from 'react';
import { KitPage } from '../KitPage';
import { ImageLoading } from './ImageLoading';
import { MediaAndSteps } from './MediaAndSteps';
import { ProductList } from './ProductList';
import { Values } from './Values';

export default function Pictures() {
  const [isListOpen, setIsListOpen] = useState(false);
  return (
    <ThemeProvider>
      {isListOpen ? (
        <ProductList onClose={() => setIsListOpen(false)} />
      ) : (
        <KitPage title="pictures">
          <Button label="هزار ردیف" onPress={() => setIsListOpen(true)} />
          <ImageLoading />
          <Values />
          <MediaAndSteps />
        </KitPage>
      )}
    </ThemeProvider>
  );
}
