"""Heads: skull, face and neck."""
import numpy as np

from body import SKULL
from fields import cut, ellipsoid, union, unit, vec
from palette import deeper
from pieces import away_from, oval, painted, soft, sticker, stripe, turned, without

RADII = vec(.288, .268, .272)
HEAD = ('head',)
EYES = ('eyes',)
MOUTH = ('mouth',)


class Head:
    """the shape that face, hair and glasses are fitted to"""
    def __init__(self, jaw=1., chin=0.):
        self.jaw, self.chin = jaw, chin

    def __call__(self, p):
        jaw = ellipsoid(p, (0, -.030, 1.275 - self.chin), (.240 * self.jaw, .216 * (.5 + self.jaw / 2), .165))
        return union(ellipsoid(p, SKULL, RADII), jaw, .09)

    @property
    def key(self):
        return 'head', self.jaw, self.chin


def ear_shape(p):
    d = ellipsoid(p, (.296, .030, 1.348), (.038, .052, .066))
    return union(cut(d, ellipsoid(p, (.340, .000, 1.352), (.034, .034, .044)), .012), ellipsoid(p, (.262, .030, 1.345), (.03, .035, .05)), .02)


EAR_FOLD = [(.052, 1.378), (.030, 1.390), (.006, 1.374), (.004, 1.345), (.022, 1.322)]      # depth, height


def bare_head(head, skin, ears=True):
    face = soft(head, (-.36, -.34, 1.02), (.36, .30, 1.72), .015, 500, skin, HEAD, key=head.key)
    face = without(face, lambda p: (p[:, 1] > .05) & (p[:, 2] > 1.28) | (p[:, 2] > 1.56))       # below hair or cap
    ear = soft(ear_shape, (.22, -.04, 1.26), (.36, .10, 1.43), .011, 60, skin, HEAD, key='ear')
    fold = painted([(.24, y, z) for y, z in EAR_FOLD], [(1, 0, 0)] * len(EAR_FOLD), (.004, .012, .014, .010, .003), ear, deeper(skin, .9))
    nose = turned((0, -.238, 1.318), (0, -1, .15), [(0, .030, skin), (.018, .027, skin), (.030, .014, skin), (.034, 0, skin)], HEAD, 8)
    neck = turned((0, .010, 1.0), (0, 0, 1), [(0, .062, skin), (.13, .062, skin)], ('chest', 'neck', 'head'), 10)
    behind, own = np.clip((face.points[:, 1:2] + .04) / .12, 0, 1), face.normals
    away_from(face, (0, .19, 1.16)).normals = unit(face.normals * (1 - behind) + own * behind)       # the nape is lit as what it is
    return [face, nose, neck] + ([ear, ear.mirrored(), fold, fold.mirrored()] if ears else [])


def eyes(head, iris, size=1., tall=1., apart=.108, lashes=None):
    made = []
    for side in (1, -1):
        x = side * apart
        wide, high = .046 * size, .068 * size * tall
        at = lambda dx, z: (x + dx * size, 1.352 + (z - 1.352) * size * tall)
        layers = [(oval(*at(0, 1.352), wide, high, 20), 'ink', .0025, (1, .55)),
                  (oval(*at(0, 1.325), .031 * size, .030 * size * tall, 14), iris, .0042, (1,)),
                  (oval(*at(0, 1.340), .020 * size, .026 * size * tall, 12), 'ink', .0056, (1,)),
                  (oval(*at(-.014, 1.384), .0175 * size, .022 * size * tall, 12), 'white', .007, (1,)),
                  (oval(*at(.018, 1.328), .008 * size, .010 * size * tall, 8), 'white', .007, (1,))]
        made += [sticker(outline, head, colour, EYES, lift=lift, rings=rings) for outline, colour, lift, rings in layers]
        if lashes:
            top = 1.352 + high
            made.append(stripe([(x - side * .030, top - .004), (x + side * .022, top), (x + side * .062, top + .016)], [.012, .018, .006], head,
                               lashes, EYES, lift=.004))
    return made


BROWS = {                                       # points from the nose outwards, widths
    'soft': ([(.056, 1.442), (.104, 1.462), (.160, 1.446)], [.017, .023, .012]),
    'bold': ([(.046, 1.438), (.104, 1.468), (.170, 1.450)], [.030, .036, .020]),
    'keen': ([(.050, 1.430), (.108, 1.456), (.168, 1.466)], [.026, .024, .010]),
    'high': ([(.060, 1.462), (.106, 1.482), (.156, 1.466)], [.012, .016, .009]),
    'calm': ([(.058, 1.452), (.108, 1.456), (.162, 1.440)], [.018, .022, .010]),
}


def _bow(rows):
    """five rows on the curve through three"""
    t = np.linspace(0, 1, 5).reshape(-1, *[1] * (rows.ndim - 1))
    return rows[0] * (1 - t) * (1 - 2 * t) + rows[1] * 4 * t * (1 - t) + rows[2] * t * (2 * t - 1)


def brows(head, kind, colour):
    line, widths = (_bow(np.array(rows)) for rows in BROWS[kind])
    return [stripe([(side * x, z) for x, z in line], widths, head, colour, ('brow.L' if side > 0 else 'brow.R',), lift=.005) for side in (1, -1)]


def _smile(head):
    lips = [(-.058, 1.268), (-.028, 1.258), (0, 1.2555), (.034, 1.260), (.072, 1.280), (.060, 1.243), (.034, 1.218), (.004, 1.210),
            (-.024, 1.219), (-.045, 1.241)]
    teeth = [(-.046, 1.262), (-.02, 1.256), (0, 1.2535), (.034, 1.258), (.060, 1.271), (.052, 1.252), (0, 1.238), (-.038, 1.249)]
    return [sticker(lips, head, 'mouth', MOUTH, lift=.0025, rings=(1, .5)), sticker(teeth, head, 'white', MOUTH, lift=.0042, rings=(1,))]


def _grin(head):
    lips = [(-.082, 1.276), (-.04, 1.258), (0, 1.254), (.04, 1.258), (.082, 1.276), (.066, 1.236), (.03, 1.212), (-.03, 1.212), (-.066, 1.236)]
    teeth = [(-.066, 1.265), (-.03, 1.254), (0, 1.251), (.03, 1.254), (.066, 1.265), (.052, 1.238), (0, 1.229), (-.052, 1.238)]
    return [sticker(lips, head, 'ink', MOUTH, lift=.0025, rings=(1, .5)), sticker(teeth, head, 'white', MOUTH, lift=.0042, rings=(1,))]


def _line(points, widths):
    return lambda head: [stripe(points, widths, head, 'mouth', MOUTH, lift=.004)]


MOUTHS = {
    'smile': _smile, 'grin': _grin,
    'calm': _line([(-.036, 1.252), (0, 1.244), (.036, 1.252)], [.008, .015, .008]),
    'smirk': _line([(-.030, 1.246), (.010, 1.242), (.046, 1.256), (.062, 1.272)], [.010, .015, .014, .007]),
    'cat': _line([(-.046, 1.260), (-.036, 1.248), (-.022, 1.243), (-.008, 1.247), (0, 1.256), (.008, 1.247), (.022, 1.243), (.036, 1.248),
                  (.046, 1.260)], [.006, .010, .011, .010, .010, .010, .011, .010, .006]),
    'firm': _line([(-.042, 1.246), (0, 1.250), (.042, 1.246)], [.010, .015, .010]),
}


def cheeks(head, colour, freckles=None):
    made = [sticker(oval(side * .176, 1.268, .036, .022, 12), head, colour, HEAD, lift=.002, rings=(1,)) for side in (1, -1)]
    if freckles:
        spots = ((.128, 1.288), (.158, 1.298), (.186, 1.286), (.150, 1.268), (.178, 1.262))
        made += [sticker(oval(side * x, z, .0065, .0065, 6), head, freckles, HEAD, lift=.0035, rings=(1,)) for side in (1, -1) for x, z in spots]
    return made


def glasses(colour):
    """round, low on the nose"""
    made = []
    for side in (1, -1):
        ahead = (side * .30, -1, 0)
        ring = [(-.006, .080, colour), (.006, .084, colour), (.012, .078, colour), (.006, .068, colour), (-.006, .070, colour), (-.006, .080, colour)]
        made.append(turned((side * .110, -.268, 1.335), ahead, ring, HEAD, 14))
        made.append(turned((side * .190, -.245, 1.345), (side * .38, 1, 0), [(0, .008, colour), (.24, .008, colour)], HEAD, 5))
    return made + [turned((-.035, -.282, 1.345), (1, 0, 0), [(0, .009, colour), (.07, .009, colour)], HEAD, 5)]
