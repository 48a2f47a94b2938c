"""Stands that follow the fence, and the peg people who sit on them."""
import numpy as np

from scenery import UP, vec

SKINS = ('fair skin', 'fair skin', 'tan skin', 'dark skin')
HAIR_AND_HATS = ('chestnut', 'ink', 'tangerine', 'sun', 'coral', 'rival', 'chestnut', 'wood dark')


def seating(place, style, chance):
    left = [(-68.8, 68.64), (-52.4, 94.5), (-32.8, 109.6), (-15, 113.4)]
    right = [(-x, z) for x, z in reversed(left)]
    for name, path in (('StandLeft', left), ('StandRight', right)):
        place.section(name)
        _stand(place, style, chance, path, rows=style.rows, low=4.3, gap=1.2, rise=.58, depth=1.05, full=.86)
    for side in (1, -1):
        place.section('StandFirstBase' if side > 0 else 'StandThirdBase')
        _stand(place, style, chance, [(side * 27.6, 11.4), (side * 44.6, 33), (side * 59.2, 52.1)], rows=9, low=6.4, gap=1.0, rise=.66, depth=1.1,
               full=.55)
    place.section('StandHome')
    around = [(23.5, -1), (20, -10), (11, -17), (0, -19), (-11, -17), (-20, -10), (-23.5, -1)]
    _stand(place, style, chance, around, rows=7, low=1.4, gap=1.0, rise=.66, depth=1.1, full=.8)


def _stand(place, style, chance, path, rows, low, gap, rise, depth, full):
    path = np.array(path, float)
    points = []
    for a, b in zip(path[:-1], path[1:]):
        steps = max(1, round(np.linalg.norm(b - a) / 4))
        points += [a + (b - a) * i / steps for i in range(steps)]
    points = np.array(points + [path[-1]])
    along = np.gradient(points, axis=0)
    along /= np.linalg.norm(along, axis=1)[:, None]
    out = np.stack([-along[:, 1], along[:, 0]], -1)
    out *= np.sign(((points - vec(0, 45)) * out).sum(1).mean())
    for row in range(rows):
        bottom, top = low + row * rise, low + (row + 1) * rise
        near, far = gap + row * depth, gap + (row + 1) * depth
        for i in range(len(points) - 1):
            a, b = points[i] + out[i] * near, points[i + 1] + out[i + 1] * near
            c, d = points[i] + out[i] * far, points[i + 1] + out[i + 1] * far
            inwards = -vec(out[i][0], 0, out[i][1])
            foot = bottom if row else 0
            place.quad((a[0], foot, a[1]), (b[0], foot, b[1]), (b[0], top, b[1]), (a[0], top, a[1]), style.step_front,
                       [.55, .55, 1, 1] if row else [.3, .3, 1, 1], inwards)
            place.quad((a[0], top, a[1]), (b[0], top, b[1]), (d[0], top, d[1]), (c[0], top, c[1]), style.step_top, [1, 1, .45, .45], UP)
            seats = int(np.linalg.norm(b - a) / .92)
            for seat in range(seats):
                if chance.random() <= full:
                    at = a + (b - a) * (seat + .5 + chance.uniform(-.15, .15)) / seats + (c - a) * .35
                    _spectator(place, style, chance, vec(at[0], top, at[1]), inwards)


def _spectator(place, style, chance, seat, ahead):
    side, size = np.cross(UP, ahead), chance.uniform(.9, 1.12)
    at = lambda x, y, lift=0.: seat + side * x * size + UP * y * size + ahead * lift
    shirt = chance.choice(style.shirts)
    place.add([at(-.27, 0), at(.27, 0), at(.22, .62), at(-.22, .62)], ahead, [(0, 1, 2), (0, 2, 3)], shirt, [.6, .6, 1, 1])
    place.add([at(-.20, .70, .02), at(-.13, .55, .02), at(.13, .55, .02), at(.20, .70, .02)], ahead, [(0, 1, 2), (0, 2, 3)], chance.choice(SKINS))
    place.add([at(-.20, .70, .02), at(.20, .70, .02), at(.13, .94, .02), at(-.13, .94, .02)], ahead, [(0, 1, 2), (0, 2, 3)],
              chance.choice(HAIR_AND_HATS))
    if chance.random() < .22:                    # an arm up
        arm = chance.choice((1, -1))
        place.add([at(arm * .20, .45, .01), at(arm * .30, .45, .01), at(arm * .42, 1.0, .01)], ahead, [(0, 1, 2)], shirt)
