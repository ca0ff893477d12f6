/*
 * Gathers the renderers that get outlines or hide them, and keeps the lists of enabled feeds that
 * SSOutlineApplier walks through. A feed enters the list of its type when enabled and leaves it
 * when disabled. The lists are shared by all scenes and cameras.
 */
#include "World/Graphics/Outline/SSOutlineFeed.h"

#include "Engine/Objects/SceneObject.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Rendering/DrawCommandList.h"
#include "Engine/Rendering/SkinnedMeshRenderer.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<SSOutlineFeed> registeredOutlineFeed;
const RegisterComponent<SSOutlineMaskFeed> registeredOutlineMaskFeed;

// The static is made once for each Feed type, so outlines and masks never mix. The pointers own
// nothing, so a feed must leave before it is destroyed.
template <class Feed>
std::vector<Feed*>& EnabledFeeds() {
    static std::vector<Feed*> feeds;
    return feeds;
}

template <class Feed>
Feed& AddFeed(SceneObject& object, OutlineCollecting collecting) {
    Feed& feed = object.AddComponent<Feed>();
    // With Later the feed starts without collecting, and somebody has to call Collect or fill
    // Renderers before it draws anything of the object.
    if (collecting == OutlineCollecting::Now) feed.Collect();
    return feed;
}

}

void SSOutlineSource::Collect() {
    // Collecting again replaces the list instead of doubling it.
    Renderers.clear();
    // Inactive ones are taken as well, because Draw checks at each drawing who is active. A
    // renderer switched on later thus needs no new Collect.
    for (auto* renderer : Owner().GetComponentsInChildren<MeshRenderer>(Inactive::Included)) {
        Renderers.emplace_back(renderer);
    }
    for (auto* renderer : Owner().GetComponentsInChildren<SkinnedMeshRenderer>(Inactive::Included)) {
        Renderers.emplace_back(renderer);
    }
}

void SSOutlineSource::Draw(DrawCommandList& commands, const Material& material) const {
    for (const Handle<Renderer>& renderer : Renderers) {
        if (renderer && renderer->IsActiveAndEnabled()) commands.DrawRenderer(*renderer, material);
    }
}

SSOutlineFeed& SSOutlineFeed::AddComponent(SceneObject& object, OutlineCollecting collecting, Engine::Color color) {
    auto& feed = AddFeed<SSOutlineFeed>(object, collecting);
    // The colour is read when the feed is drawn, so it can also be changed later.
    feed.Color = color;
    return feed;
}

SSOutlineMaskFeed& SSOutlineMaskFeed::AddComponent(SceneObject& object, OutlineCollecting collecting) {
    return AddFeed<SSOutlineMaskFeed>(object, collecting);
}

const std::vector<SSOutlineFeed*>& SSOutlineFeed::Container() { return EnabledFeeds<SSOutlineFeed>(); }
void SSOutlineFeed::OnEnable() { EnabledFeeds<SSOutlineFeed>().push_back(this); }
void SSOutlineFeed::OnDisable() { std::erase(EnabledFeeds<SSOutlineFeed>(), this); }

const std::vector<SSOutlineMaskFeed*>& SSOutlineMaskFeed::Container() { return EnabledFeeds<SSOutlineMaskFeed>(); }
void SSOutlineMaskFeed::OnEnable() { EnabledFeeds<SSOutlineMaskFeed>().push_back(this); }
void SSOutlineMaskFeed::OnDisable() { std::erase(EnabledFeeds<SSOutlineMaskFeed>(), this); }

void SSOutlineFeed::Describe(ComponentRecord<SSOutlineFeed>& record) {
    using Self = SSOutlineFeed;
    record.Fields<&Self::Renderers, &Self::Color>();
}
void SSOutlineMaskFeed::Describe(ComponentRecord<SSOutlineMaskFeed>& record) {
    record.Fields<&SSOutlineMaskFeed::Renderers>();
}

}
