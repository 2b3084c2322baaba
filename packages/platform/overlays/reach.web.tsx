import {type ReactNode, useLayoutEffect, useRef} from 'react';
import {isTopLayer, type Layer, onLayers} from './layers';

/**
 * What lies under an open sheet stays in the browser's document: the Tab key and screen readers would go on visiting it. The
 * attribute is set past React, so that it is gone before the closing sheet gives the focus back.
 */
export function WithinReach({layer, children}: {layer: Layer; children: ReactNode}): ReactNode {
  const content = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    const follow = () => void content.current?.toggleAttribute('inert', !isTopLayer(layer));
    follow();
    return onLayers(follow);
  }, [layer]);
  return (
    <div ref={content} style={{display: 'contents'}}>
      {children}
    </div>
  );
}
