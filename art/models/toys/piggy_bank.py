"""The piggy bank in which players save their toy money, with a coin on its way in."""
import math

from fields import capsule, chain, ellipsoid, mirrored, union
from pieces import oval, plate, soft, sticker, stripe, turned
from treasure import TOY, coin, placed

SKIN, SNOUT, INSIDE, CHEEK = 'FFA3B8', 'FF8BA6', 'E8628A', 'FF7F98'
FLANK = (0, -1)                                  # (axis, sign) for stickers on its side


def body(p):
    q = mirrored(p)
    d = union(ellipsoid(p, (0, .06, .44), (.41, .47, .37)), capsule(p, (0, -.34, .42), (0, -.46, .41), .19, .165), .07)
    for y in (-.20, .32):
        d = union(d, capsule(q, (.22, y, .20), (.235, y, .08), .125, .115), .04)
    return d


def ear(p):
    q = mirrored(p)
    return union(capsule(q, (.23, -.10, .70), (.30, -.16, .83), .095, .045), ellipsoid(q, (.25, -.12, .74), (.11, .06, .10)), .03)


def pinwheel(middle, size):
    """Return the valley's emblem, painted on the side of the pig."""
    made = []
    for k in range(4):
        blade = [(math.cos(a) * r, math.sin(a) * r) for r, a in ((.10, .8), (.55, .28), (.95, .15), (1, .55), (.88, 1.1), (.5, 1.0))]
        c, s = math.cos(k * math.pi / 2), math.sin(k * math.pi / 2)
        outline = [(middle[0] + size * (c * x - s * z), middle[1] + size * (s * x + c * z)) for x, z in blade]
        made.append(sticker(outline, body, 'white', TOY, FLANK, lift=.006, rings=(1, .75, .5, .25)))
    return made + [sticker(oval(*middle, size * .16, size * .16, 12), body, 'sun', TOY, FLANK, lift=.012)]


def piggy_bank():
    made = [soft(body, (-.5, -.75, -.1), (.5, .62, .9), .018, 900, SKIN, TOY), soft(ear, (-.5, -.4, .5), (.5, .1, 1.05), .014, 260, SNOUT, TOY)]
    made.append(turned((0, -.60, .41), (0, -1, 0), [(0, .150, SNOUT), (.03, .165, SNOUT), (.05, .15, SNOUT), (.055, 0, SNOUT)], TOY, 20, deep=.86))
    for side in (1, -1):
        made.append(turned((side * .055, -.650, .415), (0, -1, 0), [(0, .030, INSIDE), (.010, .027, INSIDE), (.011, 0, INSIDE)], TOY, 10, deep=1.5))
        made += [sticker(oval(side * .175, .575, .044, .066, 20), body, 'ink', TOY, lift=.005),
                 sticker(oval(side * .175 - .013, .600, .018, .023, 12), body, 'white', TOY, lift=.010, rings=(1,)),
                 sticker(oval(side * .275, .455, .055, .036, 14), body, CHEEK, TOY, lift=.005)]
    smile = [(-.335 + .085 * math.cos(a), .345 + .055 * math.sin(a)) for a in [math.pi * (1.1 + .1 * k) for k in range(9)]]
    made.append(stripe(smile, .022, body, 'B5384A', TOY, FLANK, lift=.006, step=.02))
    made += pinwheel((.12, .47), .19)
    tail = [(.11 * math.sin(a) * (.5 + a / 12), .53 + .022 * a, .52 + .075 * math.cos(a)) for a in [.55 * k for k in range(14)]]
    made.append(soft(lambda p: chain(p, tail, [.036] * len(tail), .01), (-.25, .4, .3), (.25, .95, .75), .011, 260, SNOUT, TOY))
    made += plate([(x, y) for x, y in oval(0, 0, .060, .19, 20)], (0, .06, .805), (0, 0, 1), .02, INSIDE, INSIDE, TOY, up=(0, 1, 0))
    return placed(made + placed(coin(), (0, .06, .94), -90, 0, .40), turn=48)
