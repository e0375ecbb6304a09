/*
 * Shows search fields and logs how they call their callbacks. The first section has a field with a
 * full set of callbacks and a button that sets its text through a ref. The second compares small
 * fields that differ in their cancel mode.
 */
import { Button } from '@mirvela/ui/src/basics/Button';
import { CancelMode, SearchInput, type SearchInputHandle } from '@mirvela/ui/src/inputs/SearchInput';
import { useRef } from 'react';
import { Row, Section } from '../basics/Section';
import { useCallLog } from './useCallLog';

export function SearchInputs() {
  // The callbacks for `onSubmit` and `onPress` drop their arguments and so log empty brackets. A
  // press event can contain circular references, on which the log's `JSON.stringify` would throw.
  const { createLoggingCallback, calls } = useCallLog();
  // A second log, so that calls from the variants do not mix with those of the first field.
  const button = useCallLog();
  const search = useRef<SearchInputHandle>(null);
  return (
    <>
      <Section title="SearchInput">
        <SearchInput
          ref={search}
          placeholder="جست‌وجو در مقالات..."
          onChangeText={createLoggingCallback('onChangeText')}
          onSearch={createLoggingCallback('onSearch')}
          setIsSearching={createLoggingCallback('setIsSearching')}
          onCancel={createLoggingCallback('onCancel')}
          onSubmit={() => createLoggingCallback('onSubmit')()}
          onPress={() => createLoggingCallback('onPress')()}
        />
        <Row>
          <Button label="میگرن" onPress={() => search.current?.onImmediateValueChange('میگرن')} />
        </Row>
        {calls}
      </Section>
      <Section title="SearchInput variants">
        <SearchInput
          size="small"
          placeholder="جست‌وجوی متخصص"
          cancelMode={CancelMode.Never}
          onPressContainer={button.createLoggingCallback('onPressContainer')}
        />
        <SearchInput size="small" placeholder="جست‌وجو" cancelMode={CancelMode.Always} />
        {button.calls}
      </Section>
    </>
  );
}
