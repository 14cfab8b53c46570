"""What the Toll built to be looked up to."""
import math
import random

from piece import Piece, box
from shapes import Mesh, V, euler, rod, tube


def coin(size):
    """The Toll's coin on its edge, as thick as a man is broad; it shows its T to both sides."""
    mesh = Mesh(30).join(tube([(0, 0, -size * .09), (0, 0, size * .09)], size, 'ochre', 28, (0, 1, 0)),
                         tube([(0, 0, -size * .115), (0, 0, size * .115)], size * .9, 'yellow', 28, (0, 1, 0)))
    for k in range(28):
        a = k * math.tau / 28
        mesh.join(box((math.sin(a) * size * .8, math.cos(a) * size * .8, 0), (size * .06, size * .06, size * .25), 'ochre', 0, euler(0, 0, -math.degrees(a))))
    return mesh.join(box((0, -size * .1, 0), (size * .2, size * .9, size * .27), 'slate_dark'), box((0, size * .4, 0), (size * .95, size * .22, size * .28), 'slate_dark'))


def coin_wall():
    """Walls on both sides of `toll_gate`, and the coin that stands on the gate. Its front looks to +z."""
    p = Piece('coin_wall', 2., .6)
    rng = random.Random(5)
    for s in (-1, 1):
        for k in range(3):
            x = s * (8.9 + k * 2.2)
            high = 7.4 + rng.uniform(-.1, .1)
            p.add(box((x, high / 2, -.4), (2.2, high, 2.6), ('stone', 'concrete', 'stone_dark')[rng.randrange(3)]), box((x, high + .5, .6), (1.2, 1., .6), 'stone_dark'),
                  box((x, 1.2, .95), (2.16, 2.4, .3), 'slate'))
        p.add(box((s * 6.2, 11, 0), (3., 7., 2.6), 'stone', .1, None, (.86, .86)), box((s * 6.2, 14.8, 0), (3.4, .7, 3.), 'slate', .08),
              tube([(s * 6.2, 15.1, 0), (s * 6.2, 15.9, 0), (s * 6.2, 16.1, 0)], [.5, 1.2, 1.2], 'gunmetal', 9, (0, 0, 1)))
        for k in range(6):
            a = k * 2.4
            p.add(rod((s * 6.2 + math.sin(a) * .6, 15.9, math.cos(a) * .6), (s * 6.2 + math.sin(a) * .2, 17.8 - k * .1, math.cos(a) * .2), .26, ('fire', 'glow', 'ochre')[k % 3], 4))
        p.add(box((s * 6.2, 11.2, 1.3), (1.7, 5.2, .1), 'teal'), box((s * 6.2, 11.2, 1.36), (.9, 4.4, .06), 'yellow'),
              rod((s * 3.6, 7.4, 0), (s * 2.6, 9.6, 0), .3, 'slate', 6))
        p.solid((s * 11.1, 3.7, -.4), (6.6, 7.4, 2.6))
    p.add(box((0, 7.7, 0), (6.4, .8, 1.8), 'slate', .08), coin(5.2).move(0, 13.1, 0))
    return p


def treasury():
    """The front of the Toll's vault, twenty-six metres of dark stone around a door of fifteen by eight. It looks to +z."""
    p = Piece('treasury', 2.4, .6)
    for s in (-1, 1):
        p.add(box((s * 11.2, 10.5, -2.6), (7.4, 21, 6), 'slate_dark', .1, None, (.86, .9)), box((s * 11.2, 1., -2.3), (8, 2, 7), 'slate', .1),
              box((s * 10.8, 21.4, -2.6), (7.2, .9, 6.2), 'ochre', .08), box((s * 10.8, 22.9, -2.6), (5, 2.4, 4.6), 'slate', .08, None, (.7, .7)))
        for x in (9., 13.2):  # columns with golden heads
            p.add(tube([(s * x, 2, 1.2), (s * x, 2.5, 1.2), (s * x, 14.4, 1.2), (s * x, 15, 1.2)], [1.05, .85, .7, 1.], 'stone', 12, (0, 0, 1), (False, False), 2, 30),
                  box((s * x, 1., 1.2), (2.5, 2., 2.5), 'stone_dark', .08), box((s * x, 15.3, 1.2), (2.3, .7, 2.3), 'yellow', .08))
            p.solid((s * x, 3, 1.2), (2.5, 6, 2.5))
        p.add(box((s * 11.1, 16.4, .9), (7.4, 1.6, 3.2), 'stone', .1))
        for k in range(5):  # slits
            p.add(box((s * 11.1, 4 + k * 2.2, .42 - k * .05), (1.3, 1.2, .12), 'glow' if k % 2 else 'lens'))
        p.solid((s * 11.2, 8, -2.6), (7.6, 16, 6))
    p.add(box((0, 11.2, -2.4), (16, 6.4, 5), 'slate', .08), box((0, 8.35, .3), (15.4, .8, .9), 'ochre', .06), box((0, 14.8, -1.9), (17, 1., 6.2), 'stone', .1))
    for k in range(4):  # steps up to the coin
        p.add(box((0, 16. + k * 1.5, -2.8), (13.4 - k * 2.9, 1.5, 4.6 - k * .5), 'slate' if k % 2 else 'slate_dark', .08))
    for k in range(9):  # who owes how much
        p.add(box((-6.4 + k * 1.6, 11.2, .14), (1.1, 4.2, .1), 'slate_dark'), box((-6.4 + k * 1.6, 10.2 + k % 3 * .5, .22), (.7, 2.2 + k % 3 * .9, .08), 'yellow'))
    return p.add(coin(3.6).move(0, 24.6, -2.4)).solid((0, 11.4, -2.4), (16, 6.4, 5))


def watch_post():
    """What `watch_eye` turns on, at three metres."""
    p = Piece('watch_post', .4, surface='metal')
    p.add(box((0, .06, 0), (.56, .12, .56), 'slate', .03), rod((0, .1, 0), (0, 2.7, 0), .07, 'gunmetal', 8), box((0, 1.5, 0), (.22, .46, .18), 'yellow', .03),
          rod((0, 2.56, 0), (0, 2.66, 0), .15, 'slate', 10))
    return p.solid((0, 1.35, 0), (.22, 2.7, .22))


def watch_eye():
    """The Toll sees who comes. It looks along z and turns about its middle."""
    p = Piece('watch_eye', .3)
    p.add(tube([(0, 0, -.30), (0, 0, -.24), (0, 0, .16), (0, 0, .2)], [.15, .24, .24, .21], 'yellow', 12, (0, 1, 0)),
          tube([(0, 0, .19), (0, 0, .24)], .17, 'glow', 12, (0, 1, 0)), tube([(0, 0, .2), (0, 0, .27)], [.13, .1], 'lens', 12, (0, 1, 0)),
          box((0, .24, .1), (.46, .04, .56), 'slate', .02, euler(4, 0, 0)))
    return p


ALL = (coin_wall, treasury, watch_post, watch_eye)
