"""Where sweet water comes out of the salt: a table of rock, green as far as the water reaches, and the Toll's pipe in its mouth."""
import math
import random

from piece import Piece, box
from shapes import Mesh, V, euler, loft, rod, tube

STRATA = ('rock', 'lime_dark', 'rock_light', 'lime_dark', 'rock', 'rock_light', 'lime_dark')


def crag(rng, x, z, radius, high):
    """Layers of stone, each a little further in or out than the one below, with grass on top."""
    count, levels = 11, 7
    lean = [rng.uniform(.82, 1.14) for _ in range(count)]
    rings = []
    for level in range(levels + 1):
        y, out = high * level / levels, radius * (1.06 - .05 * level) * (1 if level % 2 else .93)
        rings.append([V(x + out * lean[k] * math.sin(a), y + rng.uniform(-.3, .3) * (0 < level < levels), z + out * lean[k] * math.cos(a))
                      for k, a in enumerate(-math.tau * k / count for k in range(count))])
    top = [V(x + (p[0] - x) * .8, high + .7, z + (p[2] - z) * .8) for p in rings[-1]]
    rock = loft(rings, list(STRATA), (False, False), 12).join(loft([rings[-1], top], ['leaf'], (False, True), 20))
    return rock.outward()


def hanging(rng, x, y, z, long):
    """A plant that hangs down a rock's face towards +z."""
    leaf = Mesh(10)
    for k in range(5):
        w, a, b = rng.uniform(.25, .5), x + rng.gauss(0, .9), y + rng.uniform(-.4, .5)
        low = b - long * rng.uniform(.5, 1.1)
        leaf.add([V(a - w, b, z), V(a + w, b, z + .1), V(a + w * .2, low, z + .5)], [[0, 2, 1]], rng.choice(('leaf', 'leaf_dark', 'leaf_light')))
    return leaf


def spring_rock():
    """Twenty-four metres of rock over the spring; its mouth is a cleft that looks to +z. What falls from it is `spring_fall`."""
    p = Piece('spring_rock', 3., .55)
    rng = random.Random(3)
    crags = ((-9, -8, 9, 22), (9.5, -9, 8.5, 24), (0, -14, 10, 19), (-19, -7, 7, 13), (20, -7, 7.5, 15), (-26, -3, 4.6, 7), (27, -2, 5, 8),
             (-4.6, -1.2, 3.4, 6.4), (5.2, -.8, 3.6, 5.2))
    for x, z, radius, high in crags:
        p.add(crag(rng, x, z, radius, high))
        for _ in range(3):
            p.add(hanging(rng, x + rng.uniform(-.5, .5) * radius, high * rng.uniform(.75, 1.02), z + radius * .92, high * .3))
    p.add(box((0, 8.2, -4.6), (3.8, 16.4, 2), 'rock_dark'))  # the cleft
    for y in (4.6, 9.4, 14.6):  # steps that the water wore
        p.add(box((0, y, -3.4 + (14.6 - y) * .14), (3.6, .7, 2.2), 'lime_dark', .1), box((0, y + .4, -3.4 + (14.6 - y) * .14), (2.9, .14, 2.1), 'water_light'))
    pipe = [(1.3, 16.4, -4.), (1.3, 17., -1.4), (2.8, 12, .4), (3.4, 6.2, 2.8), (3.4, .9, 4.2), (3.4, .9, 12)]
    p.add(tube(pipe, .62, 'yellow', 9, (1, 0, 0)))
    for at in pipe[1:-1]:
        p.add(tube([V(*at) - V(0, .16, .1), V(*at) + V(0, .16, .1)], .82, 'slate', 9, (1, 0, 0)))
    p.is_exact = True
    return p


def spring_fall():
    """The spring's water, once nobody pumps it away: from step to step into the pool."""
    p = Piece('spring_fall', .5, .9)
    rng = random.Random(5)
    p.notes['shadow'] = False
    for high, low, z in ((19, 14.9, -3.6), (14.9, 9.8, -2.6), (9.8, 5., -1.8), (5., 0, -1.)):
        for k in range(7):
            x = (k - 3) * .42 + rng.uniform(-.1, .1)
            p.add(tube([(x, high, z), (x, high + .1, z + .8), (x + rng.uniform(-.1, .1), low, z + 1.4)], [.16, .24, .32],
                       ('salt', 'water_light', 'white')[k % 3], 5, (1, 0, 0)))
    for _ in range(26):
        s = rng.uniform(.3, .8)
        p.add(box((rng.gauss(0, 1.4), s * .3, rng.gauss(1.2, .6)), (s, s, s), 'salt', 0, euler(rng.uniform(0, 60), rng.uniform(0, 90))))
    return p


def spring_green():
    """What grows around the pool: sixty metres of grass with reeds and flowers. It ends in tongues."""
    p = Piece('spring_green', .3, .85)
    p.notes['shadow'] = False
    rng = random.Random(11)

    def edge(a, size):
        return size * (1 + .16 * math.sin(a * 3 + 1) + .10 * math.sin(a * 7) + .05 * math.sin(a * 13))

    for size, y, colour in ((31, .012, 'olive_light'), (27, .024, 'grass'), (21, .036, 'leaf_light'), (13, .048, 'leaf')):
        ring = [V(edge(a, size) * math.sin(a), y, edge(a, size) * 1.15 * math.cos(a)) for a in (math.tau * k / 60 for k in range(60))]
        p.add(Mesh(10).add(ring + [V(0, y, 0)], [[k, (k + 1) % 60, 60] for k in range(60)], colour))
    patches = []
    for _ in range(200):  # clover and what people and goats have trodden
        a, r, s = rng.uniform(0, math.tau), rng.uniform(0, .8), rng.uniform(.6, 2.)
        x, z = r * 27 * math.sin(a), r * 31 * math.cos(a)
        if any(math.hypot(x - u, (z - v) / 1.5) < 1.2 * (s + t) for u, v, t in patches):
            continue
        patches.append((x, z, s))
        ring = [V(x + s * rng.uniform(.6, 1.2) * math.sin(b), .06, z + s * rng.uniform(.8, 1.8) * math.cos(b))
                for b in (math.tau * n / 9 for n in range(9))]
        p.add(Mesh(10).add(ring, [list(range(9))], rng.choice(('leaf_dark', 'grass', 'leaf_light', 'olive_light'))))
    for _ in range(170):  # grass is short where people walk
        x, z = rng.uniform(-7, 7), rng.uniform(-28, 28)
        colour, s = rng.choice(('leaf_dark', 'leaf_dark', 'leaf_light', 'salt', 'yellow')), rng.uniform(.04, .07)
        for _ in range(4):
            u, v = x + rng.gauss(0, .3), z + rng.gauss(0, .3)
            p.add(Mesh(10).add([V(u - s, 0, v), V(u + s, 0, v + s), V(u, rng.uniform(.12, .22), v), V(u, 0, v - s)],
                               [[0, 1, 2], [1, 3, 2], [3, 0, 2]], colour))
    for _ in range(300):
        a, r = rng.uniform(0, math.tau), rng.uniform(.1, .98) ** .6
        x, z = r * edge(a, 30) * math.sin(a), r * edge(a, 30) * 1.15 * math.cos(a)
        if abs(x) < 6:
            continue
        colour = rng.choice(('leaf_dark', 'leaf', 'leaf_light', 'leaf_dark', 'yellow', 'salt'))
        high = rng.uniform(.6, 1.1) if colour == 'leaf_dark' else rng.uniform(.2, .4)
        for _ in range(4):
            u, v, s = x + rng.gauss(0, .35), z + rng.gauss(0, .35), rng.uniform(.04, .09)
            p.add(Mesh(10).add([V(u - s, 0, v), V(u + s, 0, v + s), V(u + rng.gauss(0, .1), high, v), V(u, 0, v - s)],
                               [[0, 1, 2], [1, 3, 2], [3, 0, 2]], colour))
    return p


ALL = (spring_rock, spring_fall, spring_green)
