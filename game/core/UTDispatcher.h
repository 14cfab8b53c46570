// Carries work from other threads to the main thread, which runs it in the next frame:
//     UTDispatcher::Enqueue([=] { clock->OnTimeUpdate(type, time); });
#pragma once

class UTDispatcher : public Component {
    COMPONENT(UTDispatcher, Component)
public:
    bool DontDestroy = true;  // stays when the scene changes

    // May be called from any thread. Throws "UTDispatcher not found" when there is no dispatcher.
    static void Enqueue(std::function<void()> action);
    static void Enqueue(Routine routine);  // the dispatcher runs the routine
    template <class T>
    static void Enqueue(std::function<T()> func, std::function<void(T)> result) {
        Enqueue([=] { result(func()); });
    }
    static bool Exists();

    void OnCreated() override;
    void OnFrame() override;
    void OnDestroyed() override;
};
