"""Balls with a radius of 1: those that players bring along, and those of special pitches."""
import math

import numpy as np

from fields import unit, vec
from gear import both
from pieces import piece, plate, star, turned

BALL = ('ball',)
LONGEST = .16                                    # maximum edge length of a print, so that it follows the ball


def sphere(colour, centre=(0, 0, 0), radius=1., sides=48, rings=24, panels=None, bands=None):
    """Return a ball. bands: colours from the lower to the upper pole."""
    angles = np.linspace(-math.pi / 2, math.pi / 2, rings + 1)
    tint = lambda i: bands[min(len(bands) - 1, i * len(bands) // rings)] if bands else colour
    profile = [(radius * math.sin(a), max(0, radius * math.cos(a)) if 0 < i < rings else 0, tint(i)) for i, a in enumerate(angles)]
    return turned(centre, (0, 0, 1), profile, BALL, sides, panels=panels)


def seam_point(t):
    """Return a point of the seam, which closes after t has gone from 0 to 4 pi."""
    tilt, turn = math.pi / 2 - (math.pi / 2 - .44) * math.cos(t), t / 2 + .44 * math.sin(2 * t)
    return vec(math.sin(tilt) * math.cos(turn), math.cos(tilt), math.sin(tilt) * math.sin(turn))


def printed(triangles, colour, lift=1.010):
    """Return a flat figure that follows the ball. Its triangles, on a sphere of radius 1, are divided until almost flat."""
    corners, rest = [], list(triangles)
    while rest:
        a, b, c = rest.pop()
        far, a, b, c = max(((np.linalg.norm(p - q), p, q, r) for p, q, r in ((a, b, c), (b, c, a), (c, a, b))), key=lambda side: side[0])
        if far <= LONGEST:
            corners += [a, b, c]
        else:  # the longest side is cut in the same way for both of its triangles, so that there are no cracks
            rest += [(a, unit(a + b), c), (unit(a + b), b, c)]
    points = np.array(corners)
    made = piece(points * lift, points, np.arange(len(points)).reshape(-1, 3), colour, BALL)
    made.is_print = True
    return made


def seam(steps):
    """Yield points at equal distances along the seam, each with the direction of the seam."""
    turns = np.linspace(0, 4 * math.pi, 1500)
    curve = np.array([seam_point(t) for t in turns])
    travelled = np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(curve, axis=0), axis=1))])
    for t in np.interp(np.arange(steps) / steps * travelled[-1], travelled, turns):
        yield seam_point(t), unit(seam_point(t + .05) - seam_point(t - .05))


def circle(pole, steps=60):
    """Yield points of the great circle around this pole, each with the direction of the circle."""
    pole = unit(vec(*pole))
    side = unit(np.cross(pole, vec(1, 0, 0) if abs(pole[0]) < .9 else vec(0, 1, 0)))
    for a in np.arange(steps) * 2 * math.pi / steps:
        point = side * math.cos(a) + np.cross(pole, side) * math.sin(a)
        yield point, np.cross(pole, point)


def band(half, line=None):
    """Yield the triangles of a band along the seam, or along another line. half: half its width."""
    edges = [(unit(p - np.cross(p, ahead) * half), unit(p + np.cross(p, ahead) * half)) for p, ahead in line or seam(60)]
    for (a, b), (d, c) in zip(edges, edges[1:] + edges[:1]):
        yield from ((a, d, c), (a, c, b))


def stitches(colour, is_drawn_on=False, count=40):
    """Return the stitched seam. It crosses the front, or runs around each of the four sides of a ball that is drawn on."""
    triangles = [*band(.016)]
    for p, ahead in seam(count):
        side = np.cross(p, ahead)
        for sign in (1, -1):
            start, end = p, p + side * sign * .150 + ahead * .080
            wide = unit(np.cross(p, end - start)) * .032
            a, b, c, d = (unit(q) for q in (start - wide, start + wide, end + wide, end - wide))
            triangles += [(a, b, c), (a, c, d)]
    if is_drawn_on:
        triangles = [[vec(x, -z, y) for x, y, z in corners] for corners in triangles]
    return [printed(triangles, colour, 1.006)]


def leather(colour, thread):
    return [sphere(colour), *stitches(thread)]


def leather_to_draw_on(colour, thread):
    return [sphere(colour), *stitches(thread, is_drawn_on=True)]


def disc(way, radius, colour, lift=1.010):
    """Return a round patch on the ball."""
    return on_ball([(radius * math.cos(a), radius * math.sin(a)) for a in np.linspace(0, 2 * math.pi, 15)[:-1]], way, colour, lift)


def knob(way, size, colour, out=1., sides=8):
    way = unit(vec(*way))
    return sphere(colour, way * out, size, sides, sides * 5 // 8)


FRONTS = (0, -1, .15), (.87, .5, .15), (-.87, .5, .15)  # directions for pictures, so far apart that only one is visible at a time


def rubber():
    """Return a ball with three grooves, which cross in the middle of its front."""
    grooves = ((.98 * math.sin(turn), .2, .98 * math.cos(turn)) for turn in (0, math.pi / 3, 2 * math.pi / 3))
    return [sphere('coral'), *(printed(band(.045, circle(pole)), 'C2284F') for pole in grooves)]


def feather():
    wing = [(0, -.22), (.50, -.34), (.95, -.10), (.80, .02), (1.15, .28), (.88, .34), (1.1, .68), (.55, .52), (0, .26)]
    return leather_to_draw_on('sky', 'white') + both(plate(wing, (.86, .15, .15), (.35, -1, 0), .07, 'white', 'stone', BALL))


def arrow():
    """Return a ball with two chevrons that point ahead on each of its four sides."""
    made = leather_to_draw_on('mint', 'white')
    half = [(0, .20), (.26, 0), (0, -.20), (-.19, -.20), (.07, 0), (-.19, .20)]
    for k in range(4):
        a = k * math.pi / 2 + .4
        for ahead in (-.20, .22):
            for part in (half[:2] + half[4:], half[1:5]):          # two arms, each of them convex
                made.append(on_ball([(x + ahead, z) for x, z in part], (math.cos(a), math.sin(a), 0), 'white'))
    return made


def bubble():
    return [sphere('violet'), disc((-.5, -.75, .5), .30, 'white'), disc((.45, -.85, -.25), .12, 'white'),
            *(knob(way, size, 'pale violet', 1.08, 20) for way, size in (((.8, -.3, .75), .30), ((-.9, .2, -.5), .22), ((.2, .6, 1), .18)))]


def melon():
    stalk = turned((0, 0, .95), (.2, 0, 1), [(0, .10, 'wood dark'), (.25, .07, 'wood dark'), (.27, 0, 'wood dark')], BALL, 6)
    return [sphere('leaf', panels=('2E8060', 2), sides=44), stalk]


def drum():
    made = [sphere('cream', bands=['cream', 'sun', 'coral', 'coral', 'coral', 'coral', 'sun', 'cream'])]
    for k in range(8):
        a = k * math.pi / 4
        made.append(on_ball([(-.34, -.36), (0, -.33), (.34, -.36), (.17, 0), (0, .40), (-.17, 0)], (math.cos(a), math.sin(a), 0), 'sun'))
    return made


def cloud():
    made = [sphere('white', radius=.80)]
    for k, way in enumerate(((1, 0, -.1), (-1, .1, 0), (.5, -.8, .2), (-.5, -.8, -.1), (.4, .8, .1), (-.5, .7, .3), (0, 0, 1), (.1, -.1, -1),
                             (.6, -.2, .75))):
        made.append(knob(way, .46 + .05 * (k % 3), 'white', .60))
    return made


def rocket():
    hull = [(0, .50), (.12, .32), (.17, .05), (.13, -.25), (-.13, -.25), (-.17, .05), (-.12, .32)]
    fin, flame = [(.16, .02), (.35, -.22), (.34, -.42), (.13, -.25)], [(-.10, -.27), (.10, -.27), (0, -.56)]
    made = leather_to_draw_on('rival', 'sun')
    for way in FRONTS:
        for shape, colour in ((fin, 'coral'), ([(-x, y) for x, y in fin[::-1]], 'coral'), (hull, 'white'), (flame, 'tangerine')):
            made.append(on_ball(shape, way, colour))
        made.append(on_ball([(.085 * math.cos(a), .10 + .085 * math.sin(a)) for a in np.linspace(0, 2 * math.pi, 11)[:-1]], way, 'sky', 1.020))
    return made


def on_ball(outline, way, colour, lift=1.010):
    """Return a flat figure that is laid on the ball."""
    way = unit(vec(*way))
    up = unit(vec(0, 0, 1) - way * way[2]) if abs(way[2]) < .9 else vec(0, 1, 0)
    side = np.cross(up, way)
    middle, *rim = (unit(way + side * x + up * y) for x, y in [np.mean(outline, 0), *outline])
    return printed([(a, b, middle) for a, b in zip(rim, rim[1:] + rim[:1])], colour, lift)


def starry():
    return leather_to_draw_on('coral', 'sun') + [on_ball(star(.50), way, 'sun') for way in FRONTS]


def moon():
    return [sphere('FFE9A8'), disc((-.3, -.9, .35), .30, 'E8C46A'), disc((.45, -.8, -.2), .20, 'E8C46A'), disc((-.2, -.8, -.55), .15, 'E8C46A'),
            disc((.7, .5, .5), .30, 'E8C46A'), disc((-.8, .5, -.1), .24, 'E8C46A'), disc((0, -.5, .9), .14, 'E8C46A')]


def comet():
    made = leather_to_draw_on('4B3A9C', 'sun')
    for x, z, long, colour in ((0, 0, 1.35, 'sun'), (.42, .2, 1.0, 'tangerine'), (-.42, .2, 1.0, 'tangerine'),
                               (.2, -.42, .9, 'coral'), (-.2, -.42, .9, 'coral'), (0, .5, .95, 'coral')):
        made.append(turned((x, .62, z), (0, 1, 0), [(0, .34, colour), (long * .35, .26, colour), (long, 0, colour)], BALL, 7))
    return made


def crowned():
    made = leather_to_draw_on('C2284F', 'sun')
    made.append(turned((0, 0, .62), (0, 0, 1), [(-.06, .78, 'sun'), (-.04, .84, 'sun'), (.20, .86, 'sun'), (.20, .74, 'C27B08')], BALL, 16))
    for k in range(6):
        a = k * math.pi / 3
        out = vec(math.sin(a), -math.cos(a), 0)
        made += plate([(-.30, 0), (.30, 0), (0, .52)], out * .82 + vec(0, 0, .78), out, .08, 'sun', 'C27B08',
                      BALL) + [knob(out * .82 + vec(0, 0, 1.30), .10, ('mint', 'white')[k % 2], np.linalg.norm(out * .82 + vec(0, 0, 1.30)))]
    return made


def tennis():
    return [sphere('C9E84A'), printed(band(.055), 'white')]


def steel():
    return [sphere('8E9CC0', bands=['6C7AA6', '8E9CC0', '8E9CC0', 'C4D0EA', '8E9CC0', '8E9CC0', '8E9CC0', 'C4D0EA'])] + [knob(way, .13,
            'E3EAFA') for way in ((1, 0, 0), (-1, 0, 0), (0, 1, 0), (0, -1, 0), (0, 0, 1), (0, 0, -1), (.7, -.7, 0), (-.7, -.7, 0))]


def ping_pong():
    return [sphere('FFF3DC'), disc((0, -1, .1), .34, 'tangerine'), disc((0, 1, -.1), .34, 'tangerine')]


def ninja():
    made = [sphere('2B2B4F', bands=['2B2B4F', '2B2B4F', '2B2B4F', 'F7C59F', 'F7C59F', '2B2B4F', '2B2B4F', '2B2B4F'])]
    made += [disc((side * .32, -1, .10), .13, 'ink') for side in (1, -1)]
    return made + plate([(0, 0), (.5, .18), (.62, -.06), (.1, -.12)], (.1, 1.0, .35), (.2, 1, 0), .06, 'coral', 'C2284F',
                        BALL) + [knob((0, 1, .35), .14, 'coral')]


def fog():
    """Return a plain ball. The game draws its cloud."""
    return [sphere('FFE9C0', sides=24, rings=13), *stitches('C2284F')]


def phantom():
    made = [sphere('B9A2F2')]
    made += [on_ball([(.13 * math.cos(t), .22 * math.sin(t)) for t in np.linspace(0, 2 * math.pi, 11)[:-1]], (side * .36, -1, .22),
                     'ink') for side in (1, -1)]
    made.append(on_ball([(.13 * math.cos(t), .15 * math.sin(t)) for t in np.linspace(0, 2 * math.pi, 9)[:-1]], (0, -1, -.28), 'ink'))
    return made + [turned((math.cos(a) * .55, math.sin(a) * .55, -.62), (math.cos(a) * .4, math.sin(a) * .4, -1),
                          [(0, .32, 'B9A2F2'), (.5, 0, '8E76D8')], BALL, 6) for a in np.linspace(0, 2 * math.pi, 6)[:-1]]


def firefly():
    wings = both(plate([(0, 0), (.35, .55), (.85, .62), (.80, .22), (.3, -.08)], (.35, .45, .72), (.1, .6, .8), .04, 'pale mint', 'pale mint', BALL,
                       up=(0, .8, -.2)))
    return [sphere('ink', bands=['FFF27A', 'FFF27A', 'FFF27A', 'FFF27A', 'ink', 'coral', 'coral', 'coral']), *wings,
            knob((.3, -.75, .75), .12, 'white'), knob((-.3, -.75, .75), .12, 'white')]


BROUGHT = {'BasicBall': lambda: leather('leather', 'coral'), 'Rubber': rubber, 'Feather': feather, 'Arrow': arrow, 'Bubble': bubble, 'Melon': melon,
           'Drum': drum,
           'Cloud': cloud, 'Rocket': rocket, 'Star': starry, 'Moon': moon, 'Comet': comet, 'Crown': crowned}
PITCHED = {'Normal': lambda: leather('leather', 'coral'), 'Tennis': tennis, 'Drop': steel, 'Tabletennis': ping_pong, 'Ninja': ninja, 'Fog': fog,
           'Phantom': phantom, 'Firefly': firefly}
