// Keeps an object hidden for as long as there is any request to hide it.
#pragma once

class IVisibilityTarget {
public:
    virtual ~IVisibilityTarget() = default;
    virtual void Show() = 0;
    virtual void Hide() = 0;
};

class VisibilityRequest {};  // a token: releasing the same one ends the request

class VisibilityController : public Component {
    COMPONENT(VisibilityController, Component)
public:
    using Request = std::shared_ptr<VisibilityRequest>;

    void Push(const Request&);
    void Release(const Request&);
    bool HasRequest(const Request&) const;

    void OnCreated() override;

private:
    Ref<Component> _targetView;
    Ref<IVisibilityTarget> _target;
    std::vector<Request> _requests;
};
