import { Button } from '@mirvela/ui/src/basics/Button';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useState } from 'react';
import { DemoPage } from '../DemoPage';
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
        <DemoPage title="pictures">
          <Button label="هزار ردیف" onPress={() => setIsListOpen(true)} />
          <ImageLoading />
          <Values />
          <MediaAndSteps />
        </DemoPage>
      )}
    </ThemeProvider>
  );
}
