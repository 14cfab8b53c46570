// The local consent form: a plain page with two answers.
#pragma once

namespace platform {

class ConsentPage final : public eng::Component {
    COMPONENT(ConsentPage, eng::Component)
public:
    static void Open(std::function<void(bool allows)> done);
    void Answer(bool allows);
    void OnFrame() override;

private:
    std::function<void(bool)> _done;
};

}  // namespace platform
