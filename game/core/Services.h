// The one way to reach whatever there is only one of: a service of the game, or the level, player or menu of
// the scene.
//     The<WalletManager>->GetCount("money")
//     if (The<LevelManager>) ...                      // none in the menu
// It is there from the moment in which it says so itself, `The<LevelManager> = this`, until it is destroyed.
// The SDK has a form of its own: Velloran::Instance().
#pragma once

template <class T>
inline Ref<T> The;
