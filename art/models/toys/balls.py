"""Balls, about the middle, of radius 1 before they are written: those that players bring along, and those of odd pitches."""
import math

import numpy as np

from fields import unit, vec
from gear import both
from pieces import piece, plate, star, turned

BALL = ('ball',)


def sphere(colour, centre=(0, 0, 0), radius=1., sides=24, rings=14, panels=None, bands=None):
    """bands: colours from the lower to the upper pole"""
    angles = np.linspace(-math.pi / 2, math.pi / 2, rings + 1)
    tint = lambda i: bands[min(len(bands) - 1, i * len(bands) // rings)] if bands else colour
    profile = [(radius * math.sin(a), max(0, radius * math.cos(a)) if 0 < i < rings else 0, tint(i)) for i, a in enumerate(angles)]
    return turned(centre, (0, 0, 1), profile, BALL, sides, panels=panels)


def seam_point(t):
    """the curve along which a ball's two leathers meet, once round for t from 0 to 4 pi"""
    tilt, turn = math.pi / 2 - (math.pi / 2 - .44) * math.cos(t), t / 2 + .44 * math.sin(2 * t)
    return vec(math.sin(tilt) * math.cos(turn), math.cos(tilt), math.sin(tilt) * math.sin(turn))


def stitches(colour, count=44):
    made = []
    for i in range(count):
        t = 4 * math.pi * (i + .5) / count
        p, ahead = seam_point(t), unit(seam_point(t + .05) - seam_point(t - .05))
        side = np.cross(p, ahead)
        for sign in (1, -1):
            start, end = p - ahead * .035, p + side * sign * .135 + ahead * .055
            wide = unit(np.cross(p, end - start)) * .030
            corners = [unit(q) * 1.012 for q in (start - wide, start + wide, end + wide, end - wide)]
            made.append(piece(corners, corners, [(0, 1, 2), (0, 2, 3)], colour, BALL))
    return made


def leather(colour, thread, **more):
    return [sphere(colour, **more), *stitches(thread)]


def disc(way, radius, colour, lift=1.01):
    """a round patch on the ball"""
    way = unit(vec(*way))
    low = math.sqrt(1 - radius * radius) * lift
    return turned((0, 0, 0), way, [(low, radius, colour), ((1 + low) / 2 + .004, radius * .6, colour), (lift, 0, colour)], BALL, 10)


def knob(way, size, colour, out=1.):
    way = unit(vec(*way))
    return sphere(colour, way * out, size, 8, 5)


FRONTS = ((0, -1, .15), (.85, .45, .25), (-.85, .45, .25), (0, .2, -1), (0, .25, 1))


def rubber():
    return [sphere('coral', bands=['coral', 'C2284F', 'coral', 'coral', 'C2284F', 'coral', 'coral', 'C2284F', 'coral'], rings=9)]


def feather():
    wing = [(0, -.22), (.50, -.34), (.95, -.10), (.80, .02), (1.15, .28), (.88, .34), (1.1, .68), (.55, .52), (0, .26)]
    return leather('sky', 'white') + both(plate(wing, (.86, .15, .15), (.35, -1, 0), .07, 'white', 'stone', BALL))


def arrow():
    """chevrons that point ahead"""
    made = [sphere('tangerine')]
    for turn in range(4):
        a = turn * math.pi / 2
        along, side = vec(0, -1, 0), vec(math.cos(a), 0, math.sin(a))
        for step in (-.45, .05, .55):
            for sign in (1, -1):
                across = np.cross(along, side) * sign
                q = [unit(side + along * (step + dx) * .9 + across * dy) * 1.012 for dx, dy in ((.30, 0), (.05, .34), (-.17, .34), (.08, 0))]
                made.append(piece(q, q, [(0, 1, 2), (0, 2, 3)], 'white', BALL))
    return made


def bubble():
    return [sphere('7FE3E0'), disc((-.5, -.75, .5), .30, 'white'), disc((.45, -.85, -.25), .12, 'white'),
            knob((.8, -.3, .75), .30, 'pale mint', 1.05), knob((-.9, .2, -.5), .22, 'pale mint', 1.08), knob((.2, .6, 1), .18, 'pale mint', 1.10)]


def melon():
    stalk = turned((0, 0, .95), (.2, 0, 1), [(0, .10, 'wood dark'), (.25, .07, 'wood dark'), (.27, 0, 'wood dark')], BALL, 6)
    return [sphere('leaf', panels=('2E8060', 1), sides=22), stalk]


def drum():
    made = [sphere('cream', bands=['cream', 'sun', 'coral', 'coral', 'coral', 'coral', 'sun', 'cream'])]
    for k in range(8):
        a = k * math.pi / 4
        made.append(on_ball([(-.34, -.36), (0, -.33), (.34, -.36), (.17, 0), (0, .40), (-.17, 0)], (math.cos(a), math.sin(a), 0), 'sun', 1.025))
    return made


def cloud():
    made = [sphere('white', radius=.80)]
    for k, way in enumerate(((1, 0, -.1), (-1, .1, 0), (.5, -.8, .2), (-.5, -.8, -.1), (.4, .8, .1), (-.5, .7, .3), (0, 0, 1), (.1, -.1, -1),
                             (.6, -.2, .75))):
        made.append(knob(way, .46 + .05 * (k % 3), 'white', .60))
    return made


def rocket():
    hull, fin = [(-.15, -.30), (.15, -.30), (.19, .10), (0, .48), (-.19, .10)], [(.17, -.06), (.34, -.30), (.32, -.42), (.15, -.28)]
    made = leather('rival', 'sun')
    for way in FRONTS:
        for shape, colour, lift in ((fin, 'coral', 1.02), ([(-x, y) for x, y in fin[::-1]], 'coral', 1.02), (hull, 'white', 1.025),
                                    ([(-.10, -.32), (0, -.54), (.10, -.32)], 'tangerine', 1.02)):
            made.append(on_ball(shape, way, colour, lift))
        made.append(disc(way, .09, 'sky', 1.04))
    return made


def on_ball(outline, way, colour, lift=1.02):
    """a flat figure laid on the ball"""
    way = unit(vec(*way))
    up = unit(vec(0, 0, 1) - way * way[2]) if abs(way[2]) < .9 else vec(0, 1, 0)
    side = np.cross(up, way)
    rim = [unit(way + side * x + up * y) * lift for x, y in outline]
    return piece(rim + [way * lift], rim + [way], [(i, (i + 1) % len(rim), len(rim)) for i in range(len(rim))], colour, BALL)


def starry():
    return leather('coral', 'cream') + [on_ball(star(.50), way, 'sun') for way in FRONTS]


def moon():
    return [sphere('FFE9A8'), disc((-.3, -.9, .35), .30, 'E8C46A'), disc((.45, -.8, -.2), .20, 'E8C46A'), disc((-.2, -.8, -.55), .15, 'E8C46A'),
            disc((.7, .5, .5), .30, 'E8C46A'), disc((-.8, .5, -.1), .24, 'E8C46A'), disc((0, -.5, .9), .14, 'E8C46A')]


def comet():
    made = leather('rival', 'sun')
    for k, (x, z, long, colour) in enumerate(((0, 0, 1.9, 'sun'), (.42, .2, 1.35, 'tangerine'), (-.42, .2, 1.35, 'tangerine'),
                                              (.2, -.42, 1.2, 'coral'), (-.2, -.42, 1.2, 'coral'), (0, .5, 1.3, 'coral'))):
        made.append(turned((x, .62, z), (0, 1, 0), [(0, .34, colour), (long * .35, .26, colour), (long, 0, colour)], BALL, 7))
    return made


def crowned():
    made = leather('C2284F', 'sun')
    made.append(turned((0, 0, .62), (0, 0, 1), [(-.06, .78, 'sun'), (-.04, .84, 'sun'), (.20, .86, 'sun'), (.20, .74, 'C27B08')], BALL, 16))
    for k in range(6):
        a = k * math.pi / 3
        out = vec(math.sin(a), -math.cos(a), 0)
        made += plate([(-.30, 0), (.30, 0), (0, .52)], out * .82 + vec(0, 0, .78), out, .08, 'sun', 'C27B08',
                      BALL) + [knob(out * .82 + vec(0, 0, 1.30), .10, ('mint', 'white')[k % 2], np.linalg.norm(out * .82 + vec(0, 0, 1.30)))]
    return made


def tennis():
    made = [sphere('C9E84A')]
    for i in range(40):
        t = 4 * math.pi * i / 40
        a, b = seam_point(t), seam_point(t + 4 * math.pi / 40)
        wide = np.cross(a, unit(b - a)) * .055
        q = [unit(p) * 1.012 for p in (a - wide, b - wide, b + wide, a + wide)]
        made.append(piece(q, q, [(0, 1, 2), (0, 2, 3)], 'white', BALL))
    return made


def steel():
    return [sphere('8E9CC0', bands=['6C7AA6', '8E9CC0', '8E9CC0', 'C4D0EA', '8E9CC0', '8E9CC0', '8E9CC0', 'C4D0EA'])] + [knob(way, .13,
            'E3EAFA') for way in ((1, 0, 0), (-1, 0, 0), (0, 1, 0), (0, -1, 0), (0, 0, 1), (0, 0, -1), (.7, -.7, 0), (-.7, -.7, 0))]


def ping_pong():
    return [sphere('FFF3DC'), disc((0, -1, .1), .34, 'tangerine'), disc((0, 1, -.1), .34, 'tangerine')]


def ninja():
    made = [sphere('2B2B4F', bands=['2B2B4F', '2B2B4F', '2B2B4F', 'F7C59F', 'F7C59F', '2B2B4F', '2B2B4F', '2B2B4F'])]
    made += [disc((side * .32, -1, .10), .13, 'ink', 1.02) for side in (1, -1)]
    return made + plate([(0, 0), (.5, .18), (.62, -.06), (.1, -.12)], (.1, 1.0, .35), (.2, 1, 0), .06, 'coral', 'C2284F',
                        BALL) + [knob((0, 1, .35), .14, 'coral')]


def fog():
    return [sphere('D5DDF3')] + [knob(way, .38, 'EEF2FF', .82) for way in ((1, -.3, -.2), (-1, -.1, .2), (0, .9, .3), (.3, -.8, .55), (-.4, -.7, -.6),
                                                                           (.2, .4, -.9), (-.2, .1, 1))]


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


BROUGHT = {'BasicBall': lambda: leather('cream', 'coral'), 'Rubber': rubber, 'Feather': feather, 'Arrow': arrow, 'Bubble': bubble, 'Melon': melon,
           'Drum': drum,
           'Cloud': cloud, 'Rocket': rocket, 'Star': starry, 'Moon': moon, 'Comet': comet, 'Crown': crowned}
PITCHED = {'Normal': lambda: leather('cream', 'coral'), 'Tennis': tennis, 'Drop': steel, 'Tabletennis': ping_pong, 'Ninja': ninja, 'Fog': fog,
           'Phantom': phantom, 'Firefly': firefly}
