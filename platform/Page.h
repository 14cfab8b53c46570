// Pages of outside services lie over the game and stay when it goes on to another scene.
#pragma once
#include "engine/content/Content.h"

namespace platform {

// The page on a new copy of the template; null when there is none.
template <class Page>
Page* OpenPage(const char* path) {
    auto prefab = eng::Content::Find<eng::Prefab>(path);
    Page* page = prefab ? prefab->Instantiate().template GetComponent<Page>().Get() : nullptr;
    if (page) page->Obj().Persistent = true;
    return page;
}

}  // namespace platform
