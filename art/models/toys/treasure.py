"""Coins, gems and cups, as single models and as heaps for the shop's pictures. They are about one unit wide and face -y."""
import math
import random

import numpy as np

from fields import capsule, cut, ellipsoid, union, unit, vec
from pieces import piece, plate, soft, star, turned, two_toned

TOY = ('toy',)


def placed(pieces, at=(0, 0, 0), turn=0., lean=0., size=1., roll=0.):
    """Return a moved copy of the pieces. roll, lean, turn: degrees about the y, x and z axis, in this order."""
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
    """Return a cut gem with flat facets."""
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
    """Return a cup of the tournament. Bowl and foot are enamelled in its own colour, and stars show its class."""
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


def token(sides=20):
    """Return a coin with few triangles."""
    made = [turned((0, 0, 0), (0, -1, 0), [(-.10, 0, 'C27B08'), (-.10, .44, 'F2A81D'), (.05, .50, 'FFE27A'), (.07, .38, 'F2A81D'), (.07, 0, 'F2A81D')], TOY, sides)]
    for k in range(4):
        sail = [vec(r * math.cos(a + k * math.pi / 2), -.080, r * math.sin(a + k * math.pi / 2)) for r, a in ((.03, .8), (.33, .25), (.33, 1.25))]
        made.append(piece(sail, [(0, -1, 0)] * 3, [(0, 1, 2)], 'FFF0A8', TOY))
        made[-1].is_print = True
    return made


def mound(colours=('sun', 'FFE27A')):
    """Return a heap that fills a chest up to its rim, below the things on top."""
    wide, deep, rows, columns = .43, .29, 4, 6
    heap = [vec(wide * (2 * i / columns - 1), deep * (2 * j / rows - 1), 0) for j in range(rows + 1) for i in range(columns + 1)]
    for k, p in enumerate(heap):
        p[2] = .30 + .20 * max(0, 1 - (p[0] / wide) ** 2 * .8 - (p[1] / deep) ** 2 * .8) + .025 * math.sin(k * 2.4)
    slopes = [unit(vec(p[0] * 1.6, p[1] * 2 - .3, .5)) for p in heap]
    faces = [f for j in range(rows) for i in range(j * (columns + 1), j * (columns + 1) + columns)
             for f in ((i, i + 1, i + columns + 2), (i, i + columns + 2, i + columns + 1))]
    return piece(heap, slopes, faces, [colours[i % 3 == 0] for i in range(len(faces))], TOY)


def hoard():
    """Return the contents of an open box. They stand in the box, whose walls hide their lower half."""
    made = [mound()]
    for x, y, z, size, turn, lean in ((-.27, .10, .53, .34, -20, -12), (.28, .09, .54, .36, 18, -14), (.02, .16, .58, .40, 4, -8),
                                      (-.16, -.12, .47, .29, -10, -38), (.20, -.15, .46, .28, 16, -42), (-.34, -.17, .42, .22, 8, -60)):
        made += placed(token(), (x, y, z), turn, lean, size)
    return (made + placed(gem(), (.03, -.06, .63), 11, -10, .30) + placed(gem('coral', 'C2284F', 'FFB8C0'), (.36, -.10, .50), 30, -16, .17, 20) +
            placed(gem('8E5BE0', '5E35A8', 'E3CCFF'), (-.33, -.05, .53), 20, -12, .17, -20))


def coin_stack(x, y, count, size=.42):
    return [p for i in range(count) for p in placed(coin(), (x + .012 * math.sin(i * 2.1), y + .010 * math.cos(i * 3),
                                                             (.035 + .068 * i) * size / .42), 20 * i, 90, size)]


def stacks():
    """Return gold as a prize: three stacks, and a coin that leans against them."""
    return coin_stack(-.32, .08, 4) + coin_stack(.06, .16, 6) + coin_stack(.40, .06, 3) + placed(coin(), (-.08, -.26, .20), 12, -14, .44)


def _pile(rows, low, step, size=.34):
    """Return rows of leaning coins, with the last one the highest, so that all faces are visible. rows: (count, width, y)."""
    made = []
    for j, (count, wide, y) in enumerate(rows):
        for i in range(count):
            side = 0 if count == 1 else 2 * i / (count - 1) - 1
            made += placed(coin(), (wide * side, y + .03 * abs(side), low + step * (len(rows) - 1 - j) - .05 * side * side), -24 * side + 7 * (i % 2),
                           -16 - 9 * j, size * (1 - .04 * (i % 3)))
    return made


def open_lid(pieces, angle):
    """Turn the pieces of a lid about its hinge."""
    from boxes import HINGE, LID
    from poses import about_x
    change = about_x(-angle)
    for p in pieces:
        if p.bones == LID:
            p.points, p.normals = (p.points - HINGE) @ change.T + HINGE, p.normals @ change.T


def one_gem(x, y, z, size, turn=11, lean=14, roll=0):
    return placed(gem(), (x, y, z), turn, lean, size, roll)


def jewels():
    """Return gems as a prize."""
    return (one_gem(-.44, .2, .26, .44, 11, 14, -20) + one_gem(.44, .2, .24, .42, 20, 14, 20) + one_gem(-.22, .06, .54, .50, 4, 14, -10) +
            one_gem(.24, .06, .52, .48, 30, 14, 12) + one_gem(0, -.16, .30, .62))


# ---- packages of the shop's gold and gems, smallest first

def mitt(colour='C8683A', pocket='8F4228'):
    """Return a fielder's glove that stands open, with its pocket in front."""
    hollow = lambda p, more=0.: ellipsoid(p, (0, -.22, .42), vec(.27, .19, .25) + more)

    def shape(p):
        d = union(ellipsoid(p, (0, .02, .30), (.40, .19, .30)), ellipsoid(p, (.38, .02, .46), (.13, .05, .20)), .03)
        for x, tip in ((-.33, .62), (-.12, .73), (.09, .74), (.29, .66)):
            d = union(d, capsule(p, (x * .8, .05, .36), (x * 1.12, .05, tip), .125, .112), .012)
        d = union(d, capsule(p, (.30, -.03, .18), (.53, -.08, .46), .125, .105), .02)
        return cut(d, hollow(p), .03)
    glove = soft(shape, (-.62, -.32, -.04), (.76, .32, .92), .018, 420, colour, TOY)
    cuff = turned((0, .02, 0), (0, 0, 1), [(0, .20, 'cream'), (.01, .235, 'cream'), (.075, .25, 'cream'), (.085, .22, 'cream')], TOY, 20, deep=.72)
    return [two_toned(glove, lambda p: hollow(p, .012), pocket), cuff]


def pouch(colour, deep):
    bag = [(0, .30, deep), (.05, .38, colour), (.22, .43, colour), (.40, .36, colour), (.47, .27, colour), (.47, .30, 'sun'), (.53, .30, 'sun'),
           (.53, .27, colour), (.64, .37, colour), (.62, .33, deep), (.56, 0, deep)]
    return [turned((0, 0, 0), (0, 0, 1), bag, TOY, 18)]


def open_cap(colour='coral', deep='C2284F'):
    """Return a cap that lies on its crown, with the brim to one side."""
    bowl = [(0, 0, colour), (.01, .16, colour), (.07, .29, colour), (.18, .385, colour), (.32, .43, colour), (.41, .44, colour), (.41, .44, 'cream'),
            (.43, .43, 'cream'), (.43, .40, 'cream'), (.36, .385, deep), (.30, 0, deep)]
    edge = [(.44 * math.sin(a), .16 + .62 * math.cos(a)) for a in np.linspace(-1.5, 1.5, 18)]
    edge += [(.41 * math.sin(a), .41 * math.cos(a)) for a in np.linspace(1.1, -1.1, 10)]
    return [turned((0, 0, 0), (0, 0, 1), bowl, TOY, 24, panels=('white', 3))] + plate(edge, (0, 0, .39), (-.10, 0, 1), .04, colour, deep, TOY,
            up=(1, 0, 0))


def pail(colour, deep):
    made = [turned((0, 0, 0), (0, 0, 1), [(0, .30, deep), (.02, .32, colour), (.24, .37, colour), (.24, .39, 'white'), (.30, .40, 'white'),
                                          (.30, .385, colour), (.48, .43, colour), (.48, .46, 'white'), (.53, .46, 'white'), (.53, .38, deep),
                                          (.50, 0, deep)], TOY, 20)]
    return made + bow([(.47 * math.cos(a), -.47 * math.sin(a), .50 - .20 * math.sin(a)) for a in np.linspace(0, math.pi, 15)], .018, 'stone')


def bow(line, radius, colour):
    """Return a bent rod."""
    line, made = [vec(*p) for p in line], []
    for a, b in zip(line, line[1:]):
        across = np.eye(3)[np.argmin(abs(b - a))] # `turned` needs a direction across its axis
        made.append(turned(a, b - a, [(-radius * .2, radius, colour), (np.linalg.norm(b - a) + radius * .2, radius, colour)], TOY, 8, across=across))
    return made


def barrow(colour='mint'):
    """Return a wheelbarrow, seen from its side. The wheel is on the right."""
    corners = [vec(x, y, z) for z, x0, x1, y0 in ((.26, -.30, .34, .20), (.60, -.44, .52, .31)) for x, y in ((x0, -y0), (x1, -y0), (x1, y0), (x0, y0))]
    made = []
    for a, b in ((0, 1), (1, 2), (2, 3), (3, 0)):
        side = [corners[a], corners[b], corners[b + 4], corners[a + 4]]
        out = unit(np.cross(side[1] - side[0], side[2] - side[0]))
        made.append(piece(side, [out] * 4, [(0, 1, 2), (0, 2, 3)], colour, TOY))
    made.append(piece([p * vec(.94, .94, 1) - vec(0, 0, .03) for p in corners[4:]], [(0, 0, 1)] * 4, [(0, 1, 2), (0, 2, 3)], 'F2A81D', TOY))
    made += bow([*corners[4:], corners[4]], .032, 'white')
    for y in (-.25, .25):
        made += bow([(.56, y * .45, .16), (-.30, y, .24), (-.62, y, .40)], .032, 'wood') + bow([(-.62, y, .40), (-.74, y, .46)], .048, 'coral')
        made += bow([(-.16, y, .25), (-.24, y, .03)], .036, 'wood')
    tyre = [(-.07, .10, 'ink'), (-.07, .17, 'ink'), (-.04, .20, 'ink'), (.04, .20, 'ink'), (.07, .17, 'ink'), (.07, .11, 'ink'), (.05, .11, 'sun'),
            (.05, .04, 'coral'), (.08, .03, 'coral'), (.08, 0, 'coral')]
    return made + [turned((.58, 0, .20), (0, sign, 0), tyre, TOY, 24) for sign in (1, -1)]


def dugout():
    """Return a players' bench with a roof over it."""
    from boxes import slab
    made = [slab((0, .34, .48), (.64, .03, .46), 'night', TOY), slab((0, .02, .03), (.70, .40, .03), 'clay', TOY)]
    made += [slab((x, .06, .48), (.035, .28, .46), 'rival', TOY) for x in (-.64, .64)]
    made.append(slab((0, .04, .98), (.76, .40, .04), 'rival', TOY))
    return made + [slab((-.665 + .19 * i, -.37, .94), (.095, .025, .085), ('coral', 'white')[i % 2], TOY) for i in range(8)]


def handful_of_gold():
    return mitt() + placed(coin(), (-.15, -.16, .52), 14, -16, .34) + placed(coin(), (.14, -.17, .50), -12, -16, .34) + placed(coin(), (0, -.27, .36), 4,
            -18, .38)


def handful_of_gems():
    return mitt() + one_gem(-.16, -.17, .53, .31, 11, 14, -16) + one_gem(.16, -.17, .51, .30, 20, 14, 16) + one_gem(0, -.28, .38, .40)


def pouch_of_gold():
    return (pouch('coral', 'C2284F') + _pile(((2, .13, .10), (3, .20, -.06)), .66, .10, .32) + placed(coin(), (.50, -.20, .16), 24, -18, .34) +
            placed(coin(), (-.50, -.16, .04), 0, 90, .34))


def pouch_of_gems():
    return (pouch('8E5BE0', '5E35A8') + one_gem(0, -.02, .72, .42) + one_gem(-.20, .05, .66, .32, 30, 20, -24) + one_gem(.20, .05, .66, .32, 5, 20, 24) +
            one_gem(.50, -.20, .17, .34, 11, 20, 20))


def capful_of_gems():
    return (placed(open_cap(), turn=-38) + one_gem(-.20, .14, .56, .36, 11, 14, -16) + one_gem(.20, .14, .55, .36, 20, 14, 14) +
            one_gem(0, .06, .70, .40, 4, 14) + one_gem(-.20, -.16, .48, .34, 30, 14, -12) + one_gem(.18, -.18, .49, .36, 5, 14, 10))


def bucket_of_gold():
    return (pail('rival', 'rival dark') + _pile(((3, .20, .16), (4, .27, .0), (3, .22, -.18)), .52, .11) + placed(coin(), (.54, -.26, .17), 24, -18, .36) +
            placed(coin(), (-.54, -.18, .05), 0, 90, .36))


def bucket_of_gems():
    made = pail('coral', 'C2284F') + one_gem(.56, -.26, .16, .32, 11, 20, 18) + one_gem(-.56, -.24, .14, .28, 20, 20, -18)
    for x, y, z, size, roll in ((-.24, .14, .62, .36, -18), (.24, .14, .61, .36, 18), (0, .10, .78, .40, 0), (-.26, -.14, .54, .34, -14),
                                (.26, -.14, .54, .34, 14), (0, -.20, .58, .40, 4)):
        made += one_gem(x, y, z, size, 11 + 40 * x, 14, roll)
    return made


def barrow_of_gold():
    return barrow() + placed(_pile(((4, .28, .18), (5, .34, .02), (4, .32, -.16)), .64, .11), (.04, 0, 0))


def chest_of_gems():
    from boxes import chest, pinwheel
    chance, body = random.Random(5), chest('mint', 'sun', 'mint', pinwheel())
    open_lid(body, 100)
    made = placed(body + [mound(('mint', 'pale mint'))], (0, .05, 0))
    for k in range(11):
        a, r = k * 2.4, .31 * math.sqrt((k + .5) / 11)
        made += one_gem(r * math.cos(a), r * math.sin(a) * .6 + .02, .50 + .16 * (1 - (r / .31) ** 2), .27, chance.uniform(0, 45),
                        chance.uniform(-10, 35), chance.uniform(-30, 30))
    return made + one_gem(.56, -.30, .16, .32, 11, 20, 18) + one_gem(-.56, -.28, .14, .28, 20, 20, -18)


def dugout_of_gold():
    made = dugout()
    for x, y, high in ((-.46, .16, 9), (-.20, .20, 12), (.08, .18, 10), (.34, .20, 12), (.50, .04, 6), (-.34, -.06, 6), (-.04, -.04, 8), (.24, -.06, 6)):
        made += coin_stack(x, y, high, .36)
    return made + placed(coin(), (-.46, -.34, .22), 14, -14, .38) + placed(coin(), (.02, -.38, .22), -6, -14, .38) + placed(coin(), (.46, -.34, .22), -18,
            -14, .38)


def dugout_of_gems():
    chance, made = random.Random(6), dugout()
    for count, wide, y, z, size in ((3, .32, .20, .62, .46), (4, .44, .06, .40, .46), (3, .48, -.26, .22, .50)):
        for k in range(count):
            made += one_gem(wide * (2 * k / (count - 1) - 1), y, z + chance.uniform(-.04, .04), size, chance.uniform(0, 45), chance.uniform(4, 24),
                            chance.uniform(-24, 24))
    return made


HEAPS = {
    'Thu_Package_Gold': stacks, 'Thu_Package_Gem': jewels,
    'Thu_Gold1': handful_of_gold, 'Thu_Gold2': pouch_of_gold, 'Thu_Gold3': bucket_of_gold, 'Thu_Gold4': barrow_of_gold, 'Thu_Gold5': dugout_of_gold,
    'Thu_Gem1': handful_of_gems, 'Thu_Gem2': pouch_of_gems, 'Thu_Gem3': capful_of_gems, 'Thu_Gem4': bucket_of_gems, 'Thu_Gem5': chest_of_gems,
    'Thu_Gem6': dugout_of_gems}
AWARDS = {'Ace': lambda: award('sky', '2672B6', 1), 'Veteran': lambda: award('tangerine', 'E55A34', 2), 'Masters': lambda: award('8E5BE0', '5E35A8', 3)}
