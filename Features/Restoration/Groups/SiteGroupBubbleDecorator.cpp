/*
 * Keeps one bubble over each group that the condition checker names as next to open. Decorate
 * fills the map of bubbles and subscribes to unlocks and level changes, which then remove, switch
 * or add bubbles until Undecorate empties the map. Bubbles are borrowed from a pool that outlives
 * Undecorate, so the village can be decorated again without a new one. Clicks go on to the unlock
 * flow, which opens the land or only turns the camera to it.
 */
#include "Features/Restoration/Groups/SiteGroupBubbleDecorator.h"

#include "Base/Records/PinGroupKey.h"
#include "Base/Records/VillageLayout.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Restoration/Groups/SiteGroupUnlockConditionChecker.h"
#include "Features/Restoration/Groups/SiteGroupUnlockFlow.h"
#include "Framework/Pins/PinGroupRegistry.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

namespace {

constexpr const char* resolverKey = "SiteGroupBubble";
// Above the clouds.
constexpr float bubbleHeight = 14;

}

void SiteGroupBubbleDecorator::OnDestroy() {
    _subscriptions.Dispose();
    // The resolver was added together with the pool, so without a pool there is nothing to remove.
    if (_pool) _resolvers->Remove(resolverKey, *this);
}

void SiteGroupBubbleDecorator::Decorate() {
    // Runs at the first Decorate only; a second one finds the pool and must not add the resolver
    // again.
    if (!_pool) {
        const SceneObject& original = *AssetCatalog::Instance().Load<SceneObject>("SiteGroupBubble");
        _pool.emplace(*_container, *original.GetComponent<SiteGroupBubble>());
        _resolvers->Add(resolverKey, *this);
    }
    _pinGroups->Register(Owner(), PinGroupKey::SiteGroupBubble);
    _subscriptions +=
        _events->OnLevelChangeComplete.Subscribe([this](const Level&) { HandleOnLevelUpSequenceComplete(); });
    _subscriptions += _notifier->Subscribe<UnlockSiteGroupCommand>([this](const UnlockSiteGroupCommand& command) {
        // The opened group loses its bubble first, then its neighbours that can now be reached get
        // theirs.
        Remove(command.SiteGroupIndex);
        AddMissingBubbles();
    });
    _subscriptions += _notifier->Subscribe<UnlockSiteGroupsCommand>([this](const UnlockSiteGroupsCommand& command) {
        // All go before any is added, so the search for missing bubbles runs once for the whole
        // command.
        for (const SiteGroupIndex group : command.SiteGroupIndices) Remove(group);
        AddMissingBubbles();
    });
    AddMissingBubbles();
}

// Takes back what Decorate set up but leaves pool and resolver in place. Each Remove shrinks the
// map, so the loop takes its first entry until none is left.
void SiteGroupBubbleDecorator::Undecorate() {
    _pinGroups->Unregister(Owner());
    _subscriptions.Dispose();
    while (!_bubbles.empty()) Remove(_bubbles.begin()->first);
}

// Adds but does not remove. When 3, 5 and 8 are wanted and 3 and 5 have bubbles, only 8 gets a new
// one.
void SiteGroupBubbleDecorator::AddMissingBubbles() {
    const SiteGroupBitField wanted = _conditions->FindNext();
    for (const SiteGroupLayout& group : _layout->SiteGroups()) {
        if (wanted.IsSet(group.Index) && !_bubbles.contains(group.Index)) CreateBubble(group.Index);
    }
}

void SiteGroupBubbleDecorator::CreateBubble(SiteGroupIndex group) {
    // A borrowed bubble may have served another group, so name, place, handlers and contents are
    // all set anew.
    SiteGroupBubble& bubble = _pool->Borrow(&GetTransform());
    bubble.Owner().Name = group.ToString();
    bubble.GetTransform().SetLocalPosition((*_layout)[group].Center().ToUnit3F(bubbleHeight));
    bubble.OnClick = [this](SiteGroupIndex clicked, bool isUnlockable) { HandleOnClickBubble(clicked, isUnlockable); };
    bubble.OnClickAtEdge = [this](SiteGroupIndex clicked) { _siteGroupUnlockFlow->LookAtAsync(clicked); };
    bubble.Owner().SetActive(true);
    bubble.LoadContents(group, _conditions->HasUnlockLevel(group));
    _bubbles[group] = bubble;
}

void SiteGroupBubbleDecorator::Remove(SiteGroupIndex group) {
    // Extracting a group that has no bubble gives an empty node, so opening land that showed none
    // is harmless here.
    const auto bubble = _bubbles.extract(group);
    if (bubble) _pool->Return(bubble.mapped());
}

void SiteGroupBubbleDecorator::HandleOnLevelUpSequenceComplete() {
    for (const auto& [group, bubble] : _bubbles) {
        // Bubbles change only from locked to unlockable; those already unlockable are left alone.
        if (!bubble->IsUnlockable() && _conditions->HasUnlockLevel(group)) bubble->TransitionToUnlockable();
    }
    AddMissingBubbles();
}

void SiteGroupBubbleDecorator::HandleOnClickBubble(SiteGroupIndex group, bool isUnlockable) {
    // A locked bubble does nothing when clicked, while a tap on the land itself explains the
    // obstacle.
    if (isUnlockable) _siteGroupUnlockFlow->RunAsync(group);
}

Task<SceneObject*> SiteGroupBubbleDecorator::GetAsync(std::optional<std::string> id) {
    // The id has to be there and begin with a number: "12" finds the bubble of group 12, and a
    // group without one gives null.
    const auto found = _bubbles.find(SiteGroupIndex(std::stoi(id.value())));
    co_return found == _bubbles.end() ? nullptr : &found->second->Owner();
}

void SiteGroupBubbleDecorator::Describe(ComponentRecord<SiteGroupBubbleDecorator>& record) {
    using Self = SiteGroupBubbleDecorator;
    record.Injects<&Self::_container, &Self::_pinGroups, &Self::_resolvers, &Self::_notifier, &Self::_events,
                   &Self::_layout, &Self::_conditions, &Self::_siteGroupUnlockFlow>();
}

}
