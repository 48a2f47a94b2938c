"""Fifteen heads of hair. Above the cap's rim all of them lie flat, so that every cap fits."""
from body import SKULL
from fields import capsule, chain, common, cut, ellipsoid, half_space, mirrored, union, unit, vec
from heads import HEAD, RADII
from pieces import soft, turned

RIM = unit(vec(0, .15, 1))                       # caps sit a little back
TAILS = ('tail1', 'tail2')
ALL = (-.50, -.42, .60), (.50, .62, 1.74)


def flat_top(p):
    return ellipsoid(p, SKULL + vec(0, .010, .004), RADII + vec(.008, .014, .008))


def under_cap(p, loose):
    """loose hair ends at the cap's rim; a thin layer goes on above it"""
    below = common(loose, half_space(p, SKULL + vec(0, .010, .018) + RIM * .108, RIM), .006)
    return common(union(below, flat_top(p), .012), -face_opening(p), .035)


def face_opening(p, wide=.268, temple=.10):
    opening = ellipsoid(p, (0, -.34, 1.26), (wide, .322, .34))
    for side in (1, -1):
        opening = union(opening, ellipsoid(p, (side * .32, .005, 1.305), (temple, .085, .095)), .001)
    return opening


def bowl(p, thick=0., nape=1.150):
    """close hair: covers the back of the head down to the nape"""
    d = ellipsoid(p, SKULL + vec(0, .014, -.002), RADII + vec(.017 + thick, .024 + thick, .012))
    d = union(d, ellipsoid(p, (0, .120, 1.225), (.200 + thick, .150 + thick, .120)), .08)
    return cut(d, half_space(p, (0, .1, nape), (0, .35, 1)), .03)


def fringe(p, d):
    """locks before the ears and a parted fringe below the peak of the cap"""
    for side in (1, -1):
        d = union(d, capsule(p, (side * .262, -.070, 1.49), (side * .266, -.100, 1.280), .034, .012), .025)
    d = union(d, capsule(p, (-.215, -.185, 1.530), (.115, -.268, 1.470), .040, .026), .03)
    return union(d, capsule(p, (.20, -.190, 1.53), (.15, -.247, 1.475), .034, .018), .03)


def close(p):
    return fringe(p, under_cap(p, bowl(p)))


def _hair(shape, colour, triangles, key, bones=HEAD, low=ALL[0], high=ALL[1], cell=.014):
    return soft(shape, low, high, cell, triangles, colour, bones, key=('hair', key))


def ponytail(colour, tie):
    def tail(p):
        d = capsule(p, (0, .265, 1.455), (0, .36, 1.490), .036, .072)
        d = union(d, ellipsoid(p, (0, .470, 1.400), (.108, .100, .130)), .05)
        d = union(d, ellipsoid(p, (0, .530, 1.260), (.088, .080, .130)), .06)
        return union(d, capsule(p, (0, .555, 1.190), (.0, .615, 1.070), .055, .006), .05)
    band = [(-.02, .040, tie), (-.012, .056, tie), (.012, .056, tie), (.02, .040, tie)]
    return [_hair(close, colour, 440, 'close', low=(-.34, -.33, 1.03), high=(.34, .34, 1.70)),
            _hair(tail, colour, 250, 'ponytail', TAILS, (-.14, .2, 1.04), (.14, .66, 1.60)),
            turned((0, .285, 1.463), (0, 1, .2), band, ('tail1',), 10)]


STYLES = {'ponytail': ponytail}
