"""The fence: a wall of padded panels, with a rail on top and badges of the park. Beside the field, the badges are flat."""
import math

import numpy as np

import prints
from field import BACKSTOP, FENCE
from palette import deeper, mixed, rgb
from scenery import UP, pinwheel, unit, vec

EDGE = .26                                       # height of a panel's bright upper edge
BADGE_HEIGHT = 2.9                               # height of a wall for badges of full size, in metres
GROUND, KICKBOARD = -.1, .45                     # lower and upper end of the dark band at the wall's foot
RAIL = .25                                       # half the width of the rail
PANEL, LONG_PANEL, CLOSE_PANEL = 5.2, 9.5, 3.4     # in metres; those behind the plate are short, because reward videos show them
SLANT = 2.4  # how much wider signs beside the field are, because they are always seen at an angle


def wall(place, style):
    panels = 0
    ring = FENCE + BACKSTOP
    corners, sunny = _rail_corners(ring), _sunny_corners(ring, place.way) if style.hour.casts else [1] * len(ring)
    for i, (x0, y0, z0) in enumerate(ring):
        x1, y1, z1 = ring[(i + 1) % len(ring)]
        length = math.hypot(x1 - x0, z1 - z0)
        is_behind_plate = z0 + z1 < 0
        is_beside = 0 < z0 + z1 < abs(x0 + x1) * 1.25
        count = max(1, round(length / (CLOSE_PANEL if is_behind_plate else LONG_PANEL if is_beside else PANEL)))
        inwards = _inwards((x0, z0), (x1, z1))
        if place.way @ inwards > 0:              # its shadow is on the field, and not behind the wall
            place.casts((x0, z0), (x1, z1), min(y0, y1) + .3)
        light = _lit(inwards)                    # the wall's own shade is painted, like that on the grass in front
        place.section('WallHome' if is_behind_plate else 'Wall')
        for k in range(count):
            a, b = k / count, (k + 1) / count
            at = lambda share, y: vec(x0 + (x1 - x0) * share, y, z0 + (z1 - z0) * share)
            out = lambda share: corners[i] + (corners[(i + 1) % len(ring)] - corners[i]) * share
            tops = y0 + (y1 - y0) * a, y0 + (y1 - y0) * b
            middle = at((a + b) / 2, 0)
            # Always seen at an angle, from which a badge in front of the wall would look detached.
            is_quiet = 0 < middle[2] < abs(middle[0]) * 1.25
            calm = abs(middle[0]) < 13 and middle[2] > 100           # a white ball has to stand out here
            colour = style.calm_wall if calm else style.wall[panels % 2]
            bright = tops[0] - EDGE, tops[1] - EDGE
            shades = [sunny[i] + (sunny[(i + 1) % len(ring)] - sunny[i]) * share for share in (a, b)]
            colour = deeper(colour, .45 * (1 - sum(shades) / 2))
            kind = style.badges[panels // 2 % 2] if not calm and length > 3 and panels % 2 else ''
            if kind and is_behind_plate:
                kind = style.badges[0]
            has_print = kind and (is_quiet or kind not in BADGES)
            _panel(place, at, a, b, bright, light, shades, colour, kind if has_print and min(tops) > 2 else '', is_beside)
            place.quad(at(a, bright[0]), at(b, bright[1]), at(b, tops[1]), at(a, tops[0]), mixed(colour, 'cream', .1 if calm else .34),
                       [*shades, *shades[::-1]], light)
            _kickboard(place, at, a, b, inwards, light, shades, colour)
            if style.planks and not (calm or kind or is_behind_plate):
                _planks(place, at, a, b, tops, inwards, light, shades, style.planks)
            _rail(place, at(a, tops[0]), at(b, tops[1]), out(a), out(b), inwards, style.rail)
            if kind and not has_print:
                badge(place, kind, at((a + b) / 2, min(tops) * .52) + inwards * .12, inwards, min(1.5 if is_behind_plate else 1, min(tops) / BADGE_HEIGHT))
            elif is_behind_plate and length > 3:
                _crest(place, at((a + b) / 2, min(tops) * .48) + inwards * .06, inwards, min(tops) * .38, colour)
            panels += length > 1                                     # short pieces at corners continue the next panel


def _inwards(a, b):
    """Return the direction into the park from the wall between two (x, z)."""
    way = unit(vec(b[1] - a[1], 0, a[0] - b[0]))
    return way if way @ vec(-a[0], 0, 50 - a[1]) > 0 else -way


def _lit(inwards):
    """Return a normal that the sun reaches wherever the wall stands."""
    return unit(UP + inwards * .3)


def _ways_at_nodes(ring):
    """Return the directions into the park at each node: from the segment before it and from the next one."""
    ways = [_inwards(a[::2], b[::2]) for a, b in zip(ring, ring[1:] + ring[:1])]
    return zip(ways[-1:] + ways, ways)


def _rail_corners(ring):
    """Return the offsets from each node to the inner edge of the rail, so that its segments meet."""
    return [(before + after) / (1 + before @ after) * RAIL for before, after in _ways_at_nodes(ring)]


def _sunny_corners(ring, shadows):
    """Return how bright the wall is at each node. It fades between nodes, so that no whole side of a park is dark."""
    return [min(1, max(0, .6 - unit(before + after) @ unit(shadows))) for before, after in _ways_at_nodes(ring)]


def _panel(place, at, a, b, tops, light, shades, colour, sign, is_beside):
    if not sign:
        place.quad(at(a, 0), at(b, 0), at(b, tops[1]), at(a, tops[0]), colour, [0, 0, *shades[::-1]], light)
        return
    spots, triangles, inks = prints.cut(sign, np.linalg.norm(at(b, 0) - at(a, 0)) / (SLANT if is_beside else 1), min(tops))
    points = [at(a + (b - a) * u, v * (tops[0] + (tops[1] - tops[0]) * u)) for u, v in spots]
    place.add(points, light, triangles, [ink or colour for ink in inks], [v * (shades[0] + (shades[1] - shades[0]) * u) for u, v in spots])


def badge(place, kind, middle, inwards, size):
    first = len(place.current)
    BADGES[kind](place, middle, inwards)
    light = _lit(inwards)
    place.current[first:] = [(middle + (points - middle) * size, np.tile(light, (len(points), 1)), *more) for points, _, *more in place.current[first:]]


def _rail(place, a, b, out_a, out_b, inwards, colour):
    """Add a segment of the rail. a, b: points on top of the wall's front. out_a, out_b: from there to the rail's inner edge."""
    high = UP * .34
    place.quad(a, b, b + out_b + high, a + out_a + high, colour, 1, inwards)
    place.quad(a + out_a + high, b + out_b + high, b - out_b + high, a - out_a + high, colour, 1, UP)


def _kickboard(place, at, a, b, inwards, light, shades, colour):
    foot, top = (UP * height + inwards * .03 for height in (GROUND, KICKBOARD))
    place.quad(at(a, 0) + foot, at(b, 0) + foot, at(b, 0) + top, at(a, 0) + top, deeper(colour, .6), [*shades, *shades[::-1]], light)


def _planks(place, at, a, b, tops, inwards, light, shades, colour):
    for share in (.33, .66):
        lift = inwards * .04
        place.quad(at(a, tops[0] * share) + lift, at(b, tops[1] * share) + lift, at(b, tops[1] * share + .09) + lift,
                   at(a, tops[0] * share + .09) + lift, colour, [.8 * shade for shade in (*shades, *shades[::-1])], light)


def _disc(place, middle, ahead, radius, colour, lift=0., sides=16):
    place.turned(middle + ahead * lift, [(0, radius, colour), (.05, 0, colour)], sides, axis=ahead)


def _wheel(place, middle, ahead):
    if middle[2] < 0:                            # makes the emblem recognisable when a batter hides half of it
        _disc(place, middle - ahead * .06, ahead, 1.42, 'night', sides=40)
    pinwheel(place, middle, 1.25, ahead, ['sun', 'coral', 'mint', 'cream'], turn=.4)


def _crest(place, middle, ahead, size, wall):
    """Add crossed bats over a ball, between two stars. They fill a panel between two badges."""
    side = np.cross(UP, ahead)
    at = lambda x, y, lift=0.: middle + (side * x + UP * y) * size + ahead * lift
    is_light = np.dot(rgb(wall), (.3, .6, .1)) > .6
    bat, star = ('C97F3B', 'coral') if is_light else ('F0B35E', 'sun')
    for sign in (1, -1):
        along, across = vec(sign * .8, .6, 0), vec(-.6 * sign, .8, 0)
        p = lambda u, v, lift: at(*(along * u + across * v)[:2], lift)
        for u0, v0, u1, v1, colour in ((-1.35, .07, -.2, .09, bat), (-.2, .09, .45, .21, bat), (.45, .21, 1.3, .23, bat), (-.75, .08, -.55, .09, 'white')):
            lift = .02 + .02 * sign + (.01 if colour == 'white' else 0)
            place.quad(p(u0, -v0, lift), p(u1, -v1, lift), p(u1, v1, lift), p(u0, v0, lift), colour, 1, ahead)
        spikes = [at(sign * 1.75 + math.sin(k * math.pi / 5) * (.17 if k % 2 else .38), math.cos(k * math.pi / 5) * (.17 if k % 2 else .38)) for k in range(10)]
        place.add(spikes + [at(sign * 1.75, 0)], ahead, [(k, (k + 1) % 10, 10) for k in range(10)], star)
    _disc(place, at(0, -.02), ahead, size * .52, 'ink', lift=.05, sides=20)
    _disc(place, at(0, -.02), ahead, size * .46, 'white', lift=.07, sides=20)
    seam = lambda sign, turn, out: at(sign * (.62 - out * math.cos(turn)), -.02 + out * math.sin(turn), .13)
    for sign in (1, -1):
        for a, b in zip(np.linspace(-.8, .8, 5), np.linspace(-.8, .8, 5)[1:]):
            place.quad(seam(sign, a, .40), seam(sign, b, .40), seam(sign, b, .46), seam(sign, a, .46), 'coral', 1, ahead)


def _life_ring(place, middle, ahead):
    side = np.cross(UP, ahead)
    for k in range(16):
        corner = lambda radius, i: middle + (side * math.cos(i * math.pi / 8) + UP * math.sin(i * math.pi / 8)) * radius
        place.quad(corner(.62, k), corner(1.2, k), corner(1.2, k + 1), corner(.62, k + 1), 'coral' if k // 2 % 2 else 'white', 1, ahead)


def _anchor(place, middle, ahead):
    side = np.cross(UP, ahead)
    at = lambda x, y: middle + side * x + UP * y
    place.quad(at(-.12, -1), at(.12, -1), at(.12, .75), at(-.12, .75), 'white', 1, ahead)
    place.quad(at(-.5, .42), at(.5, .42), at(.5, .62), at(-.5, .62), 'white', 1, ahead)
    _disc(place, at(0, .95), ahead, .28, 'white')
    arc = [(math.sin(t) * .95, -.15 - math.cos(t) * .85) for t in np.linspace(-1.35, 1.35, 9)]
    for (x0, y0), (x1, y1) in zip(arc, arc[1:]):
        place.quad(at(x0, y0), at(x1, y1), at(x1 * .76, y1 + .18), at(x0 * .76, y0 + .18), 'white', 1, ahead)


def _leaf(place, middle, ahead):
    side = np.cross(UP, ahead)
    outline = [(0, -1.2), (.10, -.55), (.62, -.70), (.50, -.36), (1.1, .05), (.80, .16), (.92, .58), (.46, .46), (.34, .62), (.26, .52), (0, 1.2)]
    rim = [middle + side * x + UP * y for x, y in outline + [(-x, y) for x, y in outline[-2:0:-1]]]
    place.add(rim + [middle], ahead, [(i, (i + 1) % len(rim), len(rim)) for i in range(len(rim))], 'sun')


def _snowflake(place, middle, ahead):
    side = np.cross(UP, ahead)
    for k in range(6):
        along = side * math.cos(k * math.pi / 3) + UP * math.sin(k * math.pi / 3)
        across = np.cross(ahead, along) * .09
        place.quad(middle - across, middle + along * 1.2 - across, middle + along * 1.2 + across, middle + across, 'white', 1, ahead)
        for sign in (1, -1):
            branch = unit(along + np.cross(ahead, along) * sign) * .42
            start = middle + along * .66
            thin = np.cross(ahead, unit(branch)) * .07
            place.quad(start - thin, start + branch - thin, start + branch + thin, start + thin, 'white', 1, ahead)


def _lantern(place, middle, ahead):
    """Add a lantern, in slices that lie side by side."""
    side = np.cross(UP, ahead)
    wide = lambda y: .85 * math.sqrt(max(0, 1 - (y / 1.05) ** 2))
    heights = (-.95, -.78, -.42, -.26, 0, .26, .42, .78, .95)
    colours = ('coral', 'sun', 'tangerine', 'sun', 'sun', 'tangerine', 'sun', 'coral')
    for low, high, colour in zip(heights, heights[1:], colours):
        p = lambda sign, y: middle + side * sign * wide(y) + UP * y
        place.quad(p(-1, low), p(1, low), p(1, high), p(-1, high), colour, 1, ahead)


BADGES = {'wheel': _wheel, 'life ring': _life_ring, 'anchor': _anchor, 'leaf': _leaf, 'snowflake': _snowflake, 'lantern': _lantern}
