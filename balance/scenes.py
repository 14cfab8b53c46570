"""What the levels' scenes say: their numbers, and who fights in them."""
import functools
import os
import re

from assets import CONTENT
from curves import KINDS


def number(scene):
    """10 for "10 Toll Gate", 10.5 for "10.5 Ford"."""
    value = float(scene.split(' ')[0])
    return int(value) if value.is_integer() else value


def read(path):
    file = os.path.join(CONTENT, path)
    if not os.path.exists(file):
        return ''
    with open(file, encoding='utf-8') as text:
        return text.read()


# Templates whose names differ from those of their kinds.
OTHERS = {"vehicles/drone/flight": "drone", "characters/watchman/watchman": "tollman"}

# Templates that bring several people.
SEVERAL = {"moments/two_who_talk": ["tollman", "tollman"]}


@functools.lru_cache(None)
def kind_of(template):
    """The kind of enemy that a template is, or is a variant of; None for all others."""
    name = OTHERS.get(template, os.path.basename(template))
    if name in KINDS:
        return name
    base = re.search(r'^\+ \w+ < (\S+)', read(template + '.prefab'), re.M)
    return kind_of(base[1]) if base else None


def fights(scene):
    """One {kind: how many} for each fight of a level, in order."""
    result, inside = [], False
    for line in read('scenes/%s.scene' % scene).split('\n'):
        if re.match(r' +Fight\b', line):
            result.append({})
            inside = True
        elif line and not line.startswith(' '):
            inside = False
        if inside:
            for template in re.findall(r'[\w/]+/\w+', line):
                for kind in SEVERAL.get(template, [kind_of(template)]):
                    if kind:
                        result[-1][kind] = result[-1].get(kind, 0) + 1
    return result
