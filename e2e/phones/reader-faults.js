/** What an animation sets, such as whether the drawer is hidden, stands apart in tests. */
function isKeptFromReaders({jestAnimatedProps, ...own}) {
  const props = {...own, ...jestAnimatedProps?.value};
  return props['aria-hidden'] || props.accessibilityElementsHidden || props.importantForAccessibility === 'no-hide-descendants';
}
exports.isKeptFromReaders = isKeptFromReaders;

const partsOf = ({children}) => (children ?? []).filter((part) => typeof part === 'string' || !isKeptFromReaders(part.props));

/** What is read out for a view without a name of its own is whatever stands in it. */
function nameOf(node) {
  if (typeof node === 'string') return node;
  const {'aria-label': label, accessibilityLabel = label, placeholder} = node.props;
  return accessibilityLabel || placeholder || partsOf(node).map(nameOf).join(' ').trim();
}

function isControl({type, props}) {
  if (type === 'TextInput') return true;
  // A `Pressable` is a view by now. For tests React Native keeps what it is to do.
  const press = type === 'Text' ? props : props.onStartShouldSetResponder?.testOnly_pressabilityConfig?.();
  return props.accessible !== false && Boolean(press?.onPress) && !press.disabled;
}

/** What is wrong for those who cannot see. An iPhone reads out a view that can be pressed as a whole, and nothing inside it. */
exports.readerFaults = function readerFaults(node, around) {
  if (!node || typeof node === 'string') return [];
  if (Array.isArray(node)) return node.flatMap((child) => readerFaults(child, around));
  if (isKeptFromReaders(node.props)) return [];
  const name = isControl(node) ? nameOf(node) : undefined;
  const faults = [];
  if (name === '') faults.push(`a control without a name: ${node.props.testID ?? JSON.stringify(node).slice(0, 200)}`);
  // The same name twice is one control, whose words can be pressed by themselves.
  if (name && around && !around.startsWith(name)) faults.push(`"${name}" cannot be reached by VoiceOver, within "${around}"`);
  const inside = node.type !== 'Text' && node.props.accessible ? nameOf(node) : around;
  return [...faults, ...partsOf(node).flatMap((part) => readerFaults(part, inside))];
};
