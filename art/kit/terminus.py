"""The line's last stop and its lights. What shines by night is a piece of its own, so that a level gives it a glowing material."""
import math

from avenue import dial
from depot import bus_body
from piece import Piece, box
from shapes import Mesh, V, euler, rod, tube

ARCH = 5.2, 10.6  # the great window's foot and its radius
GATES = (-9.2, -4.6, 0, 4.6, 9.2)


def fan(radius, angle):
    return V(math.sin(angle) * radius, ARCH[0] + .8 + math.cos(angle) * radius, 0)


def terminus():
    """Where the line ends: a hall with five gates, a window like half a wheel above them and the clock on top. Its light is a
    piece of its own, `terminus_light`. The front looks to +z."""
    p = Piece('terminus', 2.2, .6)
    foot, radius = ARCH
    for s in (-1, 1):
        p.add(box((s * 14.6, 9, -3), (5.2, 18, 6), 'stone', .12), box((s * 14.6, .8, -2.9), (5.9, 1.6, 6.6), 'stone_dark', .1),
              box((s * 14.6, 18.4, -3), (6, .8, 6.8), 'white', .1), box((s * 14.6, 20.4, -3), (5, 3.4, 5), 'teal_dark', .05, None, (.2, .2)),
              rod((s * 14.6, 21.6, -3), (s * 14.6, 24.4, -3), .07, 'steel', 5), box((s * 14.6 + .8, 23.7, -3), (1.6, .9, .05), 'teal'))
        for k in range(3):
            p.add(box((s * 14.6, 4.4 + k * 4.2, .04), (2.5, 3.1, .2), 'white'), box((s * 14.6, 2.7 + k * 4.2, .14), (3, .24, .4), 'stone_dark'))
    corner = math.atan2(12, 12.9)

    def rim(angle):  # of the wall above the arch
        k = min(12 / max(abs(math.sin(angle)), 1e-6), 12.9 / max(math.cos(angle), 1e-6))
        return fan(k, angle)

    angles = sorted([math.radians(a) for a in range(-90, 91, 10)] + [corner, -corner])
    for k, (a, b) in enumerate(zip(angles, angles[1:])):
        p.add(Mesh(10).add([fan(radius, a), fan(radius, b), rim(b), rim(a)], [[0, 3, 2, 1], [0, 1, 2, 3]], 'stone' if k % 2 else 'concrete_light'))
    for k in range(18):
        middle = math.radians(-85 + k * 10)
        p.add(box(fan(radius + .3, middle) + V(0, 0, .2), (1.96, .7, .9 + k % 2 * .08), 'white' if k % 2 else 'stone', 0, euler(0, 0, -math.degrees(middle))))
    for k in range(13):  # iron ribs
        a = math.pi * (k / 12 - .5)
        p.add(rod(fan(2.4, a) + V(0, 0, -.1), fan(radius, a) + V(0, 0, -.1), .13, 'teal_dark', 4))
    for r in (2.4, 5.2, 8):
        p.add(tube([fan(r, math.pi * (k / 16 - .5)) + V(0, 0, -.1) for k in range(17)], .14, 'teal_dark', 4, (0, 0, 1)))
    p.add(box((0, foot + .2, .5), (24.4, .8, 2.2), 'white', .06), box((0, foot - .3, 2.3), (25, .2, 4.2), 'teal', 0, euler(9, 0, 0)),
          box((0, 19.4, -1), (24.6, 1, 3), 'white', .1), box((0, 21.4, -.8), (6.4, 4.4, 2), 'stone', .1), box((0, 23.9, -.8), (7.2, .6, 2.6), 'white', .08))
    p.add(dial(1.75).move(0, 21.5, .24))
    p.add(box((0, 2.6, -7), (24, 5.2, .3), 'slate_dark'), box((0, 5., -3.4), (24, .2, 7), 'slate_dark'))  # the hall behind the gates
    for x in (-11.7, -6.9, -2.3, 2.3, 6.9, 11.7):
        p.add(box((x, 2.5, 0), (1.1, 5., 1.3), 'stone', .06), box((x, .4, 0), (1.4, .8, 1.6), 'stone_dark', .05))
    for x in (-9.2, 4.6):
        p.add(bus_body().move(x, 0, -5.2))
    p.is_exact = True
    p.eyes = [V(x, y, z) for x in (-14, 14) for y in (.3, 6) for z in (4, 140)]  # the street
    return p


def terminus_light():
    """What shines of the terminus by night: the panes, the lamps of its gates, the ring around the clock."""
    p = Piece('terminus_light', .1, 1.)
    p.notes['shadow'] = False
    radius = ARCH[1]
    for k in range(12):
        a, b = (math.pi * (n / 12 - .5) for n in (k, k + 1))
        for n, (low, high) in enumerate(((.1, 2.4), (2.4, 5.2), (5.2, 8), (8, radius))):
            colour = ('glow', 'fire', 'glow', 'yellow', 'glow')[(k * 3 + n * 2) % 5]
            p.add(Mesh(10).add([fan(low, a) + V(0, 0, -.35), fan(high, a) + V(0, 0, -.35), fan(high, b) + V(0, 0, -.35), fan(low, b) + V(0, 0, -.35)],
                               [[0, 3, 2, 1]], colour))
    for x in GATES:
        p.add(box((x, 4.7, -1.2), (2.6, .16, .5), 'glow'), box((x, 2.6, -6.8), (3.4, 4.4, .1), 'ochre'))
    for x in (-11.7, -6.9, -2.3, 2.3, 6.9, 11.7):
        p.add(box((x, 3.6, .8), (.34, .5, .3), 'glow', .05))
    for s in (-1, 1):
        for k in range(3):
            p.add(box((s * 14.6, 4.4 + k * 4.2, .16), (1.9, 2.5, .06), 'glow' if (k + s) % 3 else 'fire'))
    return p.add(tube([(math.sin(k * math.tau / 20) * 1.95, 21.5 + math.cos(k * math.tau / 20) * 1.95, .42) for k in range(21)], .12, 'glow', 5, (0, 0, 1)))


def night_windows():
    """People who still work at night: seven windows of an office's front (see `city.office`)."""
    p = Piece('night_windows', .1, 1.)
    p.notes['shadow'] = False
    wide = 11.4 / 4
    for column, floor in ((0, 0), (1, 2), (1, 3), (2, 1), (3, 0), (3, 3), (0, 2)):
        p.add(box((-5.7 + (column + .5) * wide, 5.9 + floor * 3.4, .06), (wide - .6, 2.7, .05), ('glow', 'fire', 'glow')[(column + floor) % 3]))
    return p


def lamp_light():
    """The two lamps of a `city_lamp`, lit."""
    p = Piece('lamp_light', .1, 1.)
    p.notes['shadow'] = False
    for s in (-1, 1):
        p.add(tube([(s * .9, 5.14, 0), (s * .9, 5.5, 0)], [.22, .28], 'glow', 8, (0, 0, 1), (True, False)))
    return p


def nine_sign():
    """The line's number on a gable, four metres across: tubes of light."""
    p = Piece('nine_sign', .1, 1.)
    p.notes['shadow'] = False
    p.add(tube([(math.sin(k * math.tau / 20) * 2., math.cos(k * math.tau / 20) * 2., .1) for k in range(21)], .12, 'fire', 5, (0, 0, 1)),
          tube([(math.sin(k * .7) * .62, .45 + math.cos(k * .7) * .62, .12) for k in range(10)], .17, 'glow', 5, (0, 0, 1)),
          tube([(.62, .5, .12), (.56, -.4, .12), (.2, -1., .12), (-.42, -1.2, .12)], .17, 'glow', 5, (0, 0, 1)))
    return p


def sign_mast():
    """Carries `nine_sign` over the roofs, at twelve metres."""
    p = Piece('sign_mast', .8, .6, surface='metal')
    for x in (-1.1, 1.1):
        p.add(rod((x * 1.5, 0, -.4), (x, 13.6, -.2), .12, 'slate_dark', 4))
    for k in range(6):
        s = 1 if k % 2 else -1
        p.add(rod((s * (1.65 - k * .09), k * 2., -.4), (-s * (1.56 - k * .09), k * 2 + 2., -.3), .06, 'slate', 4))
    return p.add(tube([(0, 12, -.2), (0, 12, 0)], 2.25, 'teal_dark', 20, (0, 1, 0))).solid((0, 1, -.4), (3.4, 2, .5))


ALL = (terminus, terminus_light, night_windows, lamp_light, nine_sign, sign_mast)
