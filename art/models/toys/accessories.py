"""Lucky charms. They are visible on cards, but not on batters. They are about one unit wide and face -y."""
import math


from fields import vec
from pieces import plate, star, turned
from treasure import TOY, placed


def band():
    ring = [(-.20, .40, 'coral'), (-.18, .46, 'coral'), (-.07, .485, 'coral'), (-.07, .485, 'white'), (.07, .485, 'white'), (.07, .485, 'coral'),
            (.18, .46, 'coral'), (.20, .40, 'coral'), (.16, .37, 'C2284F'), (-.16, .37, 'C2284F'), (-.20, .40, 'C2284F')]
    return placed([turned((0, 0, 0), (0, 0, 1), ring, TOY, 24)] + plate(star(.12), (0, -.49, 0), (0, -1, 0), .02, 'sun', 'C27B08', TOY), lean=-24,
                  roll=-14)


def bell():
    body = [(-.30, .42, 'C27B08'), (-.30, .46, 'sun'), (-.22, .46, 'FFE27A'), (-.18, .38, 'sun'), (.05, .31, 'sun'), (.22, .22, 'sun'),
            (.30, .08, 'sun'), (.31, 0, 'sun')]
    loop = turned((0, 0, .38), (0, 1, 0), [(-.03, .07, 'coral'), (-.03, .11, 'coral'), (.03, .11, 'coral'), (.03, .07, 'coral'),
                                           (-.03, .07, 'coral')], TOY, 12)
    return placed([turned((0, 0, 0), (0, 0, 1), body, TOY, 20), loop, turned((0, 0, -.32), (0, 0, -1),
            [(-.04, .10, 'night'), (.05, .12, 'night'), (.12, 0, 'night')], TOY, 10)], roll=14)


def clover():
    leaf = [(0, 0), (.12, .16), (.26, .24), (.34, .38), (.26, .47), (.12, .45), (0, .36)]
    heart = leaf + [(-x, z) for x, z in leaf[-2:0:-1]]
    made = []
    for k in range(4):
        up = vec(math.sin(k * math.pi / 2 + .35), 0, math.cos(k * math.pi / 2 + .35))
        made += plate(heart, (0, 0, .06), (0, -1, 0), .10, ('leaf', 'grass')[k % 2], 'leaf dark', TOY, up=up)
    return made + [turned((0, .0, .02), (.22, 0, -1), [(0, .035, 'leaf dark'), (.55, .045, 'leaf dark'), (.56, 0, 'leaf dark')], TOY, 6)]


def feather():
    edge = [(0, -.42), (.12, -.34), (.20, -.12), (.22, .12), (.15, .34), (0, .52), (-.10, .40), (-.17, .22), (-.12, .10), (-.20, .0), (-.15, -.14),
            (-.19, -.26)]
    tip = [(0, .18), (.19, .20), (.15, .34), (0, .52), (-.10, .40), (-.16, .24)]
    return placed(plate(edge, (0, 0, 0), (0, -1, 0), .05, 'sky', '2672B6', TOY) + plate(tip, (0, -.02, 0), (0, -1, 0), .05, 'white', 'stone',
            TOY) + [turned((0, -.035, -.60), (0, 0, 1), [(0, .018, 'cream'), (1.0, .012, 'cream')], TOY, 5)], roll=28)


def medal():
    ribbon = plate([(-.17, 0), (.17, 0), (.26, .56), (-.26, .56)], (0, .04, .12), (0, -1, 0), .04, 'rival', 'rival dark',
                   TOY) + plate([(-.055, 0), (.055, 0), (.085, .56), (-.085, .56)], (0, .02, .12), (0, -1, 0), .02, 'white', 'white', TOY)
    disc = turned((0, 0, -.14), (0, -1, 0), [(-.05, .30, 'C27B08'), (-.03, .36, 'sun'), (.04, .36, 'FFE27A'), (.06, .32, 'FFE27A'),
                                             (.06, .28, 'F2A81D'), (.045, 0, 'F2A81D')], TOY, 24)
    return ribbon + [disc] + plate(star(.21), (0, -.07, -.14), (0, -1, 0), .04, 'white', 'stone', TOY)


def pin():
    made = [turned((0, 0, 0), (0, -1, 0), [(-.06, .44, 'C27B08'), (-.04, .50, 'sun'), (.03, .50, 'sun'), (.06, .45, 'sun'), (.05, .41, 'night'),
                                           (.05, 0, 'night')], TOY, 26)]
    blade = [(.02, .02), (.01, .36), (.16, .34), (.29, .20), (.20, .08)]
    for k, colour in enumerate(('coral', 'sun', 'mint', 'rival')):
        c, s = math.cos(k * math.pi / 2 + .15), math.sin(k * math.pi / 2 + .15)
        made += plate([(c * x - s * z, s * x + c * z) for x, z in blade], (0, -.08, 0), (0, -1, 0), .05, colour, colour, TOY)
    return placed(made + [turned((0, -.09, 0), (0, -1, 0), [(0, .07, 'cream'), (.05, .05, 'cream'), (.06, 0, 'cream')], TOY, 12)], turn=-14)


ACCESSORIES = {'Acc_Band': band, 'Acc_Bell': bell, 'Acc_Clover': clover, 'Acc_Feather': feather, 'Acc_Medal': medal, 'Acc_Pin': pin}
