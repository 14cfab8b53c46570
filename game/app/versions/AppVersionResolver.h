// After an update of the game, adapts the player's saved data to the new version.
#pragma once

class IAppVersionResolverModule {
public:
    enum class ResolveTypes { Below, Equal, BelowAndEqual };

    virtual ~IAppVersionResolverModule() = default;
    virtual std::string ResolveVersion() const = 0;  // the version that the module is for
    virtual ResolveTypes ResolveType() const = 0;    // how the player's old version must compare to it
    virtual bool RequiresRemoveObjects() const { return false; }
    virtual bool RequiresRestart() const { return false; }  // the game starts again afterwards
    virtual void Resolve() = 0;
};

class AppVersionResolver : public Component {
    COMPONENT(AppVersionResolver, Component)
public:
    std::vector<Ref<Component>> ResolverModules;  // in this order
    std::string FirstScene = "Boot";

    void Resolve();
    bool NeedsRestart() const { return _needRestartApp; }  // a module has requested it
    void RestartApp();

    static bool IsNewer(std::string_view version, std::string_view than);
    static bool NeedsResolving(const IAppVersionResolverModule&, const std::string& previous,
                               const std::string& current);

private:
    bool _needRestartApp = false;
    static inline PerRun<bool> _hasRestarted;
};
