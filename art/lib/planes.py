"""Faces of different colours that lie in one plane flicker. Here the later one is laid on the earlier one."""
import numpy as np

APART = .0025               # metres between two layers
SAME_PLANE = .0015          # metres
CONTRAST = 8 / 255          # smaller differences nobody sees
MARGIN = .002               # metres that two faces must share to count
MOST_LAYERS = 4


def _overlaps(one, others):
    """Which of the flat triangles `others` [n, 3, 2] share more than an edge with `one` [3, 2]."""
    free = np.zeros(len(others), bool)
    for edges in (np.broadcast_to(one - np.roll(one, 1, 0), others.shape), others - np.roll(others, 1, 1)):
        for k in range(3):
            across = np.stack([-edges[:, k, 1], edges[:, k, 0]], 1)
            across /= np.maximum(np.linalg.norm(across, axis=1, keepdims=True), 1e-9)
            a, b = across @ one.T, np.einsum('nkc,nc->nk', others, across)
            free |= np.minimum(a.max(1), b.max(1)) - np.maximum(a.min(1), b.min(1)) < MARGIN
    return ~free


def _planes(normals, heights):
    """Lists of triangles in one plane; those near the border between two lists are in both."""
    cells = {}
    for number, (normal, height) in enumerate(zip(normals, heights)):
        key = tuple(np.round(normal / .02).astype(int))
        for cell in {int(np.floor(height / SAME_PLANE / 2)), int(np.floor(height / SAME_PLANE / 2 + .5)) + .5}:
            cells.setdefault(key + (cell,), []).append(number)
    return [numbers for numbers in cells.values() if len(numbers) > 1]


def _pairs(points, normals, heights, colors):
    found = set()
    for numbers in _planes(normals, heights):
        normal = normals[numbers[0]]
        right = np.cross((0, 1, 0) if abs(normal[1]) < .9 else (1, 0, 0), normal)
        right /= np.linalg.norm(right)
        flat = points[numbers] @ np.stack([right, np.cross(normal, right)], 1)
        low, high, numbers = flat.min(1), flat.max(1), np.array(numbers)
        for k in range(len(numbers) - 1):
            rest = slice(k + 1, None)
            near = (low[rest] < high[k] - MARGIN).all(1) & (high[rest] > low[k] + MARGIN).all(1)
            off = (points[numbers[rest]] - points[numbers[k]][0]) @ normals[numbers[k]]
            near &= np.abs(off).max(1) < SAME_PLANE
            near &= np.abs(colors[numbers[rest]] - colors[numbers[k]]).max(1) >= CONTRAST
            others = np.nonzero(near)[0] + k + 1
            if len(others):
                found |= {(int(numbers[k]), int(numbers[other])) for other in others[_overlaps(flat[k], flat[others])]}
    return sorted(found)


def lay_apart(corners, triangles, colors):
    """corners: tuples that begin with a position; colors: one for each corner. Returns both lists anew."""
    if not len(triangles):
        return corners, triangles
    places = np.array([corner[0] for corner in corners])
    points = places[triangles]
    normals = np.cross(points[:, 1] - points[:, 0], points[:, 2] - points[:, 0])
    size = np.linalg.norm(normals, axis=1, keepdims=True)
    normals /= np.maximum(size, 1e-12)
    heights = np.einsum('nc,nc->n', normals, points[:, 0])
    pairs = _pairs(points, normals, heights, colors[triangles].mean(1))
    if not pairs:
        return corners, triangles

    # A face goes up as a whole: all triangles in its plane that hang together.
    patch = list(range(len(triangles)))

    def first(number):
        while patch[number] != number:
            number = patch[number]
        return number

    wanted = {number for pair in pairs for number in pair}
    by_edge = {}
    for number, (a, b, c) in enumerate(triangles.tolist()):
        for edge in ((a, b), (b, c), (c, a)):
            by_edge.setdefault(edge, []).append(number)
    queue = sorted(wanted)
    seen = set(queue)
    while queue:
        number = queue.pop()
        x, y, z = triangles[number].tolist()
        for edge in ((y, x), (z, y), (x, z)):                       # the neighbour goes the other way round
            for other in by_edge.get(edge, ()):
                if normals[other] @ normals[number] < .9999 or abs(heights[other] - heights[number]) > SAME_PLANE:
                    continue
                a, b = sorted((first(number), first(other)))
                patch[b] = a
                if other not in seen:
                    seen.add(other)
                    queue.append(other)
    below = {}
    for a, b in pairs:
        a, b = sorted((first(a), first(b)))
        if a != b:
            below.setdefault(b, set()).add(a)
    layers = {}
    for upper in sorted(below):
        layers[upper] = min(MOST_LAYERS, 1 + max(layers.get(lower, 0) for lower in below[upper]))

    known, result, rows = {}, [], []
    for number, triangle in enumerate(triangles):
        layer = layers.get(first(number), 0)
        row = []
        for corner in triangle:
            key = (int(corner), first(number) if layer else -1)
            if key not in known:
                known[key] = len(result)
                old = corners[corner]
                result.append((old[0] + normals[number] * APART * layer,) + tuple(old[1:]) if layer else old)
            row.append(known[key])
        rows.append(row)
    return result, np.array(rows)
