"""Heads of hair. Above the cap's rim all of them lie flat, so that every cap fits.
Each style: colour and a second colour for ties and beads, to pieces."""
import math

import numpy as np

from body import SKULL
from fields import capsule, chain, common, cut, ellipsoid, half_space, union, unit, vec
from heads import HEAD, RADII
from pieces import soft, turned

RIM = unit(vec(0, .15, 1))                       # caps sit a little back
TAILS = ('tail1', 'tail2')
SIDES = (1, -1)


def flat_top(p):
    return ellipsoid(p, SKULL + vec(0, .010, .004), RADII + vec(.008, .014, .008))


def face_opening(p, wide=.268, temple=.10, low=1.26):
    opening = ellipsoid(p, (0, -.34, low), (wide, .322, .34))
    for side in SIDES:
        opening = union(opening, ellipsoid(p, (side * .32, .005, 1.305), (temple, .085, .095)), .001)
    return opening


def worn(p, loose, *fronts, **opening):
    """hair with an opening for the face, and strands before it. Loose hair ends at the cap's rim; a thin layer goes on above"""
    face = face_opening(p, **opening)
    d = cut(loose, face, .035)
    for front in fronts:
        d = front(p, d)
    return union(below_rim(p, d), cut(flat_top(p), face, .035), .012)


def below_rim(p, d, height=.104):
    return common(d, half_space(p, SKULL + vec(0, .010, .018) + RIM * height, RIM), .006)


def bowl(p, thick=0., nape=1.150):
    """close hair: covers the back of the head down to the nape"""
    d = ellipsoid(p, SKULL + vec(0, .014, -.002), RADII + vec(.017 + thick, .024 + thick, .012))
    d = union(d, ellipsoid(p, (0, .120, 1.225), (.200 + thick, .150 + thick, .120)), .08)
    return cut(d, half_space(p, (0, .1, nape), (0, .35, 1)), .03)


def locks(p, d, long=1.280):
    """strands before the ears"""
    for side in SIDES:
        d = union(d, capsule(p, (side * .262, -.070, 1.49), (side * .266, -.100, long), .034, .012), .025)
    return d


def parted(p, d):
    """a fringe swept to one side, below the peak of the cap"""
    d = union(d, capsule(p, (-.215, -.185, 1.530), (.115, -.268, 1.470), .040, .026), .03)
    return union(d, capsule(p, (.20, -.190, 1.53), (.15, -.247, 1.475), .034, .018), .03)


def straight_fringe(p, d):
    for x in (-.19, -.115, -.04, .04, .115, .19):
        y = -.262 + 1.2 * x * x
        d = union(d, capsule(p, (x, y + .02, 1.53), (x * 1.02, y - .012, 1.462), .036, .028), .016)
    return d


def ragged_fringe(p, d):
    for x in (-.17, -.06, .06, .17):
        d = union(d, capsule(p, (x, -.21, 1.53), (x * 1.1 + .03, -.285, 1.45 + .02 * (x > 0)), .048, .008), .02)
    return d


def close(p):
    return worn(p, bowl(p), locks, parted)


def cropped(p):
    return worn(p, bowl(p, -.006, 1.235), temple=.085)


def made(shape, colour, triangles, low, high, bones=HEAD, cell=.014, spread=.03):
    return soft(shape, low, high, cell, triangles, colour, bones, spread, key=('hair', shape.__name__))


def cap_of_hair(shape, colour, triangles=400, low=(-.37, -.34, 1.02), high=(.37, .37, 1.70)):
    return made(shape, colour, triangles, low, high)


def tie(colour, at=(0, .285, 1.463), axis=(0, 1, .2), size=.056, bones=('tail1',)):
    return turned(at, axis, [(-.02, size * .7, colour), (-.012, size, colour), (.012, size, colour), (.02, size * .7, colour)], bones, 9)


def ponytail(colour, second):
    def high_tail(p):
        d = capsule(p, (0, .265, 1.455), (0, .36, 1.490), .036, .072)
        d = union(d, ellipsoid(p, (0, .470, 1.400), (.108, .100, .130)), .05)
        d = union(d, ellipsoid(p, (0, .530, 1.260), (.088, .080, .130)), .06)
        return union(d, capsule(p, (0, .555, 1.190), (.0, .615, 1.070), .055, .006), .05)
    return [cap_of_hair(close, colour), made(high_tail, colour, 220, (-.14, .2, 1.04), (.14, .66, 1.60), TAILS), tie(second)]


def tufts(colour, second):
    """short and never combed"""
    def tufted(p):
        d = bowl(p, .004, 1.20)
        for k, angle in enumerate(np.linspace(-100, 100, 9)):
            out = vec(math.sin(math.radians(angle)), math.cos(math.radians(angle)), 0)
            z = 1.40 - .05 * (k % 2)
            d = union(d, capsule(p, out * .25 + vec(0, .01, z), out * .385 + vec(0, .01, z - .04 + .05 * (k % 2)), .062, .006), .022)
        return worn(p, d, ragged_fringe, low=1.24)
    return [cap_of_hair(tufted, colour, 560, (-.42, -.34, 1.06), (.42, .43, 1.70))]


def curtain(colour, second):
    """hangs over the ears down to the collar"""
    def hanging(p):
        d = bowl(p, .022, 1.06)
        for k, angle in enumerate(np.linspace(-118, 118, 10)):
            out = vec(math.sin(math.radians(angle)), math.cos(math.radians(angle)), 0)
            d = union(d, capsule(p, out * .262 + vec(0, .02, 1.36), out * (.270 + .02 * (k % 2)) + vec(0, .02, 1.085 - .035 * (k % 2)), .058, .010),
                      .035)
        for side in SIDES:
            d = union(d, capsule(p, (side * .245, -.135, 1.50), (side * .262, -.155, 1.20), .040, .010), .025)
        return below_rim(p, parted(p, cut(d, ellipsoid(p, (0, -.34, 1.24), (.262, .322, .35)), .03)))
    return [cap_of_hair(hanging, colour, 560, (-.38, -.34, .98), (.38, .38, 1.62)), cap_of_hair(flat_top_only, colour, 90)]


def flat_top_only(p):
    return common(flat_top(p), -half_space(p, SKULL + RIM * .10, RIM), .004)


def braids(colour, second):
    """two, and they will not hang down"""
    def braid(p):
        points = [(.275, .045, 1.285), (.365, .045, 1.275), (.435, .04, 1.215), (.475, .035, 1.130), (.490, .03, 1.040)]
        d = ellipsoid(p, points[0], .052)
        for i, point in enumerate(points[1:]):
            d = union(d, ellipsoid(p, point, .063 - .006 * i), .012)
        return union(d, capsule(p, (.492, .03, 1.00), (.52, .025, .90), .040, .012), .006)
    left = made(braid, colour, 190, (.2, -.06, .87), (.58, .14, 1.37), cell=.012)
    bead = tie(second, (.490, .03, 1.005), (.1, 0, -1), .044, HEAD)
    return [cap_of_hair(close, colour), left, left.mirrored(), bead, bead.mirrored()]


def crop(colour, second):
    return [cap_of_hair(cropped, colour, 300)]


def bob(colour, second):
    """round and cut along a ruler"""
    def mushroom(p):
        d = ellipsoid(p, (0, .035, 1.335), (.345, .318, .25))
        d = cut(d, half_space(p, (0, 0, 1.175), (0, -.12, 1)), .03)
        return worn(p, d, straight_fringe, temple=.03, wide=.236, low=1.25)
    return [cap_of_hair(mushroom, colour, 430, (-.38, -.34, 1.10), (.38, .38, 1.70))]


def puffs(colour, second):
    """two clouds of curls"""
    def puff(p):
        d = ellipsoid(p, (.345, .10, 1.375), .118)
        for k in range(9):
            a = k * 2.4
            way = vec(math.cos(a) * .8, math.sin(a), (k / 4 - 1) * .8)
            d = union(d, ellipsoid(p, vec(.355, .10, 1.375) + unit(way) * .085, .068), .012)
        return d
    left = made(puff, colour, 250, (.16, -.08, 1.2), (.54, .30, 1.55))
    ring = tie(second, (.262, .075, 1.385), (1, .2, 0), .085, HEAD)
    return [cap_of_hair(cropped_curls, colour, 300), left, left.mirrored(), ring, ring.mirrored()]


def cropped_curls(p):
    return worn(p, bowl(p, .004, 1.19), lambda p, d: locks(p, d, 1.36))


def buns(colour, second):
    def bun(p):
        return union(ellipsoid(p, (.262, .165, 1.36), .104), ellipsoid(p, (.325, .20, 1.385), .070), .02)
    left = made(bun, colour, 130, (.12, .02, 1.22), (.44, .32, 1.50))
    ribbon = tie(second, (.235, .145, 1.355), (1, .62, .05), .098, HEAD)
    return [cap_of_hair(fringed, colour, 430), left, left.mirrored(), ribbon, ribbon.mirrored()]


def fringed(p):
    return worn(p, bowl(p), lambda p, d: locks(p, d, 1.20), straight_fringe)


def long_tail(colour, second):
    """combed flat, tied at the neck, down to the belt"""
    def low_tail(p):
        return chain(p, [(0, .26, 1.275), (0, .335, 1.20), (0, .375, 1.02), (0, .385, .84), (0, .40, .68)], [.045, .070, .066, .055, .008], .04)
    return [cap_of_hair(combed, colour, 320), made(low_tail, colour, 170, (-.10, .18, .64), (.10, .48, 1.36), TAILS),
            tie(second, (0, .295, 1.245), (0, .6, -.6), .064)]


def combed(p):
    return worn(p, bowl(p, -.002, 1.17), temple=.09)


def waves(colour, second):
    """long, loose and wavy"""
    def wavy(p):
        d = ellipsoid(p, (0, .165, 1.25), (.245, .165, .19))
        for i, (z, wide) in enumerate(((1.10, .185), (.95, .165), (.80, .150), (.67, .120))):
            for x in (-.62, 0, .62):
                d = union(d, ellipsoid(p, (x * wide + .018 * (-1) ** i, .285 + .026 * i - abs(x) * .05, z), (wide * .56, .080, .112)), .035)
        for x in (-.10, .01, .11):
            d = union(d, capsule(p, (x, .365, .66), (x * 1.2, .390, .555), .055, .006), .03)
        return cut(d, ellipsoid(p, (0, -.08, 1.22), (.245, .23, .30)), .02)
    return [cap_of_hair(close, colour), made(wavy, colour, 400, (-.36, .0, .53), (.36, .44, 1.46), ('head', 'tail1', 'tail2'), .016, .10)]


def headscarf(colour, second):
    """a scarf round hair and neck, its end over the shoulder"""
    def scarf(p):
        d = ellipsoid(p, SKULL + vec(0, .012, -.01), RADII + vec(.026, .028, .012))
        d = union(d, ellipsoid(p, (0, .010, 1.20), (.235, .215, .155)), .07)
        return cut(union(cut(common(d, half_space(p, SKULL + RIM * .125, RIM), .005), ellipsoid(p, (0, -.34, 1.325), (.252, .315, .285)), .022),
                         flat_top_only(p), .01),
                   half_space(p, (0, 0, 1.06), (0, 0, 1)), .02)

    def wrap(p):
        d = ellipsoid(p, (0, .005, 1.065), (.182, .158, .075))
        d = union(d, capsule(p, (-.12, -.11, 1.055), (.14, -.085, 1.03), .050), .03)
        return union(d, chain(p, [(.12, .10, 1.05), (.17, .19, .93), (.16, .215, .78), (.15, .22, .66)], [.055, .062, .070, .060], .03), .03)
    fold = turned((0, .004, 1.125), (0, .1, 1), [(-.014, .176, second), (-.010, .192, second), (.010, .190, second), (.014, .172, second)],
                  ('neck', 'head'), 18, 1., .94)
    return [cap_of_hair(scarf, colour, 420, (-.37, -.34, 1.0), (.37, .37, 1.70)), made(wrap, colour, 260, (-.25, -.2, .58), (.28, .31, 1.16),
            ('chest',)), fold]


def thick_locks(colour, second):
    """a fan of seven, tied high, with golden rings"""
    def fan(p):
        d = ellipsoid(p, (0, .30, 1.46), (.075, .07, .06))
        for k in range(7):
            lean = (k - 3) / 3
            points = [(lean * .03, .31, 1.47), (lean * .12, .40 + .02 * (k % 2), 1.47 - .05 * abs(lean)), (lean * .20, .475, 1.33 - .04 * (k % 2)),
                      (lean * .225, .49 - .02 * (k % 2), 1.13 - .05 * (k % 2))]
            d = np.minimum(d, chain(p, points, [.036, .044, .043, .024], .03))
        return d
    rings = [tie(second, (lean * .212, .482, 1.23), (0, 0, 1), .052, ('tail2',)) for lean in (-1, .33)]
    return [cap_of_hair(combed, colour, 280), made(fan, colour, 190, (-.30, .2, 1.0), (.30, .56, 1.56), TAILS, .013),
            tie(second, (0, .29, 1.462), (0, 1, .2), .074), *rings]


def mane(colour, second):
    """swept back by the wind that he makes himself"""
    def swept(p):
        d = bowl(p, .014, 1.14)
        for side in SIDES:
            for y, z, back, rise in ((.02, 1.44, .30, .03), (.05, 1.31, .31, -.03), (.06, 1.19, .27, -.07)):
                d = union(d, capsule(p, (side * .225, y, z), (side * .285, y + back, z + rise), .105, .010), .045)
        for z, rise in ((1.38, .01), (1.23, -.06)):
            d = union(d, capsule(p, (0, .17, z), (0, .50, z + rise), .125, .010), .045)
        return worn(p, d, lambda p, d: locks(p, d, 1.25), parted)
    return [cap_of_hair(swept, colour, 620, (-.40, -.34, 1.02), (.40, .58, 1.70))]


STYLES = {f.__name__: f for f in (ponytail, tufts, curtain, braids, crop, bob, puffs, buns, long_tail, waves, headscarf, thick_locks, mane)}


def beard(colour):
    def full_beard(p):
        d = ellipsoid(p, (0, -.050, 1.215), (.256, .232, .155))
        d = union(d, ellipsoid(p, (0, -.165, 1.075), (.125, .095, .115)), .06)
        for side in SIDES:
            d = union(d, capsule(p, (side * .262, -.055, 1.40), (side * .245, -.10, 1.25), .030, .050), .03)
        return cut(d, ellipsoid(p, (0, -.33, 1.340), (.200, .22, .145)), .025)
    return [made(full_beard, colour, 260, (-.31, -.33, .94), (.31, .20, 1.46))]


def moustache(colour):
    def whiskers(p):
        d = capsule(p, (0, -.262, 1.288), (.075, -.256, 1.276), .026, .024)
        return union(d, capsule(p, (.075, -.256, 1.276), (.135, -.232, 1.310), .024, .006), .012)
    half = made(whiskers, colour, 60, (-.04, -.31, 1.23), (.17, -.19, 1.34), cell=.009)
    return [half, half.mirrored()]


BEARDS = {'beard': beard, 'moustache': moustache}
