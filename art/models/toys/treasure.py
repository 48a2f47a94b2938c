"""Coins, gems and cups: single models, and heaps of them for the shop's pictures. About one unit wide, facing -y."""
import math
import random

import numpy as np

from fields import unit, vec
from pieces import piece, plate, star, turned

TOY = ('toy',)


def placed(pieces, at=(0, 0, 0), turn=0., lean=0., size=1., roll=0.):
    """a copy of the pieces: leant back about x, rolled about y, turned about z"""
    from dataclasses import replace
    from poses import about_x, about_y, about_z
    change = about_z(turn) @ about_x(lean) @ about_y(roll)
    return [replace(p, points=p.points * size @ change.T + vec(*at), normals=p.normals @ change.T) for p in pieces]


def coin():
    edge = [(-.075, .44, 'C27B08'), (-.060, .485, 'sun'), (.060, .485, 'sun'), (.075, .46, 'FFE27A'), (.075, .40, 'F2A81D'), (.045, .375, 'F2A81D'),
            (.045, 0, 'F2A81D')]
    made = [turned((0, 0, 0), (0, sign, 0), edge, TOY, 26) for sign in (-1,)] + [turned((0, 0, 0), (0, 1, 0), edge, TOY, 26)]
    blade = [(.02, .02), (.01, .34), (.15, .32), (.27, .19), (.19, .075)]
    for sign in (-1, 1):
        for k in range(4):
            c, s = math.cos(k * math.pi / 2 + .15), math.sin(k * math.pi / 2 + .15)
            made += plate([(c * x - s * z, s * x + c * z) for x, z in blade], (0, sign * .055, 0), (0, sign, 0), .035, 'FFDF6B', 'C27B08', TOY)
    return made


def gem(colour='mint', deep='038C95', pale='pale mint'):
    """a brilliant with flat facets"""
    sides = 8
    ring = lambda radius, z, off: [vec(radius * math.cos(2 * math.pi * (i + off) / sides), radius * math.sin(2 * math.pi * (i + off) / sides),
                                       z) for i in range(sides)]
    table, girdle, belt, tip = ring(.30, .27, .5), ring(.46, .13, 0), ring(.50, .04, .5), vec(0, 0, -.48)
    made = []

    def facet(points, tint):
        normal = unit(np.cross(points[1] - points[0], points[2] - points[0]))
        normal = normal if normal @ np.mean(points, 0) > 0 else -normal
        made.append(piece(points, [normal] * len(points), [(0, i, i + 1) for i in range(1, len(points) - 1)], tint, TOY))
    facet(table, 'white')
    for i in range(sides):
        j = (i + 1) % sides
        facet([table[i], table[j], girdle[j]], pale if i % 2 else colour)
        facet([table[i], girdle[i], girdle[j]], colour if i % 2 else pale)
        facet([girdle[i], girdle[j], belt[i]], colour)
        facet([girdle[j], belt[j], belt[i]], pale if i % 2 else colour)
        facet([belt[i], belt[j], tip], (deep, colour)[i % 2])
    return made


def trophy():
    gold = 'sun'
    bowl = [(.12, .17, gold), (.16, .06, gold), (.24, .055, gold), (.30, .12, gold), (.42, .25, gold), (.66, .29, gold), (.70, .315, 'FFE27A'),
            (.73, .30, 'FFE27A'), (.70, .265, 'C27B08'), (.50, .20, 'C27B08'), (.46, 0, 'C27B08')]
    made = [turned((0, 0, 0), (0, 0, 1), [(0, .23, 'rival dark'), (.02, .245, 'rival'), (.11, .235, 'rival'), (.12, .20, 'rival'), (.12, 0, 'rival')],
                   TOY, 16), turned((0, 0, 0), (0, 0, 1), bowl, TOY, 16)]
    for side in (1, -1):
        arc = [vec(side * (.24 + .18 * math.sin(a)), 0, .53 - .14 * math.cos(a)) for a in np.linspace(.1, math.pi - .1, 8)]
        for a, b in zip(arc, arc[1:]):
            made.append(turned(a, b - a, [(0, .034, gold), (np.linalg.norm(b - a), .034, gold)], TOY, 6))
    return made + plate(star(.115), (0, -.275, .56), (0, -1, -.12), .03, 'white', 'stone', TOY)


def award(colour, dark, stars):
    """a cup of the tournament: bowl and foot are enamelled in its own colour, and its class is counted in stars"""
    from boxes import CLASP, pinwheel
    gold, pale, deep = 'sun', 'FFE27A', 'C27B08'
    foot = [(0, 0, dark), (0, .25, dark), (.03, .27, colour), (.15, .25, colour), (.15, .25, pale), (.175, .255, gold), (.19, .22, gold), (.22, .12, gold),
            (.29, .062, gold), (.32, .058, gold), (.33, .085, pale), (.36, .085, gold), (.37, .058, gold), (.39, .06, gold)]
    belly = [(.39 + .50 * t, .06 + .27 * math.sin(t * math.pi / 2) ** .62) for t in np.linspace(0, 1, 15)]
    enamel = [(z, r + (.012 if .56 < z < .84 else 0), colour if .56 < z < .82 else gold) for z, r in belly]
    rim = [(.895, .35, pale), (.91, .365, pale), (.93, .368, pale), (.95, .352, pale), (.94, .31, deep), (.70, .28, deep), (.60, 0, deep)]
    made = [turned((0, 0, 0), (0, 0, 1), part, TOY, 24) for part in (foot, enamel + rim)]
    for side in (1, -1):
        arc = [vec(side * (.30 - .16 * t + .21 * math.sin(t * math.pi) ** .8), 0, .85 - .33 * t) for t in np.linspace(0, 1, 22)]
        for a, b in zip(arc, arc[1:]):
            made.append(turned(a, b - a, [(-.006, .036, gold), (np.linalg.norm(b - a) + .006, .036, gold)], TOY, 6))
    for k in range(stars):
        turn = (k - (stars - 1) / 2) * .52
        way = vec(math.sin(turn), -math.cos(turn), 0)
        made += plate(star(.060), way * .268 + vec(0, 0, .088), way + vec(0, 0, .16), .03, 'white', 'stone', TOY)
    medal = [(0, .15, deep), (.05, .15, deep), (.05, .15, 'cream'), (.06, .14, 'cream'), (.06, 0, 'cream')]
    return made + [turned((0, -.30, .70), (0, -1, 0), medal, TOY, 16)] + placed(pinwheel(), vec(0, -.362, .70) - CLASP * 1.1, size=1.1)


def token(sides=12):
    """a coin of few triangles"""
    made = [turned((0, 0, 0), (0, -1, 0), [(-.10, 0, 'C27B08'), (-.10, .44, 'F2A81D'), (.05, .50, 'FFE27A'), (.07, .38, 'F2A81D'), (.07, 0, 'F2A81D')], TOY, sides)]
    for k in range(4):
        sail = [vec(r * math.cos(a + k * math.pi / 2), -.080, r * math.sin(a + k * math.pi / 2)) for r, a in ((.03, .8), (.33, .25), (.33, 1.25))]
        made.append(piece(sail, [(0, -1, 0)] * 3, [(0, 1, 2)], 'FFF0A8', TOY))
        made[-1].is_print = True
    return made


def mound(colours=('sun', 'FFE27A')):
    """fills a chest up to its rim, below what lies on top"""
    wide, deep, rows, columns = .43, .29, 4, 6
    heap = [vec(wide * (2 * i / columns - 1), deep * (2 * j / rows - 1), 0) for j in range(rows + 1) for i in range(columns + 1)]
    for k, p in enumerate(heap):
        p[2] = .30 + .20 * max(0, 1 - (p[0] / wide) ** 2 * .8 - (p[1] / deep) ** 2 * .8) + .025 * math.sin(k * 2.4)
    slopes = [unit(vec(p[0] * 1.6, p[1] * 2 - .3, .5)) for p in heap]
    faces = [f for j in range(rows) for i in range(j * (columns + 1), j * (columns + 1) + columns)
             for f in ((i, i + 1, i + columns + 2), (i, i + columns + 2, i + columns + 1))]
    return piece(heap, slopes, faces, [colours[i % 3 == 0] for i in range(len(faces))], TOY)


def hoard():
    """what an open box is full of: it stands in the box, whose walls hide its lower half"""
    made = [mound()]
    for x, y, z, size, turn, lean in ((-.27, .10, .53, .34, -20, -12), (.28, .09, .54, .36, 18, -14), (.02, .16, .58, .40, 4, -8),
                                      (-.16, -.12, .47, .29, -10, -38), (.20, -.15, .46, .28, 16, -42), (-.34, -.17, .42, .22, 8, -60)):
        made += placed(token(), (x, y, z), turn, lean, size)
    return (made + placed(gem(), (.03, -.06, .63), 11, -10, .30) + placed(gem('coral', 'C2284F', 'FFB8C0'), (.36, -.10, .50), 30, -16, .17, 20) +
            placed(gem('8E5BE0', '5E35A8', 'E3CCFF'), (-.33, -.05, .53), 20, -12, .17, -20))


def coin_stack(x, y, count, size=.42):
    return [p for i in range(count) for p in placed(coin(), (x + .012 * math.sin(i * 2.1), y + .010 * math.cos(i * 3),
                                                             (.035 + .068 * i) * size / .42), 20 * i, 90, size)]


def gold(amount):
    """five sizes of the shop's gold"""
    if amount == 1:
        return coin_stack(-.20, .05, 2) + coin_stack(.20, .10, 3) + placed(coin(), (.02, -.24, .20), -8, -14, .44)
    if amount == 2:
        return coin_stack(-.32, .08, 4) + coin_stack(.06, .16, 6) + coin_stack(.40, .06, 3) + placed(coin(), (-.08, -.26, .20), 12, -14, .44)
    chance, made = random.Random(amount), []
    if amount == 3:
        pail = turned((0, 0, 0), (0, 0, 1), [(0, .30, 'rival dark'), (.02, .32, 'rival'), (.24, .37, 'rival'), (.24, .39, 'white'),
                                             (.30, .40, 'white'), (.30, .385, 'rival'), (.48, .43, 'rival'), (.48, .46, 'white'), (.53, .46, 'white'),
                                             (.53, .38, 'C27B08'), (.50, 0, 'F2A81D')], TOY, 20)
        made = [pail] + _pile(((3, .20, .16), (4, .27, .0), (3, .22, -.18)), .52, .11) + placed(coin(), (.50, -.22, .17), 24, -18, .36) + placed(coin(), (-.50, -.15, .05), 0, 90,
                .36)
    if amount == 4:
        from boxes import chest, pinwheel
        body = [p for p in chest('rival', 'sun', 'rival', pinwheel())]
        open_lid(body, 100)
        made = placed(body + [mound()], (0, .05, 0)) + _pile(((4, .30, .18), (5, .33, .03), (4, .30, -.13)), .45, .10) + placed(coin(), (.56, -.30, .18), 26, -16,
                .38) + placed(coin(), (-.55, -.30, .05), 0, 90, .38) + placed(coin(), (-.50, -.33, .12), 40, 84, .38)
    if amount == 5:
        for ring, (count, radius, high) in enumerate(((7, .50, 4), (6, .32, 7), (1, 0, 12))):
            for k in range(count):
                a = k * 2 * math.pi / count + ring
                made += coin_stack(radius * math.cos(a), radius * math.sin(a) * .8, high + chance.randrange(-1, 2), .34)
        made += placed(trophy(), (0, .0, .66), size=.62) + placed(coin(), (.34, -.50, .20), 22, -16, .40) + placed(coin(), (-.24, -.54, .20), -16,
                -14, .40)
    return made


def _pile(rows, low, step, size=.34):
    """coins that lean against each other in rows, the farthest highest: all show their faces. rows: (count, width, y)"""
    made = []
    for j, (count, wide, y) in enumerate(rows):
        for i in range(count):
            side = 0 if count == 1 else 2 * i / (count - 1) - 1
            made += placed(coin(), (wide * side, y + .03 * abs(side), low + step * (len(rows) - 1 - j) - .05 * side * side), -24 * side + 7 * (i % 2),
                           -16 - 9 * j, size * (1 - .04 * (i % 3)))
    return made


def open_lid(pieces, angle):
    """turns the pieces of a lid about its hinge"""
    from boxes import HINGE, LID
    from poses import about_x
    change = about_x(-angle)
    for p in pieces:
        if p.bones == LID:
            p.points, p.normals = (p.points - HINGE) @ change.T + HINGE, p.normals @ change.T


def jewels(amount):
    """six sizes of the shop's gems"""
    chance = random.Random(amount)
    one = lambda x, y, z, size, turn=11, lean=14, roll=0: placed(gem(), (x, y, z), turn, lean, size, roll)
    if amount == 1:
        return one(0, 0, .40, .80)
    if amount == 2:
        return one(-.30, .10, .30, .52, 11, 14, -16) + one(.30, .10, .28, .48, 20, 14, 16) + one(0, -.08, .44, .66)
    if amount == 3:
        return (one(-.44, .2, .26, .44, 11, 14, -20) + one(.44, .2, .24, .42, 20, 14, 20) + one(-.22, .06, .54, .50, 4, 14, -10) + one(.24, .06, .52,
                .48, 30, 14, 12) + one(0, -.16, .30, .62))
    made = []
    if amount == 4:
        bag = [(0, .30, '7B3FC4'), (.05, .38, '8E5BE0'), (.22, .43, '8E5BE0'), (.40, .36, '8E5BE0'), (.47, .27, '8E5BE0'), (.47, .30, 'sun'),
               (.53, .30, 'sun'), (.53, .27, '8E5BE0'), (.64, .37, '8E5BE0'), (.62, .33, '5E35A8'), (.56, 0, '5E35A8')]
        made = [turned((0, 0, 0), (0, 0, 1), bag, TOY, 18)]
        made += one(0, -.02, .72, .42) + one(-.20, .05, .66, .32, 30, 20, -24) + one(.20, .05, .66, .32, 5, 20, 24) + one(.50, -.20, .17, .34, 11, 20,
                20) + one(-.52, -.16, .15, .30, 20, 20, -18)
    if amount == 5:
        from boxes import chest, pinwheel
        body = chest('mint', 'sun', 'mint', pinwheel())
        open_lid(body, 100)
        made = placed(body + [mound(('mint', 'pale mint'))], (0, .05, 0))
        for k in range(11):
            a, r = k * 2.4, .31 * math.sqrt((k + .5) / 11)
            made += one(r * math.cos(a), r * math.sin(a) * .6 + .02, .50 + .16 * (1 - (r / .31) ** 2), .27, chance.uniform(0, 45),
                        chance.uniform(-10, 35), chance.uniform(-30, 30))
        made += one(.56, -.30, .16, .32, 11, 20, 18) + one(-.56, -.28, .14, .28, 20, 20, -18)
    if amount == 6:
        for count, radius, z, size in ((9, .52, .17, .34), (7, .34, .34, .36), (4, .17, .54, .38)):
            for k in range(count):
                a = k * 2 * math.pi / count + count
                made += one(radius * math.cos(a), radius * math.sin(a) * .8, z, size, chance.uniform(0, 45), chance.uniform(0, 30),
                            chance.uniform(-25, 25))
        made += one(0, -.02, .86, .62) + placed(gem('coral', 'C2284F', 'FFB8C0'), (-.40, -.44, .20), 11, 20, .34,
                                                -14) + placed(gem('sun', 'C27B08', 'FFF3B0'), (.42, -.42, .20), 20, 20, .34, 16)
    return made


HEAPS = {**{f'Thu_Gold{n}': (lambda n=n: gold(n)) for n in range(1, 6)}, **{f'Thu_Gem{n}': (lambda n=n: jewels(n)) for n in range(1, 7)}}
AWARDS = {'Ace': lambda: award('sky', '2672B6', 1), 'Veteran': lambda: award('tangerine', 'E55A34', 2), 'Masters': lambda: award('8E5BE0', '5E35A8', 3)}
