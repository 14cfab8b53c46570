// The way to reach everything that exists only once: a service of the game, or the scene's level, player or
// menu.
//     The<WalletManager>->GetCount("money")
//     if (The<LevelManager>) ...                      // none in the menu
// An object is available from the moment it sets `The<LevelManager> = this` until it is destroyed. The SDK
// has a form of its own: Velloran::Instance().
#pragma once

template <class T>
inline Ref<T> The;
