/*
 * Makes the bubble on first use, then moves and reuses that one object for later sites. Open ends
 * the old connection, places and activates the bubble, and connects it to the new site; Hide
 * switches it off and disconnects it but keeps it for next time. The resolver below hands out the
 * same object and is registered under a fixed key.
 */
#include "Features/Restoration/Sites/Bubbles/ResourceSiteBubbleManager.h"

#include "Engine/Objects/Templates.h"
#include "Features/Restoration/Sites/Bubbles/ResourceSiteBubbleEventProcessor.h"
#include "Features/Restoration/Sites/SiteCleanCatalog.h"

namespace Nimb::Game {

namespace {

// In metres.
constexpr float bubbleHeight = 8;
constexpr const char* resolverKey = "ResourceSiteBubble";

}

bool ResourceSiteBubbleManager::IsOpened() const { return _bubble && _bubble->Owner().IsActiveSelf(); }

SceneObject* ResourceSiteBubbleManager::Bubble() const { return _bubble ? &_bubble->Owner() : nullptr; }

UIResourceSiteBubblePresenter& ResourceSiteBubbleManager::Open(const SiteLayout& siteLayout,
                                                               SiteBubbleEntrance entrance) {
    // Open may follow another Open without a Hide, so the old site's subscriptions must end before
    // Connect adds new ones.
    _events.DisconnectAndPurge();
    if (!_bubble) {
        _bubble = Templates::Instantiate(*_catalog.ResourceSiteBubble, &_root, _container)
                      .GetComponent<UIResourceSiteBubblePresenter>();
    }
    _bubble->GetTransform().SetLocalPosition(siteLayout.Center().ToUnit3F(bubbleHeight));
    _bubble->Owner().SetActive(true);
    _events.Connect(siteLayout, *_bubble, entrance);
    _lastShowSite = siteLayout.Index;
    return *_bubble;
}

void ResourceSiteBubbleManager::Hide() {
    if (!IsOpened()) return;
    _bubble->Owner().SetActive(false);
    _events.DisconnectAndPurge();
}

bool ResourceSiteBubbleManager::IsLastShowSite(const SiteLayout& siteLayout) const {
    // Before the first Open the optional is empty and compares unequal to every index, so the
    // answer is false.
    return _lastShowSite == siteLayout.Index;
}

void ResourceSiteBubbleManager::Dispose() {
    _events.DisconnectAndPurge();
    if (_bubble) Destroy(&_bubble->Owner());
}

ResourceSiteBubbleSceneObjectResolver::ResourceSiteBubbleSceneObjectResolver(
    const IResourceSiteBubbleManager& manager, Framework::SceneObjectResolverRegistry& registry)
    : _manager(manager), _registry(registry) {
    registry.Add(resolverKey, *this);
}

Task<SceneObject*> ResourceSiteBubbleSceneObjectResolver::GetAsync(std::optional<std::string>) {
    // Completes at once, with null while no bubble has been made.
    return Task<SceneObject*>::FromResult(_manager.Bubble());
}

void ResourceSiteBubbleSceneObjectResolver::Dispose() { _registry.Remove(resolverKey, *this); }

}
