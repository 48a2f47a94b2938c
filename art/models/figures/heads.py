"""Heads with their faces and necks."""
import math

import numpy as np

from body import SKULL, STANDARD
from fields import cut, ellipsoid, mirrored, union, unit, vec
from palette import deeper
from pieces import oval, painted, soft, sticker, stripe, turned, two_toned, without

RADII = vec(.288, .268, .272)
HEAD = ('head',)
EYES = ('eyes',)
MOUTH = ('mouth',)


class Head:
    """The shape that face, hair and glasses are fitted to."""
    def __init__(self, jaw=1., chin=0.):
        self.jaw, self.chin = jaw, chin

    def __call__(self, p):
        """Return the distance from the head. It's round at the back. The front has hollows beside the eyes, cheeks and a chin."""
        jaw = ellipsoid(p, (0, -.030, 1.275 - self.chin), (.240 * self.jaw, .216 * (.5 + self.jaw / 2), .165))
        d, side = union(ellipsoid(p, SKULL, RADII), jaw, .09), mirrored(p)
        d = cut(d, ellipsoid(side, (.255, -.315, 1.385), (.090, .120, .085)), .07)
        d = union(d, ellipsoid(side, (.130 * self.jaw, -.135, 1.235), (.105, .108, .085)), .05)
        d = union(d, ellipsoid(p, (0, -.190, 1.243), (.078, .072, .050)), .04)
        return union(d, ellipsoid(p, (0, -.158, 1.160), (.075 * self.jaw, .078, .050)), .05)

    @property
    def key(self):
        return 'head', self.jaw, self.chin


def ear_shape(p):
    d = ellipsoid(p, (.296, .030, 1.348), (.038, .052, .066))
    return union(cut(d, ellipsoid(p, (.340, .000, 1.352), (.034, .034, .044)), .012), ellipsoid(p, (.262, .030, 1.345), (.03, .035, .05)), .02)


EAR_FOLD = [(.052, 1.378), (.030, 1.390), (.006, 1.374), (.004, 1.345), (.022, 1.322)]      # (depth, height)


def _as_on_a_ball(points):
    """Return the normals of a round face. With those of the real profile, the edge of the light would smudge the chin."""
    x, _, z = points.T
    ahead = np.sqrt(np.clip(1 - (x / .36) ** 2 - ((z - 1.33) / .36) ** 2, .02, 1))
    return unit(np.stack([x, -.30 * ahead - .12, z - 1.17], -1))


def below_the_peak(p):
    """The part of the forehead in the shade of the cap, which every figure wears."""
    return np.maximum(1.457 + .6 * p[:, 0] ** 2 - p[:, 2], p[:, 1] + .02)


def bare_head(head, skin, ears=True, is_near=True):
    face = soft(head, (-.36, -.34, 1.02), (.36, .30, 1.72), .015, 560 if is_near else 450, skin, HEAD, key=(*head.key, is_near))
    face = without(face, lambda p: (p[:, 1] > .05) & (p[:, 2] > 1.28) | (p[:, 2] > 1.56))       # hidden by hair or cap
    ear = soft(ear_shape, (.22, -.04, 1.26), (.36, .10, 1.43), .011, 60, skin, HEAD, key='ear')
    fold = painted([(.24, y, z) for y, z in EAR_FOLD], [(1, 0, 0)] * len(EAR_FOLD), (.004, .012, .014, .010, .003), ear, deeper(skin, .9))
    if is_near:
        face = two_toned(face, below_the_peak, deeper(skin, .6))
    neck = turned((0, .010, 1.0), (0, 0, 1), [(0, .062, deeper(skin, .5)), (.13, .062, skin)], ('chest', 'neck', 'head'), 10)
    behind, own = np.clip((face.points[:, 1:2] + .04) / .12, 0, 1), face.normals
    ahead = np.clip(-1.5 * own[:, 1], 0, 1)
    face.shade = .5 + .5 * np.maximum(ahead, behind[:, 0])                               # darker at the sides and below the chin
    face.is_plain = ear.is_plain = True                     # seen from the side, the cheeks would draw lines on the chin
    face.normals = unit(_as_on_a_ball(face.points) * (1 - behind) + own * behind)       # the nape keeps its own normals
    return [face, neck] + ([ear, ear.mirrored(), fold, fold.mirrored()] if ears else [])


def nose(skin):
    tip = [(0, .040), (.026, .033), (.042, .027), (.055, .020), (.063, .011), (.066, 0)]
    return turned((0, -.235, 1.297), (0, -1, 0), [(*at, skin) for at in tip], HEAD, 9)


def _printed(pieces):
    """Mark pieces as prints on a face. From the side, the game hides their far half, which would stick out beside the nose."""
    for p in pieces:
        p.is_print = p.is_face = True
    return pieces


def eyes(head, iris, size=1., tall=1., apart=.100, lashes=False):
    made = []
    for side in (1, -1):
        x = side * apart
        wide, high = .046 * size, .068 * size * tall
        at = lambda dx, z: (x + dx * size, 1.342 + (z - 1.342) * size * tall)
        layers = [(oval(*at(0, 1.342), wide, high, 20), 'ink', .0025, (1, .55)),
                  (oval(*at(0, 1.315), .031 * size, .030 * size * tall, 14), iris, .0042, (1,)),
                  (oval(*at(0, 1.330), .020 * size, .026 * size * tall, 12), 'ink', .0056, (1,)),
                  (oval(*at(-.014, 1.374), .0175 * size, .022 * size * tall, 12), 'white', .007, (1,)),
                  (oval(*at(.018, 1.318), .008 * size, .010 * size * tall, 8), 'white', .007, (1,))]
        made += [sticker(outline, head, colour, EYES, lift=lift, rings=rings) for outline, colour, lift, rings in layers]
        if lashes:
            rim = [(x + side * wide * math.cos(a), 1.342 + high * math.sin(a)) for a in np.radians((115, 80, 50, 28))]
            made.append(stripe([*rim, (x + side * wide * 1.55, 1.342 + high * .74)], [.004, .014, .018, .018, .003], head, 'ink', EYES, lift=.0035))
    return _printed(made)


def shadowy(head, colour, light):
    """Return a face in the dark: eyes with a highlight and a friendly mouth."""
    made = []
    for side in (1, -1):
        made += [sticker(oval(side * .100, 1.342, .046, .068, 20), head, colour, EYES, lift=.0025, rings=(1, .55)),
                 sticker(oval(side * .100 - .014, 1.374, .016, .021, 12), head, light, EYES, lift=.006, rings=(1,))]
    return _printed([*made, stripe([(-.036, 1.252), (0, 1.238), (.036, 1.252)], [.008, .015, .008], head, colour, MOUTH, lift=.004)])


BROWS = {                                       # (x, z) points from the nose outwards, and the widths there
    'soft': ([(.053, 1.426), (.099, 1.446), (.152, 1.430)], [.017, .023, .012]),
    'bold': ([(.044, 1.422), (.099, 1.452), (.162, 1.434)], [.030, .036, .020]),
    'keen': ([(.048, 1.414), (.103, 1.440), (.160, 1.450)], [.026, .024, .010]),
    'high': ([(.057, 1.446), (.101, 1.466), (.148, 1.450)], [.012, .016, .009]),
    'calm': ([(.055, 1.436), (.103, 1.440), (.154, 1.424)], [.018, .022, .010]),
}


def _bow(rows):
    """Return five rows on the curve through three."""
    t = np.linspace(0, 1, 5).reshape(-1, *[1] * (rows.ndim - 1))
    return rows[0] * (1 - t) * (1 - 2 * t) + rows[1] * 4 * t * (1 - t) + rows[2] * t * (2 * t - 1)


def brows(head, kind, colour):
    line, widths = (_bow(np.array(rows)) for rows in BROWS[kind])
    return _printed([stripe([(side * x, z) for x, z in line], widths, head, colour, ('brow.L' if side > 0 else 'brow.R',), lift=.005)
                     for side in (1, -1)])


def _smile(head):
    lips = [(-.050, 1.262), (-.024, 1.252), (0, 1.250), (.029, 1.254), (.062, 1.274), (.052, 1.237), (.029, 1.212), (.003, 1.204),
            (-.021, 1.213), (-.039, 1.235)]
    teeth = [(-.040, 1.256), (-.017, 1.250), (0, 1.248), (.029, 1.252), (.052, 1.265), (.045, 1.246), (0, 1.232), (-.033, 1.243)]
    return [sticker(lips, head, 'mouth', MOUTH, lift=.0025, rings=(1, .5)), sticker(teeth, head, 'white', MOUTH, lift=.006, rings=(1,))]


def _grin(head):
    lips = [(-.071, 1.270), (-.034, 1.252), (0, 1.248), (.034, 1.252), (.071, 1.270), (.057, 1.230), (.026, 1.206), (-.026, 1.206), (-.057, 1.230)]
    teeth = [(-.057, 1.259), (-.026, 1.248), (0, 1.245), (.026, 1.248), (.057, 1.259), (.045, 1.232), (0, 1.223), (-.045, 1.232)]
    return [sticker(lips, head, 'ink', MOUTH, lift=.0025, rings=(1, .5)), sticker(teeth, head, 'white', MOUTH, lift=.006, rings=(1,))]


def _daring(head):
    """A lopsided laugh."""
    lips = [(-.044, 1.246), (-.018, 1.243), (.012, 1.248), (.042, 1.262), (.072, 1.288), (.069, 1.252), (.050, 1.222), (.020, 1.210), (-.010, 1.216),
            (-.032, 1.230)]
    teeth = [(-.030, 1.241), (-.014, 1.238), (.014, 1.243), (.040, 1.256), (.062, 1.274), (.060, 1.256), (.034, 1.238), (.004, 1.229), (-.020, 1.232)]
    return [sticker(lips, head, 'mouth', MOUTH, lift=.0025, rings=(1, .5)), sticker(teeth, head, 'white', MOUTH, lift=.006, rings=(1,))]


def _purr(head):
    """A cat's mouth: two small arches with an opening below."""
    lips = [(-.045, 1.255), (-.034, 1.244), (-.020, 1.239), (-.007, 1.241), (0, 1.244), (.007, 1.241), (.020, 1.239), (.034, 1.244), (.045, 1.255),
            (.034, 1.226), (.018, 1.208), (0, 1.202), (-.018, 1.208), (-.034, 1.226)]
    tongue = [(-.020, 1.219), (0, 1.224), (.020, 1.219), (.012, 1.209), (0, 1.206), (-.012, 1.209)]
    return [sticker(lips, head, 'mouth', MOUTH, lift=.0025, rings=(1, .5)), sticker(tongue, head, 'blush', MOUTH, lift=.006, rings=(1,))]


def _line(points, widths):
    return lambda head: [stripe(points, widths, head, 'mouth', MOUTH, lift=.004)]


MOUTHS = {
    'smile': _smile, 'grin': _grin,
    'calm': _line([(-.031, 1.246), (0, 1.238), (.031, 1.246)], [.008, .015, .008]),
    'smirk': _line([(-.026, 1.240), (.009, 1.236), (.040, 1.250), (.053, 1.266)], [.010, .015, .014, .007]),
    'cat': _purr, 'daring': _daring,
    'firm': _line([(-.036, 1.240), (0, 1.244), (.036, 1.240)], [.010, .015, .010]),
}


def mouth(head, kind):
    return _printed(MOUTHS[kind](head))


def frown(head):
    """Return a frown, hidden in the head behind the smile. Half a turn of the mouth's joint replaces one with the other."""
    line, widths = _bow(np.array([(-.062, 1.218), (0, 1.252), (.062, 1.218)])), _bow(np.array([.013, .024, .013]))
    made = stripe(line, widths, head, 'mouth', MOUTH, lift=.004)
    joint, round_ = vec(*STANDARD['mouth'][0]), vec(-1, -1, 1)
    made.points, made.normals = joint + (made.points - joint) * round_, made.normals * round_
    return _printed([made])


def cheeks(head, colour, freckles=None):
    made = [sticker(oval(side * .166, 1.256, .034, .021, 12), head, colour, HEAD, lift=.002, rings=(1,)) for side in (1, -1)]
    if freckles:
        spots = ((.128, 1.288), (.158, 1.298), (.186, 1.286), (.150, 1.268), (.178, 1.262))
        made += [sticker(oval(side * x, z, .0065, .0065, 6), head, freckles, HEAD, lift=.0035, rings=(1,)) for side in (1, -1) for x, z in spots]
    return _printed(made)


def glasses(colour):
    """Return round glasses. They are so close to the eyes that these are also seen through them from the side."""
    made = []
    for side in (1, -1):
        ring = [(-.006, .080, colour), (.006, .085, colour), (.012, .078, colour), (.006, .069, colour), (-.006, .071, colour), (-.006, .080, colour)]
        made.append(turned((side * .104, -.262, 1.340), (side * .42, -1, .04), ring, HEAD, 16))
    arm = stripe([(-.235, 1.352), (-.02, 1.358)], .017, head_with_arms, colour, HEAD, side=(0, 1), lift=.004, step=.03)
    made.append(turned((-.026, -.288, 1.352), (1, 0, 0), [(0, .009, colour), (.052, .009, colour)], HEAD, 5))
    for p in made:
        p.is_plain = True
    return made + _printed([arm, arm.mirrored()])


def head_with_arms(p):
    """The shape that the arms of glasses lie on. It bridges the hollows beside the eyes."""
    return ellipsoid(p, SKULL, RADII + vec(.006, .006, 0))
