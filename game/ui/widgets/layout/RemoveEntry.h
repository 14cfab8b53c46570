// Destroys an entry of a list, which counts it no more from now on, not only from the next frame.
#pragma once

void RemoveEntry(SceneObject&);

template <class View>
void RemoveEntries(std::vector<Ref<View>>& entries) {
    for (const Ref<View>& entry : entries)
        if (entry) RemoveEntry(entry->Obj());
    entries.clear();
}
