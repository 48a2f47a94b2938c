"""The sky over a park: clouds, or stars and a moon."""
import math

import numpy as np

from scenery import UP, unit, vec
from surroundings import around

FOOT = .3  # height of a cloud's lower half relative to the upper one; a straight edge would look tilted from the side


def clouds(place, chance, colour='white', count=15, low=70, high=150, flat=1., big=1.):
    place.section('Clouds')
    drawn = [(k / count * 2 * math.pi + chance.uniform(-.12, .12), chance.uniform(low, high), chance.uniform(13, 22) * big) for k in range(count)]
    for k, (angle, height, size) in enumerate(drawn):
        room = min((drawn[(k + 1) % count][0] - angle) % (2 * math.pi), (angle - drawn[k - 1][0]) % (2 * math.pi)) * 400
        middle, size = around(angle, 400, height), min(size, room * .22)      # clouds don't overlap
        along, inwards = vec(math.cos(angle), 0, -math.sin(angle)), -vec(math.sin(angle), 0, math.cos(angle))
        for offset, share in ((-1.6, .5), (-.8, .8), (.2, 1.1), (1.1, .75), (1.75, .42)):
            _puff(place, middle + along * offset * size + inwards * share * 6, along, inwards, size * share, flat, colour)


def _puff(place, middle, along, inwards, radius, flat, colour):
    """Add a round part of a cloud with a flatter lower half. It's a flat shape that faces the park, shaded as if it bulged."""
    ways = [(math.cos(t), math.sin(t) * (1 if math.sin(t) > 0 else FOOT)) for t in np.linspace(0, 2 * math.pi, 19)[:-1]]
    normals = [unit(along * x * .8 + UP * y + inwards * .7) for x, y in ways]
    rim = [middle + along * x * radius + UP * y * radius * flat for x, y in ways]
    place.add([*rim, middle + UP * .3 * radius * flat], [*normals, unit(inwards + UP * .4)], [(i, (i + 1) % 18, 18) for i in range(18)], colour,
              [min(1, .25 + max(0, y)) for _, y in ways] + [.7])


def night_sky(place, chance, stars=130):
    """Add stars, and a crescent moon above right field."""
    place.section('Clouds')
    for _ in range(stars):
        angle, high, size = chance.uniform(0, 2 * math.pi), chance.uniform(.30, .95), chance.choice((.7, .7, 1., 1.4))
        inwards = -vec(math.sin(angle) * math.cos(high), math.sin(high), math.cos(angle) * math.cos(high))
        side = vec(math.cos(angle), 0, -math.sin(angle))
        middle, up = around(0, 0) - inwards * 330, np.cross(inwards, side)
        place.quad(middle - side * size, middle + up * size * 1.5, middle + side * size, middle - up * size * 1.5, 'FFF3B0', 1, inwards)
    angle = .40
    middle, side, inwards = around(angle, 330, 96), vec(math.cos(angle), 0, -math.sin(angle)), -vec(math.sin(angle), 0, math.cos(angle))
    edge = lambda turn, deep: middle + side * math.cos(turn) * deep + UP * math.sin(turn) * 11
    turns = np.linspace(-math.pi / 2, math.pi / 2, 15)
    for a, b in zip(turns, turns[1:]):
        place.quad(edge(a, 11), edge(b, 11), edge(b, 5), edge(a, 5), 'FFF3B0', 1, inwards)
