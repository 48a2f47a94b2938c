"""Things on the field or in the lobby, in metres. They stand on the ground or are centred, and face -y."""
import math

import numpy as np

from balls import sphere
from fields import capsule, cut, ellipsoid, union, vec
from gear import both, brim
from pieces import plate, soft, star, sticker, turned
from treasure import TOY, placed


def renamed(pieces):
    for p in pieces:
        p.bones = TOY
    return pieces


def party_balloon(colour, deep):
    """Return a balloon that carries a toy, in the colour of its prize. Nothing else in the parks hangs from such a balloon."""
    middle, radii = vec(0, 0, 1.62), (.60, .60, .72)
    bow = [(0, .05, colour), (.10, .22, colour), (.32, .44, colour), (.62, .58, colour), (.92, .59, colour), (1.20, .45, colour), (1.36, .22, colour),
           (1.41, 0, colour)]
    shine = sticker([(-.26 + .10 * math.cos(a) + .05 * math.sin(a), 1.86 + .17 * math.sin(a)) for a in np.linspace(0, 2 * math.pi, 9)[:-1]],
                    lambda p: ellipsoid(p, middle, radii), 'white', TOY, lift=.05, rings=(1,))
    shine.is_print = True
    return [turned((0, 0, .9), (0, 0, 1), bow, TOY, 14), turned((0, 0, .96), (0, 0, -1), [(0, .04, deep), (.13, .12, deep), (.13, 0, deep)], TOY, 7),
            turned((0, 0, .05), (0, 0, 1), [(0, .016, 'white'), (.85, .016, 'white')], TOY, 4), shine]


def big_bat():
    """Return a wooden bat for 500 points. It's thicker than a batter's, because it's seen from afar."""
    profile = [(-1.16, 0, 'coral'), (-1.16, .17, 'coral'), (-1.06, .20, 'coral'), (-.98, .10, 'coral'), (-.46, .10, 'white'), (-.38, .11, 'wood'),
               (-.05, .19, 'wood'), (.28, .28, 'wood'), (.62, .32, 'wood'), (.95, .31, 'wood'), (1.09, .22, 'wood dark'), (1.14, 0, 'wood dark')]
    return placed([turned((0, 0, 0), (0, 0, 1), profile, TOY, 12)], roll=38)


def big_glove():
    """Return an open mitt with a ball in it, for 800 points."""
    def mitt(p):
        d = ellipsoid(p, (0, .05, -.18), (.62, .26, .58))
        for x, z, lean in ((-.44, .52, -.16), (-.15, .74, -.06), (.15, .74, .06), (.43, .54, .18)):
            d = union(d, capsule(p, (x * .8, .04, .05), (x + lean, -.06, z), .185, .165), .05)
        d = union(d, capsule(p, (.42, .02, -.30), (.86, -.08, .14), .19, .165), .06)
        return cut(d, ellipsoid(p, (0, -.40, .02), (.40, .36, .40)), .05)
    cuff = turned((0, .05, -.66), (0, 0, -1), [(-.04, .40, 'white'), (.0, .45, 'white'), (.16, .45, 'white'), (.20, .38, 'white'), (.20, 0, '2C86C9')], TOY, 9, 1., .62)
    ball = sphere('white', (0, -.22, .04), .34, 9, 5)
    seams = [sticker([(side * (.10 + .10 * abs(z) / .2), .04 + z) for z in (-.22, -.1, .1, .22)] + [(side * (.15 + .10 * abs(z) / .2), .04 + z) for z in (.22, .1, -.1, -.22)],
                     lambda p: ellipsoid(p, (0, -.22, .04), .34), 'coral', TOY, lift=.03, rings=(1,)) for side in (1, -1)]
    return [soft(mitt, (-.85, -.45, -.90), (1.15, .45, 1.0), .05, 220, 'sky', TOY), cuff, *renamed([ball, *seams])]


def big_helmet():
    """Return a golden cap with a star, for 1000 points. It's turned to the side, to show its peak."""
    bow = [(.0, 0, 'C2284F'), (-.04, .70, 'coral'), (-.02, .76, 'coral'),
           (.13, .765, 'gold'), (.36, .70, 'gold'), (.62, .50, 'gold'), (.76, .26, 'gold'), (.80, 0, 'gold')]
    crown = turned((0, 0, -.32), (0, 0, 1), bow, TOY, 14)
    button = turned((0, 0, .46), (0, 0, 1), [(0, .13, 'coral'), (.07, .11, 'coral'), (.10, 0, 'coral')], TOY, 7)
    peak = brim('coral')
    peak.points = (peak.points - vec(0, 0, 1.555)) * vec(2.3, 2.5, 1.7) + vec(0, 0, -.25)
    mark = sticker([(x, z + .06) for x, z in star(.25, .48)], lambda p: ellipsoid(p, (0, 0, -.32), (.775, .775, .80)), 'white', TOY, lift=.03, rings=(1, .5))
    return placed([*placed(renamed([crown, button, peak]), turn=62, roll=-6), mark], (-.2, 0, 0))


def skill_frame():
    """Return a floating ring for the picture of a skill, which is 0.9 m wide and stands in its middle."""
    ring = [(-.09, .58, 'sun'), (-.09, .68, 'sun'), (-.03, .74, 'sun'), (.03, .74, 'sun'), (.09, .68, 'sun'), (.09, .58, 'C27B08'),
            (.0, .54, 'C27B08'), (-.09, .58, 'C27B08')]
    made = [turned((0, 0, 0), (0, -1, 0), ring, TOY, 24), turned((0, .02, 0), (0, -1, 0), [(0, .57, 'night'), (.002, 0, 'night')], TOY, 20)]
    for k, colour in enumerate(('coral', 'mint', 'sky', 'tangerine')):
        a = k * math.pi / 2 + math.pi / 4
        way = vec(math.cos(a), 0, math.sin(a))
        made += plate([(-.16, 0), (.16, 0), (.10, .26), (0, .34)], way * .70, (0, -1, 0), .10, colour, colour, TOY, up=way)
    return made


def question_box():
    """Return a box with a question mark on every side."""
    body = soft(lambda p: np.maximum(np.abs(p).max(-1) - .5, np.linalg.norm(p, axis=-1) - .72), (-.6,) * 3, (.6,) * 3, .05, 200, 'cream', TOY)
    made = [body]
    dots = [(-.11, .15), (-.04, .22), (.06, .22), (.13, .14), (.11, .05), (.02, -.01), (.0, -.10)]
    for turn in (0, 90, 180, 270):
        side = [turned(vec(x, -.505, z), (0, -1, 0), [(0, .068, 'coral'), (.03, .060, 'coral'), (.035, 0, 'coral')], TOY, 8) for x, z in dots + [(0, -.23)]]
        made += placed(side, turn=turn)
    return made


def clock():
    rim = [(-.16, 1.0, 'coral'), (-.12, 1.12, 'coral'), (.10, 1.12, 'coral'), (.14, 1.0, 'coral'), (.10, .96, 'white'), (.10, 0, 'white')]
    made = [turned((0, 0, 0), (0, -1, 0), rim, TOY, 24)]
    for k in range(12):
        a = k * math.pi / 6
        made += plate([(-.03, -.08), (.03, -.08), (.03, .06), (-.03, .06)], vec(math.sin(a) * .80, -.115, math.cos(a) * .80), (0, -1, 0), .02, 'ink',
                      'ink', TOY, up=(math.sin(a), 0, math.cos(a)))
    for a, long in ((.0, .62), (1.9, .42)):
        way = vec(math.sin(a), 0, math.cos(a))
        made += plate([(-.045, -.08), (.045, -.08), (.02, long), (-.02, long)], vec(0, -.14, 0), (0, -1, 0), .03, 'ink', 'ink', TOY, up=way)
    bell = both([turned((.62, 0, 1.02), (.55, 0, 1), [(-.04, .30, 'sun'), (.10, .26, 'sun'), (.20, .12, 'sun'), (.22, 0, 'sun')], TOY, 12)])
    return made + bell


MISSION = {'Mission_Bat': big_bat, 'Mission_Glove': big_glove, 'Mission_Helmet': big_helmet,
           'Balloon_Helmet': lambda: party_balloon('gold', 'C27B08'),
           'Balloon_Glove': lambda: party_balloon('rival', 'rival dark'), 'Balloon_Bat': lambda: party_balloon('coral', 'C2284F')}
FIELD = {'SkillFrame': skill_frame, 'QuestionBox': question_box, 'Clock': clock}
