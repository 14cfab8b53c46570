// Destroys an entry of a list, and takes it out of the list at once instead of in the next frame.
#pragma once

void RemoveEntry(SceneObject&);

template <class View>
void RemoveEntries(std::vector<Ref<View>>& entries) {
    for (const Ref<View>& entry : entries)
        if (entry) RemoveEntry(entry->Obj());
    entries.clear();
}
