"""The fence as a wall of padded panels, with a rail on top and badges of the place."""
import math

import numpy as np

from field import BACKSTOP, FENCE
from palette import mixed, rgb
from scenery import UP, pinwheel, unit, vec

EDGE = .26                                       # of a panel, where it catches the light
BADGE_HEIGHT = 2.9                               # metres of wall that a badge fits


def wall(place, style):
    panels = 0
    ring = FENCE + BACKSTOP + FENCE[:1]
    for (x0, y0, z0), (x1, y1, z1) in zip(ring, ring[1:]):
        length = math.hypot(x1 - x0, z1 - z0)
        is_behind_plate = z0 + z1 < 0
        count = max(1, round(length / (3.4 if is_behind_plate else 5.2)))        # films look at that one from nearby
        inwards = vec(z1 - z0, 0, -(x1 - x0)) / length
        if inwards @ vec(-x0, 0, 50 - z0) < 0:
            inwards = -inwards
        place.casts((x0, z0), (x1, z1), min(y0, y1) + .3)
        place.section('WallHome' if is_behind_plate else 'Wall')
        for i in range(count):
            a, b = i / count, (i + 1) / count
            at = lambda share, y: vec(x0 + (x1 - x0) * share, y, z0 + (z1 - z0) * share)
            tops = y0 + (y1 - y0) * a, y0 + (y1 - y0) * b
            middle = at((a + b) / 2, 0)
            outfield = middle[2] > 60
            calm = abs(middle[0]) < 13 and middle[2] > 100           # a ball must show against it
            colour = style.calm_wall if calm else style.wall[panels % 2]
            bright = tops[0] - EDGE, tops[1] - EDGE
            place.quad(at(a, 0), at(b, 0), at(b, bright[1]), at(a, bright[0]), colour, [0, 0, 1, 1], inwards)
            place.quad(at(a, bright[0]), at(b, bright[1]), at(b, tops[1]), at(a, tops[0]), mixed(colour, 'cream', .1 if calm else .34), 1, inwards)
            if style.planks and not calm:
                _planks(place, at, a, b, tops, inwards, style.planks)
            _rail(place, at, a, b, tops, inwards * .25, inwards, style.rail)
            if not calm and length > 3 and panels % 2:
                middle = at((a + b) / 2, min(tops) * .52) + inwards * .12
                kind = style.badges[panels // 2 % 2]
                if kind == 'ball' and outfield:
                    _ball(place, middle, inwards, colour)
                else:                            # behind the plate it would lie beside the real one in films
                    badge(place, style.badges[0] if kind == 'ball' else kind, middle, inwards, min(1 if outfield else 1.5, min(tops) / BADGE_HEIGHT))
            elif is_behind_plate and length > 3:
                _crest(place, at((a + b) / 2, min(tops) * .48) + inwards * .06, inwards, min(tops) * .38, colour)
            panels += 1


def badge(place, kind, middle, inwards, size):
    first = len(place.current)
    BADGES[kind](place, middle, inwards)
    place.current[first:] = [(middle + (points - middle) * size, *more) for points, *more in place.current[first:]]


def _rail(place, at, a, b, tops, out, inwards, colour):
    place.quad(at(a, tops[0]) + out, at(b, tops[1]) + out, at(b, tops[1] + .34) + out, at(a, tops[0] + .34) + out, colour, 1, inwards)
    place.quad(at(a, tops[0] + .34) + out, at(b, tops[1] + .34) + out, at(b, tops[1] + .34) - out, at(a, tops[0] + .34) - out, colour, 1, UP)


def _planks(place, at, a, b, tops, inwards, colour):
    for share in (.33, .66):
        lift = inwards * .04
        place.quad(at(a, tops[0] * share) + lift, at(b, tops[1] * share) + lift, at(b, tops[1] * share + .09) + lift,
                   at(a, tops[0] * share + .09) + lift, colour, .8, inwards)


def _disc(place, middle, ahead, radius, colour, lift=0., sides=16):
    place.turned(middle + ahead * lift, [(0, radius, colour), (.05, 0, colour)], sides, axis=ahead)


def _wheel(place, middle, ahead):
    if middle[2] < 0:                            # half hidden behind a batter it is a sign still
        _disc(place, middle - ahead * .06, ahead, 1.42, 'night', sides=40)
    pinwheel(place, middle, 1.25, ahead, ['sun', 'coral', 'mint', 'cream'], turn=.4)


def _ball(place, middle, ahead, wall):
    """with two bent seams, as a quiet print in the wall's own tones: nobody takes it for a ball in play, or aims at it"""
    side = np.cross(UP, ahead)
    at = lambda x, y: middle + side * x + UP * y + ahead * .09
    _disc(place, middle, ahead, 1.2, mixed(wall, 'cream', .3))
    seam = lambda sign, turn, out: at(sign * (1.62 - out * math.cos(turn)), out * math.sin(turn))      # about a point beside the ball
    turns = np.linspace(-.80, .80, 4)
    for sign in (1, -1):
        for a, b in zip(turns, turns[1:]):
            place.quad(seam(sign, a, 1.09), seam(sign, b, 1.09), seam(sign, b, 1.17), seam(sign, a, 1.17), wall, 1, ahead)


def _crest(place, middle, ahead, size, wall):
    """crossed bats over a ball, between two stars: it fills a panel between two badges"""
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
    side = np.cross(UP, ahead)
    at = lambda x, y: middle + side * x + UP * y
    body = [(math.cos(t) * .85, math.sin(t) * .95) for t in np.linspace(0, 2 * math.pi, 15)[:-1]]
    place.add([at(x, y) for x, y in body] + [middle], ahead, [(i, (i + 1) % 14, 14) for i in range(14)], 'sun')
    for y, half, high, colour in ((-.32, .79, .07, 'tangerine'), (.32, .79, .07, 'tangerine'), (-1.0, .36, .14, 'coral'), (1.0, .36, .14, 'coral')):
        p = lambda sx, sy: at(half * sx, y + high * sy) + ahead * .1         # clear of the body, or they flicker through each other from afar
        place.quad(p(-1, -1), p(1, -1), p(1, 1), p(-1, 1), colour, 1, ahead)


BADGES = {'wheel': _wheel, 'life ring': _life_ring, 'anchor': _anchor, 'leaf': _leaf, 'snowflake': _snowflake, 'lantern': _lantern}
