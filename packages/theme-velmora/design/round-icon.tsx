import {Icon} from '#/platform/icons';
import {Gradient} from '#/platform/views';
import {color} from './tokens';

const GROUND = ['#FFF4E8', '#FFDDBE'];

/** An icon on a warm disc, beside or above a short explanation. */
export function RoundIcon({name, size}: {name: string; size: number}) {
  return (
    <Gradient
      colors={GROUND}
      style={{width: size, height: size, borderRadius: size / 2, alignItems: 'center', justifyContent: 'center'}}
    >
      <Icon name={name} size={Math.round(size * 0.46)} color={color.orange_text} />
    </Gradient>
  );
}
