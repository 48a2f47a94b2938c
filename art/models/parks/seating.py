"""The stands, which follow the fence and are closed on all sides."""
from functools import partial

import numpy as np

from awning import awning
from field import BACKSTOP, FENCE, fence_at
from palette import deeper, mixed
from people import BACKREST, EDGE, GROUPS, Crowd, Someone, seats_between
from scenery import UP, behind, unit, vec
from wall import badge

PARAPET, THICK = 1.2, .3                         # height of the walls around a stand above its rows, and their thickness
NOTCH = .09                                      # half the gap between two backs
# Length of a stand's segments in metres; in stands seen from above, stairs lie between them.
PIECE = {'near': 12, 'beside': 6.5, 'close': 6}
AISLE, LIFT, BOARD = 1.1, .07, .13               # width of the stairs, their height above the floor, and the thickness of a back
HANDS = .5  # distance of the first row from the wall in front, so that no hands reach through
SLANT = .07  # share of a segment by which the next stand's wall shortens each row behind the dugouts
BEHIND = -3                                      # z of the last seats behind the plate; the others are beside the field
ROOFED = slice(4, -4)                            # segments behind the plate with a roof; from the wings, people look up to a foul
# Number of panels in a stand's end wall, height of the band on its upper edge, and of its planks.
PANELS, SKIRT, PLANK = 4, .45, 1.3
# Extensions of the shadows of the stand beside the field and of the wall in front, up to the fence: (from, to, height).
CORNERS = ((63.95, 42.18), (86.4, 71.6), 12.9), ((59.2, 52.1), (77.4, 75.9), 6.47)
FLAG = 1.5, 1.25                                 # width and height of the flags in a bunting
CENTRE, CENTRE_SEATS = [f'CrowdCentre{group + 1}' for group in range(GROUPS)], 'StandCentre'
CENTRE_END, CENTRE_LOW, CENTRE_ROWS, CENTRE_RISE, CENTRE_STEP = 14.7, 4.1, 4, .92, .2  # as steep as the hedge behind it requires


def seating(place, style, chance):
    left = [(x, z) for x, _, z in FENCE[6:9]] + [(-15, fence_at(-15))]
    right = [(15, fence_at(15))] + [(x, z) for x, _, z in FENCE[10:13]]
    for name, path in (('Left', left), ('Right', right)):
        _stand(place, style, chance, name, path, rows=style.rows, low=4.3, gap=1.2, rise=.58, depth=1.05, seen='near')
    for side, name in ((1, 'FirstBase'), (-1, 'ThirdBase')):
        _stand(place, style, chance, name, [(side * 27.6, 11.4), (side * 44.6, 33), (side * 59.2, 52.1)], rows=8, low=6.4, gap=1.0, rise=.66,
               depth=1.1, seen='beside')
        for start, end, high in CORNERS:
            place.casts((side * start[0], start[1]), (side * end[0], end[1]), high)
    behind_plate = [(x, z) for x, _, z in FENCE[-2:] + BACKSTOP + FENCE[:2]]
    outline, out = _stand(place, style, chance, 'Home', behind_plate, rows=7, low=2.3, gap=.5, rise=.66, depth=1.1, seen='close')
    place.section('StandHome')                   # continue its section, because the people have their own
    awning(place, style, outline[ROOFED], out[ROOFED], near=4.4, far=10.6, low=10.4, high=12.2)


def _along(path, piece):
    """Return points at even distances along a path, and the outward direction at each."""
    path = np.array(path, float)
    points = []
    for a, b in zip(path[:-1], path[1:]):
        steps = max(1, round(np.linalg.norm(b - a) / piece))
        points += [a + (b - a) * i / steps for i in range(steps)]
    points = np.array(points + [path[-1]])
    along = np.gradient(points, axis=0)
    along /= np.linalg.norm(along, axis=1)[:, None]
    out = np.stack([-along[:, 1], along[:, 0]], -1)
    return points, out * np.sign(((points - vec(0, 45)) * out).sum(1).mean())


def _stand(place, style, chance, name, path, rows, low, gap, rise, depth, seen):
    points, out = _along(path, PIECE[seen])
    last, at = len(points) - 1, partial(behind, points, out)
    inwards = [-vec(way[0], 0, way[1]) for way in out]
    crowd, dark = Crowd(place, style, chance, name, seen), _between_seats(style)       # `dark` is for the floor between the seats
    place.section('Stand' + name)
    for row in range(rows):
        bottom, top = low + row * rise if row else 0, low + (row + 1) * rise
        near, far = gap + row * depth, gap + (row + 1) * depth
        for i in range(last):
            is_beside = seen == 'beside' or seen == 'close' and points[i][1] + points[i + 1][1] > 2 * BEHIND
            aisle = AISLE / PIECE[seen] / 2 if is_beside else 0
            edge = top if is_beside and row else top + BACKREST  # beside the field, seats have separate backs that face the plate
            front = lambda low, high, colour, shade: place.quad(at(i, near, low), at(i + 1, near, low), at(i + 1, near, high), at(i, near, high),
                                                                colour, shade, inwards[i])
            if row:
                front(bottom, edge - BACKREST, dark, [.1, .1, .5, .5])
                front(edge - BACKREST, edge - EDGE, style.seat, [.6, .6, 1, 1])
                if not is_beside:
                    _notches(place, style, at(i, near, edge), at(i + 1, near, edge), inwards[i])
            else:
                front(bottom, edge - EDGE, style.step_front, [.35, .35, 1, 1])
                if style.bunting or is_beside:
                    _bunting(place, style, at(i, near, edge - EDGE), at(i + 1, near, edge - EDGE), inwards[i])
            front(edge - EDGE, edge, style.step_top, 1)
            place.quad(at(i, near, top), at(i + 1, near, top), at(i + 1, far, top), at(i, far, top), dark, [1, 1, .2, .2], UP)
            if is_beside and row:
                _steps(place, style, at, i, near, far, bottom, top, aisle, inwards[i])
            elif is_beside:
                place.quad(at(i, near, edge), at(i + 1, near, edge), at(i + 1, near + BOARD, edge), at(i, near + BOARD, edge), style.step_top, 1, UP)
            cut = row * SLANT if seen == 'close' else 0
            a, b = i + aisle + cut * (i == 0), i + 1 - aisle - cut * (i == last - 1)
            first = near + (HANDS if is_beside and not row else 0)
            crowd.sit(at(a, first, top), at(b, first, top), at(a, far, top), inwards[i], i if is_beside else None)
    for end, beside in ((0, 1), (last, last - 1)):
        _side(place, style, at, end, beside, (gap, low + rise + PARAPET), (gap + rows * depth, low + rows * rise + PARAPET))
    _back(place, style, at, inwards, gap + rows * depth, low + rows * rise, pennants=seen != 'close')
    crowd.take_seats()
    return points, out


def _steps(place, style, at, i, near, far, bottom, top, aisle, ahead):
    """Add stairs between two sections, with two steps per row."""
    middle, half = (near + far) / 2, (top - bottom) / 2
    for a, b in ((i, i + aisle), (i + 1 - aisle, i + 1)):
        for front, back, low, high in ((near - (far - near) / 2, near, bottom, top - half), (near - LIFT, middle, top - half, top)):
            place.quad(at(a, front, low), at(b, front, low), at(b, front, high), at(a, front, high), style.step_front, 1, ahead)
            place.quad(at(a, front, high + LIFT), at(b, front, high + LIFT), at(b, back, high + LIFT), at(a, back, high + LIFT), style.step_top, .9, UP)


def behind_wall(place, style, chance):
    """Add rows in centre field, which rise above the wall in reward videos only. People jump in turn, while the seats stay."""
    dark, ahead = _between_seats(style), vec(0, 0, -1)
    for row in range(CENTRE_ROWS):
        floor, away = CENTRE_LOW + row * CENTRE_RISE, .35 + row * CENTRE_STEP
        at = lambda x, y: vec(x, y, fence_at(x) + away)
        back = floor + BACKREST * 1.2
        for a, b in ((-CENTRE_END, 0), (0, CENTRE_END)):
            place.section(CENTRE_SEATS)
            for low, high, colour, shade in ((floor - CENTRE_RISE, floor, dark, [.1, .1, .5, .5]), (floor, back - EDGE, style.seat, [.6, .6, 1, 1]),
                                             (back - EDGE, back, style.step_top, 1)):
                place.quad(at(a, low), at(b, low), at(b, high), at(a, high), colour, shade, ahead)
            _notches(place, style, at(a, back), at(b, back), ahead)
            seats = seats_between(at(a, 0), at(b, 0))
            for seat in range(seats):
                if chance.random() < .14:
                    continue
                place.section(chance.choice(CENTRE))
                someone = Someone(place, style, chance, at(a + (b - a) * (seat + .5) / seats, floor) - ahead * CENTRE_STEP / 2, ahead)
                someone.size = chance.uniform(1.3, 1.5)
                if row == CENTRE_ROWS - 1:       # everyone in the last row raises an arm
                    someone.arms = someone.arms or (1, -1)
                    someone.brings = chance.choice(('flag', '')) if len(someone.arms) == 1 else chance.choice(('scarf', ''))
                someone.near()


def _between_seats(style):
    return mixed(deeper(style.seat, .7), style.step_front, .35)


def _notches(place, style, a, b, ahead):
    """Add gaps that divide a long back into single seats."""
    seats = seats_between(a, b)
    for seat in range(seats):
        middle, aside = a + (b - a) * seat / seats + ahead * .02, unit(b - a) * NOTCH
        place.add([middle - aside, middle + aside, middle - UP * BACKREST], ahead, [(0, 1, 2)], _between_seats(style), 0)


def _bunting(place, style, a, b, ahead):
    """Add small flags on a line."""
    count, lift = int(np.linalg.norm(b - a) / FLAG[0]), ahead * .04
    colours = style.bunting or style.pennants or style.shirts
    for k in range(count):
        left, right = (a + (b - a) * (k + share) / count + lift for share in (.08, .92))
        place.add([left, right, (left + right) / 2 - UP * FLAG[1]], unit(UP + ahead * .3), [(0, 1, 2)], colours[k % len(colours)], [1, 1, .8])


def _side(place, style, at, end, beside, front, back):
    """Add a padded wall that rises with the rows and closes a stand's end. front, back: distance and height of its ends."""
    out = unit(at(end, front[0], 0) - at(beside, front[0], 0))
    corner = lambda share, y, lift=THICK: at(end, front[0] + (back[0] - front[0]) * share, y) + out * lift
    high = lambda share: front[1] + (back[1] - front[1]) * share

    def band(a, b, above, below, colour, lift):
        ends = (a, below), (b, below), (b, above), (a, above)
        place.quad(*(corner(share, high(share) - depth, lift) for share, depth in ends), colour, 1, out)
    for k in range(PANELS):
        a, b, colour = k / PANELS, (k + 1) / PANELS, style.wall[1 - k % 2]
        place.quad(corner(a, 0), corner(b, 0), corner(b, high(b) - SKIRT), corner(a, high(a) - SKIRT), colour, [.2, .2, 1, 1], out)
        band(a, b, SKIRT, SKIRT + .26, mixed(colour, 'cream', .34), THICK + .02)
        for plank in range(1, int(high(a) / PLANK)) if style.planks else ():
            place.quad(*(corner(share, plank * PLANK + y, THICK + .03) for share, y in ((a, 0), (b, 0), (b, .09), (a, .09))), style.planks, .8, out)
    band(0, 1, 0, SKIRT, style.step_top, THICK)
    _bunting(place, style, corner(0, high(0) - SKIRT / 2), corner(1, high(1) - SKIRT / 2), out)
    badge(place, style.badges[0], corner(.625, high(.625) - 3.4, THICK + .1), out, 1)
    foot, top = [corner(0, 0, 0), corner(1, 0, 0)], [corner(0, high(0), 0), corner(1, high(1), 0)]
    place.quad(*foot, top[1], top[0], style.step_front, [.5, .5, 1, 1], -out)
    place.quad(top[0], top[1], top[1] + out * THICK, top[0] + out * THICK, style.rail, 1, UP)
    place.quad(foot[0], foot[0] + out * THICK, top[0] + out * THICK, top[0], style.rail, [.5, .5, 1, 1], unit(foot[0] - foot[1]))


def _back(place, style, at, inwards, away, top, pennants):
    """Add a wall behind the last row, with a rail and small flags on it."""
    wall, thick = top + PARAPET, THICK
    last = len(inwards) - 1
    long = 2 if pennants else 4                  # segments that share one shadow
    for i in range(0, last, long):
        place.casts(at(i, away, 0)[[0, 2]], at(min(i + long, last), away, 0)[[0, 2]], wall)
    for i in range(last):
        place.quad(at(i, away, top), at(i + 1, away, top), at(i + 1, away, wall), at(i, away, wall), style.step_front, [.7, .7, 1, 1], inwards[i])
        place.quad(at(i, away, wall), at(i + 1, away, wall), at(i + 1, away + thick, wall), at(i, away + thick, wall), style.rail, 1, UP)
        place.quad(at(i, away + thick, 0), at(i + 1, away + thick, 0), at(i + 1, away + thick, wall), at(i, away + thick, wall), style.step_front,
                   [.35, .35, .8, .8], -inwards[i])
        if pennants and i:
            foot, side = at(i, away + thick / 2, wall), np.cross(UP, inwards[i])
            place.quad(foot - side * .06, foot + side * .06, foot + side * .06 + UP * 1.5, foot - side * .06 + UP * 1.5, style.posts, 1, inwards[i])
            colours = style.pennants or style.shirts
            place.add([foot + UP * 1.5, foot + UP * .7, foot + side * 1.4 + UP * 1.1], inwards[i], [(0, 1, 2)], colours[i % len(colours)], [1, .7, 1])
