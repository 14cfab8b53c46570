// Pages of outside services lie over the game and stay open when the scene changes.
#pragma once
#include "engine/content/Content.h"

namespace platform {

// Opens the page on a new copy of the template. Null when there is no template.
template <class Page>
Page* OpenPage(const char* path) {
    auto prefab = eng::Content::Find<eng::Prefab>(path);
    Page* page = prefab ? prefab->Instantiate().template GetComponent<Page>().Get() : nullptr;
    if (page) page->Obj().Persistent = true;
    return page;
}

}  // namespace platform
