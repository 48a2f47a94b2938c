"""The striped awning behind the plate."""
from scenery import UP, behind, unit, vec

# Shares of the way from the lower edge to the upper one, and how far the cloth sags in between, in metres.
SHARES, SAG = (0, .33, .67, 1), .45
HEM, HEMS = .16, ((0, .03), (.97, 1))            # half the thickness of the frame, and the shares that it covers


def awning(place, style, points, out, near, far, low, high):
    """Add the awning, on posts and with a scalloped edge towards the field."""
    last = len(points) - 1

    def corner(i, share, y=0.):
        return behind(points, out, i, near + (far - near) * share, low + (high - low) * share - SAG * 4 * share * (1 - share) + y)
    for i in range(last):
        inwards = -vec(out[i][0], 0, out[i][1])
        for half in (0, 1):
            a, b, colour = i + half / 2, i + half / 2 + .5, style.awning[half]
            for s, t in zip(SHARES, SHARES[1:]):
                place.quad(corner(a, s), corner(b, s), corner(b, t), corner(a, t), colour, [1 - .4 * s, 1 - .4 * s, 1 - .4 * t, 1 - .4 * t],
                           unit(UP * 3 + inwards))
            place.quad(corner(a, 0, -.1), corner(b, 0, -.1), corner(b, 1, -.1), corner(a, 1, -.1), colour, [.75, .75, .25, .25], unit(inwards - UP * .4))
            for share, ahead, shade in ((0, inwards, 1), (1, -inwards, .5)):
                edge = [corner(a, share), corner(b, share), corner(b, share, -.55), corner((a + b) / 2, share, -1.0), corner(a, share, -.55)]
                place.add(edge, ahead, [(0, 1, 2), (0, 2, 4), (2, 3, 4)], colour, shade)
        for (s, t), ahead in zip(HEMS, (inwards, -inwards)):
            place.quad(corner(i, s, HEM), corner(i + 1, s, HEM), corner(i + 1, t, HEM), corner(i, t, HEM), style.rail, 1, UP)
            edge = s if s == 0 else t
            a, b = (corner(k, edge) + ahead * .06 for k in (i, i + 1))  # in front of the scallops, which would flicker through it
            place.quad(a + UP * HEM, b + UP * HEM, b - UP * HEM, a - UP * HEM, style.rail, 1, ahead)
        if i % 2 == 0:
            _post(place, style, corner(i, .58))
    _post(place, style, corner(last, .58))
    for end, beside in ((0, .05), (last, last - .05)):
        away = unit(corner(end, 0) - corner(beside, 0))
        for s, t in zip(SHARES, SHARES[1:]):
            place.quad(corner(end, s, HEM), corner(end, t, HEM), corner(end, t, -HEM), corner(end, s, -HEM), style.rail, 1, away)
            place.quad(corner(end, s, HEM), corner(end, t, HEM), corner(beside, t, HEM), corner(beside, s, HEM), style.rail, 1, UP)


def _post(place, style, top):
    place.turned(top * vec(1, 0, 1), [(5, .16, style.posts), (top[1], .16, style.posts)], 5)
