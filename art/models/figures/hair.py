"""Hairstyles, which are flat above a cap's rim, so that every cap fits. Each takes the colours of hair and ties."""
import math

import numpy as np

from body import SKULL
from fields import capsule, chain, common, cut, ellipsoid, gradient, half_space, length, mirrored, union, unit, vec
from heads import HEAD, RADII, Head
from palette import deeper, mixed, rgb
from pieces import opened, painted, soft, turned, without

RIM = unit(vec(0, .15, 1))                       # upward direction of caps, which are tilted back a little
TAILS = ('tail1', 'tail2')
SIDES = (1, -1)
SKIN = Head()                                    # the head that all hair is fitted to, whatever the figure's jaw


def flat_top(p):
    return ellipsoid(p, SKULL + vec(0, .010, .004), RADII + vec(.008, .014, .008))


def face_opening(p, wide=.268, temple=.10, low=1.26, cheek=1.325):
    """Return the shape of the opening for the face.

    No hair grows in front of the ears below the height `cheek`. Towards the front, the hairline rises to the forehead.
    """
    opening = ellipsoid(p, (0, -.34, low), (wide, .322, .34))
    hairline = cheek + 3.6 * np.minimum(p[:, 1] + .05, 0) ** 2
    behind_ear = .052 + .45 * np.clip(1.32 - p[:, 2], 0, .2)
    opening = union(opening, common(p[:, 2] - hairline, p[:, 1] - behind_ear, .05), .04)
    return union(opening, ellipsoid(mirrored(p), (.32, -.012, 1.305), (temple, .078, .095)), .05) if temple else opening


def on_skull(p):
    """Move points onto the scalp. Strands that lie on the head are flat, and defined there."""
    off = np.atleast_2d(p) - SKULL
    return SKULL + off / length(off / RADII)[:, None]


def strand(p, a, b, wide_a, wide_b):
    return capsule(on_skull(p), on_skull(a)[0], on_skull(b)[0], wide_a, wide_b)


def opening(*fronts, **sizes):
    """Return the opening for the face, without the strands that hang in front of it."""
    def level(p):
        d = face_opening(p, **sizes)
        for front in fronts:
            d = cut(d, front(p), .012)
        return d
    return level


def worn(p, loose, rim=.086):
    """Return hair that ends at the cap's `rim`, with a thin layer above. Fuller hair needs a lower rim."""
    return union(below_rim(p, loose, rim), flat_top(p), .012)


def below_rim(p, d, height=.104):
    return common(d, half_space(p, SKULL + vec(0, .010, .018) + RIM * height, RIM), .006)


def bowl(p, thick=0., nape=1.150):
    """The shape of short hair, which covers the back of the head down to the nape."""
    d = ellipsoid(p, SKULL + vec(0, .014, -.002), RADII + vec(.017 + thick, .024 + thick, .012))
    d = union(d, ellipsoid(p, (0, .120, 1.225), (.200, .150 + thick, .120)), .08)
    d = union(d, SKIN(p) - .011, .02)          # keeps the skin covered; only the opening for the face ends the hair
    return cut(d, half_space(p, (0, .1, nape), (0, .35, 1)), .03)


def locks(long=1.300, wide=.040):
    """Return strands in front of the ears. Their ends are round, because thin tips get lost where hair has few corners."""
    return lambda p: strand(mirrored(p), (.262, -.062, 1.47), (.262, -.070, long), wide, .020)


def straight_fringe(p):
    """The shape of a fringe that is cut straight above the brows."""
    q = on_skull(p)
    return np.maximum(1.482 - .5 * q[:, 0] ** 2 - q[:, 2], q[:, 1] + .06)


def ragged_fringe(p):
    d = 1.
    for x in (-.19, -.07, .05, .17):
        d = np.minimum(d, strand(p, (x, -.222, 1.535), (x * 1.1 + .03, -.25, 1.45 + .02 * (x > 0)), .066, .006))
    return d


def close(p):
    return worn(p, bowl(p, .016))


CLOSE = opening(locks())


TEMPLES = [[(side * turn, 1.50), (side * (turn - 7), low)] for side in SIDES for turn, low in ((112, 1.42), (128, 1.43))]


def cropped(p):
    return worn(p, bowl(p, -.006, 1.185))


def made(shape, colour, triangles, low, high, bones=HEAD, cell=.014, spread=.03, light=None):
    """Return hair as a piece. light: a smoother field for the normals, so that tufts show in the outline but not as facets."""
    p = soft(shape, low, high, cell, triangles, colour, bones, spread, key=('hair', shape.__name__, triangles))
    if light:
        p.normals = unit(gradient(light, p.points, .02) + .25 * p.normals)
    return p


def cap_of_hair(shape, colour, face, triangles=320, low=(-.37, -.34, 1.02), high=(.37, .37, 1.70), light=None, rim=.5):
    """Return the hair on the head. face: the opening for the face. rim: brightness of the hair's edge around it."""
    p = opened(without(made(shape, colour, triangles, low, high, light=light), is_hidden), face, SKIN, rim)
    p.shade = nape_shade(p.points) * p.shade
    return p


def nape_shade(points):
    """Return the shade of hair, which gets darker towards the neck."""
    return np.clip(.45 + (points[:, 2] - 1.17) / .30, .45, 1)


def is_hidden(p):
    """Return which points lie in the head or below the cap, which every figure wears."""
    return (SKIN(p) < -.01) | (half_space(p, SKULL + vec(0, .010, .018) + RIM * .100, RIM) > 0)


def ball(p):
    """A plain round head of hair. Its normals give uneven hair an even light."""
    return ellipsoid(p, SKULL + vec(0, .014, -.02), RADII + vec(.02, .026, .04))


def scalp(angle, z, out=.34):
    """Return a point on the head. An angle of 0 degrees is at the back, 90 on the figure's left."""
    return vec(math.sin(math.radians(angle)) * out, .01 + math.cos(math.radians(angle)) * out, z)


def combed(hair, lines, widths=(.002, .011, .011, .002), share=.55):
    """Return the hair with painted lines that show how it falls. Each line has (angle, height) points."""
    made = [hair]
    for line in lines:
        p = painted([scalp(0, z, 0) for _, z in line], [scalp(a, 0, 1) - scalp(0, 0, 0) for a, _ in line], widths, hair, tone(hair, share))
        p.shade = nape_shade(p.points)
        made.append(p)
    return made


def hanging(lock, lines, widths=(.002, .012, .012, .002), share=.55):
    """Return a tail with painted lines. Each line has (x, z) points, seen from behind."""
    return [lock] + [painted([vec(x, .2, z) for x, z in line], [vec(0, 1, 0)] * len(line), widths, lock, tone(lock, share)) for line in lines]


def tone(hair, share):
    """Return the colour of lines on hair: deeper by this share, or lighter if it's negative, for dark hair."""
    return deeper(hair.colours[0], share) if share > 0 else mixed(hair.colours[0], 'stone', -share)


def tie(colour, at=(0, .285, 1.463), axis=(0, 1, .2), size=.056, bones=('tail1',), sides=9):
    return turned(at, axis, [(-.02, size * .7, colour), (-.012, size, colour), (.012, size, colour), (.02, size * .7, colour)], bones, sides)


def ponytail(colour, second):
    """A high ponytail that falls to the left, because the bat is behind the right ear."""
    def high_tail(p):
        d = capsule(p, (.02, .265, 1.455), (.085, .345, 1.485), .036, .070)
        d = union(d, ellipsoid(p, (.155, .410, 1.400), (.096, .096, .130)), .05)
        d = union(d, ellipsoid(p, (.195, .430, 1.260), (.082, .078, .130)), .06)
        return union(d, capsule(p, (.200, .445, 1.190), (.180, .490, 1.050), .052, .006), .05)
    fall = [[(turn, 1.452), (turn * 1.12, 1.36), (turn * 1.05, low)] for turn, low in
              ((-66, 1.27), (-46, 1.22), (-27, 1.20), (-9, 1.19), (9, 1.19), (27, 1.20), (46, 1.22), (66, 1.27))]
    tail = made(high_tail, colour, 220, (-.06, .2, 1.02), (.34, .64, 1.60), TAILS)
    return [*combed(cap_of_hair(close, colour, CLOSE), fall), tie(second, (.048, .302, 1.468), (.6, .8, .25), .066),
            *hanging(tail, [[(.10 + x * .5, 1.47), (.155 + x, 1.40), (.195 + x, 1.26), (.195 + x * .5, 1.13)] for x in (-.045, .03)])]


def tufts(colour, second):
    """Short hair that is never combed."""
    turns = np.linspace(-80, 80, 8)

    def tufted(p):
        d = bowl(p, .004, 1.22)
        for k, angle in enumerate(turns):
            d = union(d, capsule(p, scalp(angle, 1.38, .250), scalp(angle + 5, 1.180 + .030 * (k % 2), .302), .064, .010), .022)
        return worn(p, d, .074)
    between_them = [[(angle + 8, 1.455), (angle + 13, 1.36), (angle + 16, 1.235)] for angle in turns[:-1]]
    whole = cap_of_hair(tufted, colour, opening(ragged_fringe, low=1.24), 440, (-.42, -.34, 1.06), (.42, .43, 1.70), ball)
    return combed(whole, between_them, (.002, .010, .018, .022))


def curtain(colour, second):
    """Hair over the ears down to the collar, shorter on the side of the bat."""
    turns = np.linspace(-118, 118, 10)
    low = lambda k: 1.10 - .035 * (k % 2) + (.085 if turns[k] < 30 else 0)

    def falling(p):
        d = bowl(p, .016, 1.13)
        for k, angle in enumerate(turns):
            d = union(d, capsule(p, scalp(angle, 1.36, .262), scalp(angle, low(k), .272 + .02 * (k % 2)), .056, .010), .03)
        for side in SIDES:
            d = union(d, capsule(p, (side * .245, -.135, 1.50), (side * .262, -.155, 1.20), .040, .010), .025)
        return below_rim(p, d, .074)
    face = lambda p: ellipsoid(p, (0, -.34, 1.24), (.262, .322, .35))
    between_them = [[(angle + 12, 1.46), (angle + 13, 1.32), (angle + 13, low(k) + .03)] for k, angle in enumerate(turns[:-1])]
    return [*combed(cap_of_hair(falling, colour, face, 460, (-.38, -.34, .98), (.38, .38, 1.62), ball, .6), between_them, (.002, .011, .016, .022)),
            made(flat_top_only, colour, 90, (-.37, -.34, 1.02), (.37, .37, 1.70))]


def flat_top_only(p):
    return common(flat_top(p), -half_space(p, SKULL + RIM * .10, RIM), .004)


def braids(colour, second):
    """Two short braids, tied at the neck. They hang behind the shoulders, out of the way of hands and gloves."""
    def braid(p):
        points = [(.140, .220, 1.260), (.172, .270, 1.225), (.190, .305, 1.180), (.199, .325, 1.132)]
        d = ellipsoid(p, points[0], .044)
        for i, point in enumerate(points[1:]):
            d = union(d, ellipsoid(p, point, (.052 - .004 * i, .052 - .004 * i, .031)), .005)
        return union(d, capsule(p, (.203, .337, 1.100), (.207, .350, 1.062), .030, .012), .006)
    left = made(braid, colour, 190, (.06, .12, .98), (.34, .42, 1.32), cell=.010)
    bead = tie(second, (.203, .337, 1.102), (.1, .3, -1), .038, HEAD)
    fall = [[(side * start, 1.455), (side * (start * .7 + 12), 1.36), (side * 35, 1.265)] for side in SIDES for start in (6, 36, 66, 96)]
    return [*combed(cap_of_hair(close, colour, CLOSE), [*fall, [(0, 1.47), (0, 1.32), (0, 1.16)]]), left, left.mirrored(), bead, bead.mirrored()]


def crop(colour, second):
    """Very short hair."""
    whole = cap_of_hair(cropped, colour, opening(temple=.066, cheek=1.385), 270)
    return combed(whole, TEMPLES, (.003, .012, .002), -.22 if sum(rgb(colour)) < .9 else .9)


def bob(colour, second):
    """Round hair with a straight lower edge."""
    def mushroom(p):
        d = union(ellipsoid(p, (0, .035, 1.335), (.332, .296, .25)), SKIN(p) - .011, .02)
        d = cut(d, half_space(p, (0, 0, 1.175), (0, -.12, 1)), .02)
        return worn(p, d, .074)
    fall = [[(turn, 1.455), (turn * 1.02, 1.34), (turn * 1.02, 1.200)] for turn in (-96, -76, -55, -33, -11, 11, 33, 55, 76, 96)]
    face = opening(straight_fringe, temple=0, wide=.254, low=1.25, cheek=1.1)
    whole = cap_of_hair(mushroom, colour, face, 370, (-.38, -.34, 1.10), (.38, .38, 1.70), ball, .6)
    whole.is_plain = True                                    # the straight edge would draw a dotted line on the nape
    return combed(whole, fall, (.003, .016, .020, .026), 1.1)


def puffs(colour, second):
    """Two round puffs of curls with a parting between them."""
    def puff(p):
        d = ellipsoid(p, (.316, -.030, 1.424), .098)
        for k in range(9):
            a = k * 2.4
            way = vec(math.cos(a) * .8, math.sin(a), (k / 4 - 1) * .8)
            d = union(d, ellipsoid(p, vec(.320, -.030, 1.424) + unit(way) * .066, .056), .018)
        return d
    left = made(puff, colour, 215, (.16, -.16, 1.22), (.50, .18, 1.58), light=lambda p: ellipsoid(p, (.318, -.030, 1.424), .14))
    ring = tie(second, (.262, -.016, 1.415), (1, 0, .05), .085, HEAD)
    fall = [[(side * 4, high), (side * 58, end)] for side in SIDES for high, end in ((1.43, 1.40), (1.33, 1.35), (1.235, 1.30))]
    return [*combed(cap_of_hair(cropped_curls, colour, opening(locks(1.34)), 240), [*fall, [(0, 1.47), (0, 1.20)]], (.009, .009), -.28),
            left, left.mirrored(), ring, ring.mirrored()]


def cropped_curls(p):
    return worn(p, bowl(p, .004, 1.19))


def buns(colour, second):
    """Two buns, high at the back."""
    def bun(p):
        d = ellipsoid(p, (.272, .195, 1.410), .090)
        return union(d, ellipsoid(p, (.266, .262, 1.428), .058), .02)
    left = made(bun, colour, 130, (.14, .05, 1.27), (.44, .34, 1.54))
    ribbon = tie(second, (.252, .180, 1.402), (.8, .6, .05), .104, HEAD)
    fall = [[(side * turn, z), (side * (turn * .4 + 32), z * .4 + .84)] for side in SIDES
            for turn, z in ((5, 1.44), (5, 1.34), (8, 1.24), (32, 1.18), (62, 1.18))]
    whole = cap_of_hair(close, colour, opening(straight_fringe, locks(1.290, .060)))
    return [*combed(whole, fall, (.002, .013, .006), .6), left, left.mirrored(), ribbon, ribbon.mirrored()]


def long_tail(colour, second):
    """Hair that is combed flat and tied at the neck. The tail lies over the left shoulder blade, out of the way of the arm."""
    def low_tail(p):
        return chain(p, [(.03, .25, 1.275), (.120, .325, 1.205), (.215, .345, 1.04), (.245, .335, .86), (.235, .345, .70)],
                     [.045, .062, .064, .055, .008], .04)
    fall = [[(turn, 1.455), (turn * .86 + 2, 1.36), (turn * .45 + 5, 1.285)] for turn in (-98, -72, -48, -25, -4, 20, 44, 68, 92)]
    tail = made(low_tail, colour, 170, (-.08, .17, .66), (.36, .46, 1.36), TAILS)
    return [*combed(cap_of_hair(flat_back, colour, opening(locks(1.35), temple=.09), 270), fall, (.002, .010, .008, .002), -.22),
            *hanging(tail, [[(.11 + x, 1.20), (.215 + x, 1.04), (.245 + x, .88), (.24, .76)] for x in (-.022, .026)], share=-.22),
            tie(second, (.060, .290, 1.245), (.5, .8, -.6), .062)]


def flat_back(p):
    return worn(p, bowl(p, -.002, 1.17))


def waves(colour, second):
    """Long, wavy hair in three strands over the left shoulder blade, out of the way of the arm."""
    def lock(p, k):
        points = [(.05 + .05 * k, .20, 1.34), (.145 + .055 * k, .27, 1.20), (.240 + .068 * k, .30, 1.05), (.225 + .075 * k, .315, .93),
                  (.265 + .070 * k, .315, .80), (.235 + .060 * k, .335, .68)]
        return chain(p, points, [.070, .078, .070, .066, .056, .008], .05)

    def wavy(p):
        return union(union(lock(p, -1), lock(p, 1), .008), lock(p, 0) - .010, .008)
    fall = [[(turn, 1.455), (turn * .95 + 4, 1.34), (turn * .72 + 14, low)] for turn, low in
            ((-80, 1.24), (-60, 1.20), (-40, 1.18), (-20, 1.18), (0, 1.20), (56, 1.24), (76, 1.24))]
    long = made(wavy, colour, 360, (-.16, .05, .64), (.46, .46, 1.46), ('head', 'tail1', 'tail2'), .014, .10)
    gaps = [[(.10 + k * .06, 1.30), (.155 + k * .06, 1.18), (.243 + k * .065, 1.05), (.228 + k * .07, .93), (.262 + k * .06, .80),
             (.24 + k * .04, .73)] for k in (-.5, .5)]
    return [*combed(cap_of_hair(close, colour, CLOSE), fall), *hanging(long, gaps, (.002, .014, .016, .016, .004))]


def headscarf(colour, second):
    """A scarf around hair and neck, with folds that end in a knot."""
    def scarf(p):
        d = ellipsoid(p, SKULL + vec(0, .012, -.01), RADII + vec(.026, .028, .012))
        d = union(union(d, ellipsoid(p, (0, .010, 1.20), (.235, .215, .155)), .07), SKIN(p) - .016, .01)
        return cut(union(common(d, half_space(p, SKULL + RIM * .125, RIM), .005), flat_top_only(p), .01), half_space(p, (0, 0, 1.06), (0, 0, 1)), .02)

    def wrap(p):
        d = ellipsoid(p, (0, .005, 1.065), (.182, .158, .075))
        return union(d, capsule(p, (-.12, -.11, 1.055), (.14, -.085, 1.03), .050), .03)

    def knot(p):
        d = ellipsoid(p, (.115, .262, 1.245), (.054, .044, .046))
        d = union(d, chain(p, [(.125, .270, 1.24), (.185, .295, 1.17), (.240, .305, 1.075)], [.016, .036, .050], .02), .006)
        d = union(d, chain(p, [(.105, .270, 1.23), (.090, .300, 1.14), (.085, .305, 1.030)], [.016, .036, .046], .02), .006)
        return cut(d, half_space(p, (.15, 0, 1.055), (.30, 0, 1)), .01)
    folds = [[(start, high), (start * .5 + 12, high * .55 + .565), (27, 1.255)] for start, high in
             ((-112, 1.30), (-100, 1.38), (-84, 1.45), (-52, 1.465), (-14, 1.465), (44, 1.465), (84, 1.44), (104, 1.36))]
    face = lambda p: ellipsoid(p, (0, -.34, 1.365), (.252, .315, .245))
    return [*combed(cap_of_hair(scarf, colour, face, 420, (-.37, -.34, 1.0), (.37, .37, 1.70), rim=.6), folds, (.002, .014, .012, .006), .7),
            made(wrap, colour, 150, (-.25, -.2, .94), (.25, .2, 1.16), ('chest',)),
            made(knot, colour, 130, (.0, .16, .96), (.32, .38, 1.32), cell=.011)]


def thick_locks(colour, second):
    """Five thick locks with golden rings, tied high and falling to the left."""
    def fan(p):
        d = capsule(p, (.015, .28, 1.462), (.075, .355, 1.475), .050, .040)
        for k in range(5):
            lean = k / 4
            points = [(.07, .350, 1.475), (.09 + lean * .10, .400, 1.485 - .05 * lean), (.080 + lean * .18, .430 - .04 * lean, 1.33 - .04 * (k % 2)),
                      (.065 + lean * .22, .430 - .07 * lean, 1.13 - .07 * (k % 2))]
            d = np.minimum(d, chain(p, points, [.036, .044, .042, .024], .03))
        return d
    rings = [tie(second, (.075 + lean * .195, .430 - .05 * lean, 1.23), (0, 0, 1), .048, ('tail2',), 7) for lean in (.02, .52)]
    fall = [[(turn, 1.455), (turn * 1.08, 1.35), (turn, 1.23)] for turn in (-76, -44, -12)] + TEMPLES
    gaps = [[(.10 + lean * .18, 1.44), (.080 + lean * .18, 1.32), (.072 + lean * .195, 1.12)] for lean in (.13, .38, .63, .88)]
    return [*combed(cap_of_hair(flat_back, colour, opening(locks(1.35), temple=.09), 215), fall, (.010, .010), -.22), *rings,
            *hanging(made(fan, colour, 210, (-.12, .2, 1.0), (.46, .52, 1.56), TAILS, .013), gaps, (.002, .009, .009), -.22),
            tie(second, (.048, .322, 1.470), (.6, .75, .13), .064, sides=7)]


def mane(colour, second):
    """Hair that is swept back, away from the bat."""
    def swept(p):
        d = bowl(p, .010, 1.16)
        for y, z, back, rise in ((.02, 1.43, .27, .04), (.05, 1.31, .29, -.02), (.06, 1.20, .25, -.07)):
            d = union(d, capsule(p, (.190, y + .08, z), (.235, y + back, z + rise), .088, .010), .035)
        for x, z, rise in ((.06, 1.40, .05), (.05, 1.27, -.02), (.02, 1.18, -.07)):
            d = union(d, capsule(p, (x, .17, z), (x + .10, .45, z + rise), .115, .010), .035)
        return worn(p, d, .074)
    fall = [[(turn, 1.455), (turn + 4, 1.36), (turn + 9, 1.26)] for turn in (-72, -46, -20, 2, 38, 62)]
    whole = cap_of_hair(swept, colour, opening(locks(1.30)), 470, (-.40, -.34, 1.02), (.44, .58, 1.70), ball)
    return combed(whole, fall, (.002, .012, .012, .002), .6)


STYLES = {f.__name__: f for f in (ponytail, tufts, curtain, braids, crop, bob, puffs, buns, long_tail, waves, headscarf, thick_locks, mane)}


def beard(colour):
    def full_beard(p):
        d = ellipsoid(p, (0, -.050, 1.215), (.256, .232, .155))
        d = union(d, ellipsoid(p, (0, -.165, 1.075), (.125, .095, .115)), .06)
        for side in SIDES:
            d = union(d, capsule(p, (side * .262, -.055, 1.40), (side * .245, -.10, 1.25), .030, .050), .03)
        return d
    whole = without(made(full_beard, colour, 260, (-.31, -.33, .94), (.31, .20, 1.46)), is_hidden)
    whole.is_plain = True
    whole = opened(whole, lambda p: ellipsoid(p, (0, -.33, 1.340), (.200, .22, .145)), SKIN)
    curls = [painted([(x, -.05, 1.185), (x * .8, -.05, 1.12), (x * .7, -.05, 1.06)], [(0, -1, 0)] * 3, (.003, .014, .003), whole, tone(whole, .8))
             for x in (-.125, -.045, .045, .125)]
    return [whole, *curls]


def moustache(colour):
    def whiskers(p):
        d = capsule(p, (0, -.262, 1.288), (.075, -.256, 1.276), .026, .024)
        return union(d, capsule(p, (.075, -.256, 1.276), (.135, -.232, 1.310), .024, .006), .012)
    half = made(whiskers, colour, 60, (-.04, -.31, 1.23), (.17, -.19, 1.34), cell=.009)
    half.is_plain = True
    return [half, half.mirrored()]


BEARDS = {'beard': beard, 'moustache': moustache}
