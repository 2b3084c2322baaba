/*
 * Lists the languages as rows with a tick at the chosen one. A tap moves the tick at once and then
 * sends SET_LANGUAGE with that row's id.
 */
import {useState} from 'react';
import {asList} from '#/corvana-core/templates/values';
import type {BlockViewProps} from '#/corvana-core/types';
import {Layout} from '#/corvana-ui/atoms/layout';
import {ActionBar} from '#/corvana-ui/rows/action-bar';
import {ScrollView, StyleSheet} from '#/platform/views';

export function LanguageChooser({
  attributes: {items, selectedItem},
  onAction,
}: BlockViewProps<{items?: unknown; selectedItem?: string}>) {
  // selectedItem counts for the first render; if it changes later, the tick stays where it is.
  const [chosen, setChosen] = useState(selectedItem);
  function choose(language: string) {
    setChosen(language);
    onAction({action: 'SET_LANGUAGE', params: {language}});
  }
  return (
    <Layout style={styles.fill}>
      <ScrollView>
        {asList<{id: string; name: string}>(items).map(({id, name}) => (
          <ActionBar
            key={id}
            attributes={{title: name, rightIcon: id === chosen ? 'check-circle' : 'circle'}}
            onPress={() => choose(id)}
          />
        ))}
      </ScrollView>
    </Layout>
  );
}

const styles = StyleSheet.create({fill: {flex: 1}});
