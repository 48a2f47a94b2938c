"""What every ballpark has: a calm backdrop behind the pitcher, a scoreboard, light towers and foul poles."""
import math

import numpy as np

from field import fence_at
from palette import deeper
from scenery import UP, pinwheel, unit, vec

BOARD_SLOPE, BOARD_TURN = -.213, .21
TOWERS = ((-61, 116, 16), (60, 114, 16), (-88, 52, 36), (88, 52, 36), (-34, -24, 30), (34, -24, 30))
POLES = (-69, 68.9), (69, 68.9)


def board():
    """the middle of the scoreboard, which stands just behind the fence"""
    return vec(25.5, 10.6, 1.2 + max(fence_at(25.5 + x) - x * BOARD_SLOPE for x in (-9.6, 0, 9.6)))


def backdrop(place, style):
    place.section('Backdrop')
    z = fence_at(0) + 1
    place.quad((-15, 3.9, z), (15, 3.9, z), (15, 7.6, z + .8), (-15, 7.6, z + .8), style.calm_wall, [.7, .7, 1, 1], vec(0, .3, -1) / 1.05)
    for side in (1, -1):
        place.box((side * 15.4, 4.4, z - .7), (.45, 4.4, 1.0), style.posts)
    for x in np.linspace(-13.5, 13.5, 9):
        place.blob((x, 7.5, z + 1.8), (2.2, 1.25 + .22 * math.sin(x * 3), 1.5), style.hedge, 8)


def scoreboard(place, style):
    place.section('Scoreboard')
    middle = board()
    at = lambda x, y, z: middle + vec(x * math.cos(BOARD_TURN), y, x * BOARD_SLOPE + z)
    ahead = vec(-.21, 0, -1) / 1.02

    def plate(x, y, half_wide, half_high, z, colour):
        place.quad(at(x - half_wide, y - half_high, z), at(x + half_wide, y - half_high, z), at(x + half_wide, y + half_high, z),
                   at(x - half_wide, y + half_high, z), colour, 1, ahead)
    place.casts(at(-9.6, 0, 0)[[0, 2]], at(9.6, 0, 0)[[0, 2]], middle[1] + 5.3, middle[1] - 5.3)
    place.box(middle + vec(0, 0, .9), (9.3, 5.0, .8), 'ink', turn=BOARD_TURN)
    plate(0, 0, 9.6, 5.3, -.1, deeper(style.posts, .8))
    plate(0, .12, 9.6, 5.18, -.12, style.posts)          # its upper edges catch the light
    plate(0, 0, 9.1, 4.8, -.15, 'ink')
    plate(0, 0, 8.6, 4.3, -.2, 'night')
    lamps = {'w': 'cream', 's': 'sun', 'g': 'mint', 'r': 'coral', 'b': 'sky', 'o': 'tangerine'}
    for row, line in enumerate(style.board):
        for column, lamp in enumerate(line):
            if lamp in lamps:
                plate(-8.57 + .95 * (column + .5), 4.3 - 1.075 * (row + .5), .40, .45, -.26, lamps[lamp])
    pinwheel(place, at(-9.3, 3.5, -.8), 2.6, (-.21, 0, -1), ['coral', 'sun', 'mint', 'rival'], turn=.25)


def light_towers(place, style):
    """their lamps stand like petals"""
    place.section('Towers')
    for x, z, height in TOWERS:
        ahead = unit(vec(-x, 0, 30 - z))
        side = np.cross(UP, ahead)
        if z > 0:                                # nothing may darken the plate
            _mast(place, style, x, z, .6, height + 2.6)
            _mast(place, style, x, z, 2.7, height + 5.2, height)
        place.turned((x, 0, z), [(0, .9, style.posts), (height, .42, style.posts)], 8, shade=[.5, 1])
        for k in range(7):
            out = 0 if k == 6 else 1.9
            lamp = vec(x, height + 2.6, z) + side * out * math.cos(k * math.pi / 3) + UP * out * math.sin(k * math.pi / 3) + ahead * .6
            place.turned(lamp, [(-.4, .6, 'ink'), (.1, .92, 'ink'), (.1, .76, style.lamps), (.3, 0, style.lamps)], 7, axis=ahead)


def _mast(place, style, x, z, radius, high, low=0.):
    """the shadow of something as wide from every side"""
    across = unit(vec(style.sun[2], 0, -style.sun[0])) * radius
    place.casts((x - across[0], z - across[2]), (x + across[0], z + across[2]), high, low)


def foul_poles(place, style):
    place.section('Poles')
    for x, z in POLES:
        inner = x - math.copysign(2.5, x)
        _mast(place, style, x, z, .3, 22)
        place.turned((x, 0, z), [(0, .28, style.pole), (22, .28, style.pole)], 8)
        place.quad((x, 4, z), (inner, 4, z), (inner, 21, z), (x, 21, z), style.pole, 1, vec(0, 0, -1))
