/*
 * Declares the manager of a single reusable bubble, its interface, and a resolver that sees the
 * manager through that interface. Callers open and hide the bubble, while the event processor
 * given to the constructor keeps its contents current. Once made, the bubble is kept through Hide
 * until Dispose destroys it.
 */
#pragma once

#include <optional>

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/Restoration/Fwd.h"
#include "Framework/System/SceneObjects/SceneObjectResolverRegistry.h"

namespace Nimb::Game {

class ResourceSiteBubbleEventProcessor;
class UIResourceSiteBubblePresenter;
// A scoped enum has int as its underlying type unless told otherwise, so this declaration is
// enough to pass it by value.
enum class SiteBubbleEntrance;

// The one bubble over the land that offers the work of robots.
struct IResourceSiteBubbleManager {
    virtual ~IResourceSiteBubbleManager() = default;
    virtual bool IsOpened() const = 0;
    // Null before it was opened first.
    virtual SceneObject* Bubble() const = 0;
    // The reference is to the shared bubble, so a later Open changes what it shows.
    virtual UIResourceSiteBubblePresenter& Open(const SiteLayout& siteLayout, SiteBubbleEntrance entrance) = 0;
    virtual void Hide() = 0;
    // Also when it is hidden by now.
    virtual bool IsLastShowSite(const SiteLayout& siteLayout) const = 0;
};

class ResourceSiteBubbleManager : public Object, public IResourceSiteBubbleManager, public IDisposable {
public:
    using Interfaces = Types<IResourceSiteBubbleManager, IDisposable>;

    ResourceSiteBubbleManager(Container& container, Named<Transform, "ResourceSiteBubbleRoot"> root,
                              const SiteCleanCatalog& catalog, ResourceSiteBubbleEventProcessor& events)
        : _container(container), _root(root), _catalog(catalog), _events(events) {}

    bool IsOpened() const override;
    SceneObject* Bubble() const override;
    UIResourceSiteBubblePresenter& Open(const SiteLayout& siteLayout, SiteBubbleEntrance entrance) override;
    void Hide() override;
    bool IsLastShowSite(const SiteLayout& siteLayout) const override;
    // Destroys the bubble as well as disconnecting it, where Hide keeps it.
    void Dispose() override;

private:
    Container& _container;
    Transform& _root;
    const SiteCleanCatalog& _catalog;
    ResourceSiteBubbleEventProcessor& _events;
    Handle<UIResourceSiteBubblePresenter> _bubble;
    std::optional<VillageSiteIndex> _lastShowSite;
};

// Lets guides point at the bubble.
class ResourceSiteBubbleSceneObjectResolver : public Object,
                                              public Framework::ISceneObjectResolver,
                                              public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    ResourceSiteBubbleSceneObjectResolver(const IResourceSiteBubbleManager& manager,
                                          Framework::SceneObjectResolverRegistry& registry);
    // Ignores the argument, as there is one bubble to find.
    Task<SceneObject*> GetAsync(std::optional<std::string> argument) override;
    // Takes the resolver out of the registry, which got a reference to it in the constructor and
    // must not keep that longer than the resolver lives.
    void Dispose() override;

private:
    const IResourceSiteBubbleManager& _manager;
    Framework::SceneObjectResolverRegistry& _registry;
};

}
