// Destroys an entry of a list, which counts it no more from now on, not only from the next frame.
#pragma once

void RemoveEntry(SceneObject&);
