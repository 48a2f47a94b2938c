"""Fixtures of every ballpark: a calm backdrop behind the pitcher, scoreboards, light towers and foul poles."""
import math

import numpy as np

from field import FENCE, fence_at
from palette import deeper
from scenery import UP, unit, vec

BOARD_SLOPE, BOARD_TURN = -.213, .21
BOARDS = {1: 'Right', -1: 'Left'}                # the game shows the one that isn't hidden by the player's batter
# (x, z, height), beside the path of most home runs and fouls.
TOWERS = ((-76, 100, 16), (76, 100, 16), (-90, 44, 16), (90, 44, 16))
POLES = (-69, 68.9), (69, 68.9)
NET = 1.9                                        # width of the net beside a foul pole, in metres


def board(side=1):
    """Return the centre of a scoreboard, which stands just behind the fence."""
    away = 25.5 if side > 0 else 27.5            # the left one stands beside the landmark
    return vec(away * side, 10.6, 1.2 + max(fence_at((away + x) * side) - x * BOARD_SLOPE for x in (-9.6, 0, 9.6)))


def backdrop(place, style):
    """Add a hedge that is dark enough for a white ball to stand out."""
    place.section('Backdrop')
    z, bushes = fence_at(0) + 1, np.linspace(-13.5, 13.5, 9)
    place.quad((-15, 0, z + 1), (15, 0, z + 1), (15, 8, z + 1), (-15, 8, z + 1), style.calm_wall, [.3, .3, .6, .6], vec(0, 0, -1))
    for row, y in enumerate((1.9, 5.3)):
        for x in bushes if row % 2 else bushes[:-1] + 1.69:
            _cushion(place, vec(x, y, z), style.calm_wall)
        for side in (1, -1):
            place.blob((side * (14.4 - .3 * row), y, z + 1.7), (1.9, 2.4, 2.1), style.calm_wall, 6, shade=(.3, 1))
    for x in bushes:
        place.blob((x, 7.5, z + 1.5), (2.2, 1.25 + .22 * math.sin(x * 3), 1.5), style.hedge, 9)


def _cushion(place, middle, colour):
    """Add leaves that bulge out of the hedge."""
    turns = np.linspace(0, 2 * math.pi, 7)[:-1]
    rim = [middle + vec(2.15 * math.cos(t), 2.4 * math.sin(t), 1) for t in turns]
    normals = [unit(vec(math.cos(t), math.sin(t), -.9)) for t in turns] + [unit(vec(0, .3, -1))]
    place.add(rim + [middle + UP * .3], normals, [(i, (i + 1) % 6, 6) for i in range(6)], colour, [*(.45 + .2 * np.sin(turns)), 1])


def scoreboard(place, style, side):
    """Add a scoreboard. side: 1 for the right one, -1 for the left one."""
    place.section('Scoreboard' + BOARDS[side])
    middle = board(side)
    at = lambda x, y, z: middle + vec(x * math.cos(BOARD_TURN), y, x * BOARD_SLOPE * side + z)
    ahead = vec(-.21 * side, 0, -1) / 1.02

    def plate(x, y, half_wide, half_high, z, colour):
        place.quad(at(x - half_wide, y - half_high, z), at(x + half_wide, y - half_high, z), at(x + half_wide, y + half_high, z),
                   at(x - half_wide, y + half_high, z), colour, 1, ahead)
    place.box(middle + vec(0, 0, .9), (9.3, 5.0, .8), deeper(style.posts, .3), turn=BOARD_TURN * side)
    plate(0, 0, 9.6, 5.3, -.1, deeper(style.posts, .8))
    plate(0, .12, 9.6, 5.18, -.12, style.posts)          # brighter upper edges
    plate(0, 0, 9.1, 4.8, -.15, 'ink')
    plate(0, 0, 8.6, 4.3, -.2, 'night')
    lamps = {'w': 'cream', 's': 'sun', 'g': 'mint', 'r': 'coral', 'b': 'sky', 'o': 'tangerine'}
    for row, line in enumerate(style.board):
        for column, lamp in enumerate(line):
            if lamp in lamps:
                plate(-8.57 + .95 * (column + .5), 4.3 - 1.075 * (row + .5), .40, .45, -.26, lamps[lamp])


def light_towers(place, style):
    """Add masts with boards, on which the lamps are arranged like petals."""
    place.section('Towers')
    for x, z, height in TOWERS:
        ahead, middle = unit(vec(-x, 0, 30 - z)), vec(x, height + 2.6, z)
        place.turned((x, 0, z), [(0, .7, style.posts), (height + .4, .34, style.posts)], 8, shade=[.5, 1])
        back, front = _polygon(middle, ahead, 2.85, 6), _polygon(middle + ahead * .6, ahead, 2.85, 6)
        for k in range(6):
            place.quad(back[k - 1], back[k], front[k], front[k - 1], style.posts, 1, unit(back[k - 1] + back[k] - 2 * middle))
        place.sheet(front, ahead, style.posts)
        place.sheet(_polygon(middle + ahead * .7, ahead, 2.55, 6), ahead, style.step_front)
        for lamp in [middle, *_polygon(middle, ahead, 1.6, 6)]:
            rim = _polygon(lamp + ahead * .8, ahead, .7, 12)
            # Shaded as if it bulged.
            place.add([lamp + ahead * .85, *rim], ahead, [(0, i, i % 12 + 1) for i in range(1, 13)], style.lamps, [1] + [0] * 12)


def shining(style):
    """Return the centres of the lamp boards if they are lit."""
    if style.lamps not in style.hour.glowing:
        return []
    return [vec(x, height + 2.6, z) for x, z, height in TOWERS]


def _polygon(middle, ahead, radius, corners):
    side = np.cross(UP, ahead)
    turns = np.linspace(0, 2 * math.pi, corners + 1)[:-1]
    return [middle + (side * math.cos(turn) + UP * math.sin(turn)) * radius for turn in turns]


def foul_poles(place, style):
    """Add the foul poles on the wall. Each has a net on the fair side, which shows from afar where a ball has passed."""
    for side, (x, z), corner, along in (('Left', POLES[0], FENCE[6], FENCE[7]), ('Right', POLES[1], FENCE[12], FENCE[11])):
        place.section('Poles' + side)
        place.turned((x, 0, z), [(0, .28, style.pole), (22, .28, style.pole), (22, .28, style.pole), (22.3, 0, style.pole)], 8)
        cells = np.linspace(corner[1] + .4, 21, 8)
        pole, edge = vec(x, 0, z), vec(x, 0, z) + unit(vec(along[0] - corner[0], 0, along[2] - corner[2])) * NET
        ahead = unit(-pole)
        _wire(place, edge + UP * cells[0], edge + UP * cells[-1], .11, style.pole, ahead)
        for low, high in zip(cells, cells[1:]):
            _wire(place, pole + UP * low, edge + UP * high, .07, style.pole, ahead)
            _wire(place, edge + UP * low, pole + UP * high, .07, style.pole, ahead)
        for end in cells[[0, -1]]:
            _wire(place, pole + UP * end, edge + UP * end, .11, style.pole, ahead)


def _wire(place, a, b, thick, colour, ahead):
    """Add a wire as a flat band that is lit as if it faced the plate."""
    across = unit(np.cross(b - a, ahead)) * thick
    place.quad(a - across, b - across, b + across, a + across, colour, 1, vec(0, 0, -1))
